import { useState } from 'react'
import { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { QELSearchTextController } from '../../qel/ui/QELSearchTextController'

interface SearchedList {
  /** Searches the rows at hand anew. */
  chooseAgain(): void
}

/** A list with the controller of the search box that searches it. `showOthers` changes what else it is asked for. */
export function useSearchedList<List extends SearchedList, Filters = unknown>(
  makeList: (wanted: SearchKeywordBean<Filters>) => List,
) {
  const [searched] = useState(() => {
    const wanted = new SearchKeywordBean<Filters>()
    const list = makeList(wanted)
    const showOthers = (change: Partial<SearchKeywordBean<Filters>>) => {
      Object.assign(wanted, change)
      list.chooseAgain()
    }
    return { list, wanted, showOthers, search: new QELSearchTextController((keyword) => showOthers({ keyword })) }
  })
  return searched
}

import { useState } from 'react'
import { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { QELSearchTextController } from '../../qel/ui/QELSearchTextController'

interface SearchedList {
  /** Searches the rows at hand anew. */
  chooseAgain(): void
}

/** A list with the controller of the search box that searches it. */
export function useSearchedList<List extends SearchedList>(makeList: (search: SearchKeywordBean) => List) {
  const [searched] = useState(() => {
    const wanted = new SearchKeywordBean()
    const list = makeList(wanted)
    const search = new QELSearchTextController((keyword) => {
      wanted.keyword = keyword
      list.chooseAgain()
    })
    return { list, search }
  })
  return searched
}

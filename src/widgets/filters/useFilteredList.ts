import { useState } from 'react'
import type { AppFilterBean } from '../../model/AppFilterBean'
import { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { QELSearchTextController } from '../../qel/ui/QELSearchTextController'
import { showAppFilterDialog } from './AppFilterDialog'

export type FilteredSearch = SearchKeywordBean<AppFilterBean[]>

interface FilteredList<List> {
  readonly makeList: (wanted: FilteredSearch) => List
  /** Heads the filter panel. */
  readonly title: string
  /** The filters with nothing chosen. They are asked for when the panel first opens; until then every row passes. */
  readonly getFilters: () => Promise<AppFilterBean[]>
}

/** A list with its search box, its filter panel and the status that can be chosen above it. */
export function useFilteredList<List extends { chooseAgain(): void }>(props: FilteredList<List>) {
  const [filtered] = useState(() => {
    const { makeList, title, getFilters } = props
    const wanted: FilteredSearch = new SearchKeywordBean()
    const list = makeList(wanted)
    const showOthers = (change: Partial<FilteredSearch>) => {
      Object.assign(wanted, change)
      list.chooseAgain()
    }
    const openFilters = async () => {
      wanted.filterValue ??= await getFilters()
      showAppFilterDialog({
        title,
        filters: wanted.filterValue,
        onDone: (filterValue) => showOthers({ filterValue }),
        onReset: async () => showOthers({ filterValue: await getFilters() }),
      })
    }
    const search = new QELSearchTextController((keyword) => showOthers({ keyword }))
    return { list, search, openFilters, showStatus: (filter: string | null) => showOthers({ filter }) }
  })
  return filtered
}

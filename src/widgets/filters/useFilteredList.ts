import type { AppFilterBean } from '../../model/AppFilterBean'
import type { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { useSearchedList } from '../lists/useSearchedList'
import { showAppFilterDialog } from './AppFilterDialog'

export type FilteredSearch = SearchKeywordBean<AppFilterBean[]>

interface FilteredList<List> {
  readonly makeList: (wanted: FilteredSearch) => List
  /** Heads the filter panel. */
  readonly title: string
  /** The filters with nothing chosen. They are asked for when the panel first opens; until then every row passes. */
  readonly getFilters: () => Promise<AppFilterBean[]>
}

/** A searched list with a filter panel. */
export function useFilteredList<List extends { chooseAgain(): void }>(props: FilteredList<List>) {
  const { makeList, title, getFilters } = props
  const { wanted, ...searched } = useSearchedList(makeList)
  const { showOthers } = searched
  const openFilters = async () => {
    wanted.filterValue ??= await getFilters()
    showAppFilterDialog({
      title,
      filters: wanted.filterValue,
      onDone: (filterValue) => showOthers({ filterValue }),
      onReset: async () => showOthers({ filterValue: await getFilters() }),
    })
  }
  return { ...searched, openFilters }
}

import { useState } from 'react'
import type { AppFilterBean } from '../../model/AppFilterBean'
import { isAnyChosen } from '../../model/listFilters'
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

/** A searched list with a filter panel, and what the button needs that leads there. */
export function useFilteredList<List extends { chooseAgain(): void }>(props: FilteredList<List>) {
  const { makeList, title, getFilters } = props
  const { wanted, ...searched } = useSearchedList(makeList)
  const { showOthers } = searched
  const [isOn, setIsOn] = useState(false)
  const filter = (filterValue: AppFilterBean[]) => {
    showOthers({ filterValue })
    setIsOn(isAnyChosen(filterValue))
  }
  const open = async () => {
    wanted.filterValue ??= await getFilters()
    showAppFilterDialog({
      title,
      filters: wanted.filterValue,
      onDone: filter,
      onReset: async () => filter(await getFilters()),
    })
  }
  return { ...searched, filters: { isOn, onPress: open } }
}

import type { ReactNode } from 'react'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import type { QELListBean } from '../../qel/ui/QELListItemRepository'
import type { SyncedListBloc } from '../../sync/SyncedListBloc'
import { SearchToolbar } from '../../widgets/bars/SearchToolbar'
import { AppStatusDropdown } from '../../widgets/filters/AppStatusDropdown'
import { type FilteredSearch, useFilteredList } from '../../widgets/filters/useFilteredList'
import { AppListHead } from '../../widgets/lists/AppListHead'
import { AppListPage } from '../../widgets/lists/AppListPage'
import { getContactsFilter } from './getContactsFilter'

interface ContactListingProps<Bean extends QELListBean> {
  /** What a screen reader calls the list. */
  readonly label: string
  /** What is counted, where it has another name. */
  readonly counted?: string
  readonly makeList: (wanted: FilteredSearch) => SyncedListBloc<Bean>
  /** What can be chosen above the list; the first is all. */
  readonly getStatuses: () => AppDropdownSelectionBean[]
  /** Stands above the search box and scrolls with it. */
  readonly children?: ReactNode
  readonly onOpen?: (row: Bean) => unknown
}

/** Contacts with their search, status and filters. */
export function ContactListing<Bean extends QELListBean>(props: ContactListingProps<Bean>) {
  const { label, counted = label, makeList, getStatuses, children, onOpen } = props
  const { list, search, filters, showOthers } = useFilteredList({
    makeList,
    title: 'Contacts',
    getFilters: getContactsFilter,
  })

  return (
    <AppListPage bloc={list} label={label} emptyText="No contacts to display" onItemClick={onOpen}>
      {children}
      <SearchToolbar controller={search} placeholder="Search for Contact Name" />
      <AppStatusDropdown getStatuses={getStatuses} showOthers={showOthers} />
      <AppListHead bloc={list} title={counted} filters={filters} />
    </AppListPage>
  )
}

import type { ReactNode } from 'react'
import { SearchToolbar } from '../../widgets/bars/SearchToolbar'
import { AppFilterButton } from '../../widgets/filters/AppFilterButton'
import { useFilteredList } from '../../widgets/filters/useFilteredList'
import { AppListHead } from '../../widgets/lists/AppListHead'
import { AppListPage } from '../../widgets/lists/AppListPage'
import styles from './BookingListing.module.css'
import { getBookingsFilters } from './bookingFilters'
import { type BookingOpening, getBookingListing } from './bookingLists'
import { showBooking } from './showBooking'

interface BookingListingProps {
  readonly status: 'SUBMITTED' | 'DRAFT'
  readonly opening: BookingOpening
  /** Stands above the search box and scrolls with it. */
  readonly children?: ReactNode
}

/** The bookings that were sent, or those that are not finished. */
export function BookingListing({ status, opening, children }: BookingListingProps) {
  const { list, search, filters } = useFilteredList({
    makeList: (wanted) => getBookingListing(status, wanted, opening),
    title: 'Booking Submitted',
    getFilters: () => getBookingsFilters(opening.evFilter),
  })

  return (
    <AppListPage
      bloc={list}
      label={status === 'DRAFT' ? 'Drafts' : 'Submitted Bookings'}
      emptyText={status === 'DRAFT' ? 'No drafts to display' : 'No bookings to display'}
      onItemClick={showBooking}
    >
      {children}
      <div className={styles.search}>
        <SearchToolbar
          controller={search}
          list={opening.adviser ? undefined : list}
          placeholder={opening.adviser ? 'Search for Contact Name' : 'Search Name/Booking No'}
        />
        {!opening.adviser && <AppFilterButton {...filters} />}
      </div>
      {opening.adviser && <AppListHead bloc={list} title="card" filters={filters} />}
    </AppListPage>
  )
}

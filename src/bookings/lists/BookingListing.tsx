import { useState } from 'react'
import type { AppFilterBean } from '../../model/AppFilterBean'
import { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { QELAnimatedHeaderList } from '../../qel/ui/QELAnimatedHeaderList'
import { QELSearchTextController } from '../../qel/ui/QELSearchTextController'
import { useBusEvent } from '../../qel/ui/useBusEvent'
import type { Screens } from '../../screens'
import { useSyncedList } from '../../sync/useSyncedList'
import { SearchToolbar } from '../../widgets/bars/SearchToolbar'
import { AppFilterButton } from '../../widgets/filters/AppFilterButton'
import { showAppFilterDialog } from '../../widgets/filters/AppFilterDialog'
import layout from '../../widgets/layout.module.css'
import { AppEmptyPlaceholder } from '../../widgets/lists/AppEmptyPlaceholder'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
import styles from './BookingListing.module.css'
import { getBookingsFilters } from './bookingFilters'
import { getBookingListing } from './bookingLists'
import { showBooking } from './showBooking'

interface BookingListingProps {
  readonly status: 'SUBMITTED' | 'DRAFT'
  readonly opening: Screens['Booking']
}

/** The bookings that were sent, or those that are not finished. */
export function BookingListing({ status, opening }: BookingListingProps) {
  const [{ list, search, openFilters }] = useState(() => {
    const wanted = new SearchKeywordBean<AppFilterBean[]>()
    const list = getBookingListing(status, wanted, opening)
    const showOthers = (change: Partial<typeof wanted>) => {
      Object.assign(wanted, change)
      list.chooseAgain()
    }
    const search = new QELSearchTextController((keyword) => showOthers({ keyword }))
    const openFilters = async () => {
      wanted.filterValue ??= await getBookingsFilters(opening.evFilter)
      showAppFilterDialog({
        title: 'Booking Submitted',
        filters: wanted.filterValue,
        onDone: (filterValue) => showOthers({ filterValue }),
        onReset: async () => showOthers({ filterValue: await getBookingsFilters(opening.evFilter) }),
      })
    }
    return { list, search, openFilters }
  })
  useSyncedList(list)
  useBusEvent(({ code }) => {
    if (status === 'DRAFT' && (code === 'NewBookingDraft' || code === 'DeleteBookingDraft')) list.renew()
  })

  return (
    <main className={layout.listPage}>
      <QELAnimatedHeaderList
        bloc={list}
        label={status === 'DRAFT' ? 'Drafts' : 'Submitted Bookings'}
        swipeRefresh
        middleDivider={12}
        header={
          <div className={layout.listHeader}>
            <div className={styles.search}>
              <SearchToolbar controller={search} placeholder="Search Name/Booking No" />
              <AppFilterButton onPress={openFilters} />
            </div>
          </div>
        }
        fixedLastItem={<AppListShownAllIndicator />}
        placeHolder={
          <AppEmptyPlaceholder text={status === 'DRAFT' ? 'No drafts to display' : 'No bookings to display'} />
        }
        onItemClick={showBooking}
      />
    </main>
  )
}

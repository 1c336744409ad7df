import { useState } from 'react'
import { getLeadCustomerById } from '../../contacts/list/readContacts'
import { synchroniseContacts } from '../../contacts/synchroniseContacts'
import type { Screens } from '../../screens'
import { useSyncedRecord } from '../../sync/useSyncedRecord'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppListPage } from '../../widgets/lists/AppListPage'
import styles from './BookingHistoryScreen.module.css'
import { getBookingListingByLeadId } from './bookingLists'
import { showBooking } from './showBooking'

/** What a contact has booked. */
export function BookingHistoryScreen({ leadId }: Screens['BookingHistory']) {
  const [list] = useState(() => getBookingListingByLeadId(leadId))
  const contact = useSyncedRecord({
    read: () => getLeadCustomerById(leadId),
    synchronise: synchroniseContacts,
  })
  return (
    <AppScreen screenCode="BookingListing" light title="Booking History">
      <AppListPage bloc={list} label="Bookings" emptyText="No bookings to display" onItemClick={showBooking}>
        <h2 className={styles.heading}>{contact && `Bookings for "${contact.name || '-'}"`}</h2>
      </AppListPage>
    </AppScreen>
  )
}

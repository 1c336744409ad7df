import { useState } from 'react'
import { getLeadCustomerById } from '../../contacts/list/readContacts'
import { synchroniseContacts } from '../../contacts/synchroniseContacts'
import { CorporateLeadCustomerDBEnt, LeadCustomerDBEnt } from '../../db/contacts'
import { QELAnimatedHeaderList } from '../../qel/ui/QELAnimatedHeaderList'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { useSyncedList } from '../../sync/useSyncedList'
import { useSyncedRecord } from '../../sync/useSyncedRecord'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import layout from '../../widgets/layout.module.css'
import { AppEmptyPlaceholder } from '../../widgets/lists/AppEmptyPlaceholder'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
import styles from './BookingHistoryScreen.module.css'
import { getBookingListingByLeadId } from './bookingLists'
import { showBooking } from './showBooking'

/** What a contact has booked. */
export function BookingHistoryScreen({ leadId }: Screens['BookingHistory']) {
  const [list] = useState(() => getBookingListingByLeadId(leadId))
  useSyncedList(list)
  const contact = useSyncedRecord({
    tables: [LeadCustomerDBEnt, CorporateLeadCustomerDBEnt],
    read: () => getLeadCustomerById(leadId),
    synchronise: synchroniseContacts,
  })
  return (
    <QELScreen screenCode="BookingListing" overlayStyle={overlay}>
      <BackToolbar light title="Booking History" />
      <main className={layout.listPage}>
        <QELAnimatedHeaderList
          bloc={list}
          label="Bookings"
          swipeRefresh
          middleDivider={12}
          header={<h2 className={styles.heading}>{contact && `Bookings for "${contact.name}"`}</h2>}
          fixedLastItem={<AppListShownAllIndicator />}
          placeHolder={<AppEmptyPlaceholder text="No bookings to display" />}
          onItemClick={showBooking}
        />
      </main>
    </QELScreen>
  )
}

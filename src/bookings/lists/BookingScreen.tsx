import { useState } from 'react'
import { showAddBooking } from '../../contacts/showAddBooking'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { isSM } from '../../user/UserBloc'
import { AppBottomNavigationBarSingleButton } from '../../widgets/bars/AppBottomNavigationBarSingleButton'
import { AppSwipePages } from '../../widgets/bars/AppSwipePages'
import { AppTabBar } from '../../widgets/bars/AppTabBar'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import { AssignPreBookingList } from '../preBookings/AssignPreBookingList'
import { BookingListing } from './BookingListing'

const TABS = ['Pre-Booking', 'Submitted', 'Draft']

/** What customers have booked online, what was sent, and what is not finished. */
export function BookingScreen(opening: Screens['Booking']) {
  const [tab, selectTab] = useState(opening.initialTab ?? 0)
  return (
    <QELScreen screenCode="BookingListing" overlayStyle={overlay}>
      <BackToolbar light title="Bookings" />
      <AppTabBar titles={TABS} selected={tab} onSelect={selectTab} />
      <AppSwipePages titles={TABS} selected={tab} onSelect={selectTab}>
        <AssignPreBookingList type={isSM() ? 'UNASSIGNED' : 'ASSIGNED'} evFilter={opening.evFilter} />
        <BookingListing status="SUBMITTED" opening={opening} />
        <BookingListing status="DRAFT" opening={opening} />
      </AppSwipePages>
      {isSM() && <AppBottomNavigationBarSingleButton label="+ Add Booking" onPress={addBooking} />}
    </QELScreen>
  )
}

async function addBooking(): Promise<void> {
  const form = await showAddBooking()
  if (form) QELNavigator.popAndPush(form)
}

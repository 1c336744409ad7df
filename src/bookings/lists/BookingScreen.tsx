import { showAddBooking } from '../../contacts/showAddBooking'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { Screens } from '../../screens'
import { isSM } from '../../user/UserBloc'
import { AppBottomNavigationBarSingleButton } from '../../widgets/bars/AppBottomNavigationBarSingleButton'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppTabs } from '../../widgets/bars/AppTabs'
import { AssignPreBookingList } from '../preBookings/AssignPreBookingList'
import { BookingListing } from './BookingListing'

/** What customers have booked online, what was sent, and what is not finished. */
export function BookingScreen(opening: Screens['Booking']) {
  return (
    <AppScreen screenCode="BookingListing" light title="Bookings">
      <AppTabs
        first={opening.initialTab}
        tabs={[
          {
            title: 'Pre-Booking',
            page: <AssignPreBookingList type={isSM() ? 'UNASSIGNED' : 'ASSIGNED'} evFilter={opening.evFilter} />,
          },
          { title: 'Submitted', page: <BookingListing status="SUBMITTED" opening={opening} /> },
          { title: 'Draft', page: <BookingListing status="DRAFT" opening={opening} /> },
        ]}
      />
      {isSM() && <AppBottomNavigationBarSingleButton label="+ Add Booking" onPress={addBooking} />}
    </AppScreen>
  )
}

async function addBooking(): Promise<void> {
  const form = await showAddBooking()
  if (form) QELNavigator.popAndPush(form)
}

import { BookingListing } from '../../bookings/lists/BookingListing'
import { ALL_VEHICLES } from '../../model/DashboardEvFilterBean'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import { AdviserName } from './AdviserName'

/** What an adviser sold in the month that the figure is of. */
export function AdviserBookingsScreen({ adviser, month, evFilter = ALL_VEHICLES }: Screens['AdviserBookings']) {
  return (
    <QELScreen screenCode="SA Bookings" overlayStyle={overlay}>
      <BackToolbar light title="Sales Advisor's Bookings" />
      <BookingListing status="SUBMITTED" opening={{ adviser, month, evFilter }}>
        <AdviserName adviser={adviser} />
      </BookingListing>
    </QELScreen>
  )
}

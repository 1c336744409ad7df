import { BookingListing } from '../../bookings/lists/BookingListing'
import { ALL_VEHICLES } from '../../model/DashboardEvFilterBean'
import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AdviserName } from './AdviserName'

/** What an adviser sold in the month that the figure is of. */
export function AdviserBookingsScreen({ adviser, month, evFilter = ALL_VEHICLES }: Screens['AdviserBookings']) {
  return (
    <AppScreen screenCode="SA Bookings" light title="Sales Advisor's Bookings">
      <BookingListing status="SUBMITTED" opening={{ adviser, month, evFilter }}>
        <AdviserName adviser={adviser} />
      </BookingListing>
    </AppScreen>
  )
}

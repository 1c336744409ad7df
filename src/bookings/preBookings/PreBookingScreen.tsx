import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppTabs } from '../../widgets/bars/AppTabs'
import { AssignPreBookingList } from './AssignPreBookingList'

/** What customers have booked online, which the manager gives to the advisers. */
export function PreBookingScreen({ evFilter }: Screens['PreBooking']) {
  return (
    <AppScreen screenCode="PreBook" title="Pre-Booking">
      <AppTabs
        scrollable
        tabs={[
          { title: 'Not Assigned', page: <AssignPreBookingList type="UNASSIGNED" evFilter={evFilter} managerMode /> },
          { title: 'Assigned', page: <AssignPreBookingList type="ASSIGNED" evFilter={evFilter} managerMode /> },
        ]}
      />
    </AppScreen>
  )
}

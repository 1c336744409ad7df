import { AssignSelectionScreen } from '../../contacts/leads/AssignSelectionScreen'
import { SyncBloc } from '../../sync/SyncBloc'
import { useSearchedList } from '../../widgets/lists/useSearchedList'
import { askAdvisersOfPreBookings, getCustomerPreBookings } from './preBookingLists'

/** The new pre-bookings, of which a manager assigns several at once. */
export function PreBookingToAssignScreen() {
  const { list, search } = useSearchedList(getCustomerPreBookings)
  return (
    <AssignSelectionScreen
      kind="pre_booking"
      askAdvisers={askAdvisersOfPreBookings}
      screenCode="PrebookingToAssign"
      list={list}
      idOf={({ preBookingId }) => preBookingId}
      search={search}
      emptyText="No pre-bookings to display"
      askAgain={() => SyncBloc.syncNormalBooking()}
    />
  )
}

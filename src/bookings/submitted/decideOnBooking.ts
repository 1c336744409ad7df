import { BookingService } from '../../api/BookingService'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { showBlueAlertDialog } from '../../widgets/dialogs/BlueAlertDialog'
import { toastRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'
import type { BookingBean } from '../BookingBean'

type Decided = Pick<BookingBean, 'isFleet' | 'bookingId' | 'fleetId'>

/** Rejects a booking for a reason, or approves it when there is none. The page closes: it shows the old decision. */
export async function decideOnBooking(booking: Decided, reason: string | null): Promise<void> {
  const result = await whileLoading(() => (reason === null ? approve(booking) : reject(booking, reason)))
  if (!result.success) return toastRefusal(result)
  showBlueAlertDialog(reason === null ? '1 Booking approved!' : '1 Booking rejected!', () => {
    QELBusEvent.get().send({ code: 'RefreshDashboardData', source: 'SubmittedBookingDetailsScreen', data: null })
    QELNavigator.popWithResult(true)
  })
}

function approve({ isFleet, bookingId, fleetId }: Decided) {
  return isFleet ? BookingService.SMApproveFleetBooking({ fleetId }) : BookingService.SMApproveBooking({ bookingId })
}

function reject({ isFleet, bookingId, fleetId }: Decided, reason: string) {
  return isFleet
    ? BookingService.SMRejectFleetBooking({ fleetId, reason })
    : BookingService.SMRejectBooking({ bookingId, reason })
}

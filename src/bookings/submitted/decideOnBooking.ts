import { BookingService } from '../../api/BookingService'
import type { DataResult } from '../../qel/core/DataResult'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { showBlueAlertDialog } from '../../widgets/dialogs/BlueAlertDialog'
import { toastRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'
import type { BookingBean } from '../BookingBean'

type Decided = Pick<BookingBean, 'isFleet' | 'bookingId' | 'fleetId'>

export const approveBooking = (booking: Decided) => decide(() => approve(booking), '1 Booking approved!')

export const rejectBooking = (booking: Decided, reason: string) =>
  decide(() => reject(booking, reason), '1 Booking rejected!')

/** The page closes afterwards: it shows the old decision. */
async function decide(send: () => Promise<DataResult<unknown>>, message: string): Promise<void> {
  const result = await whileLoading(send)
  if (!result.success) return toastRefusal(result)
  showBlueAlertDialog(message, () => {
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

import { BookingService } from '../../api/BookingService'
import type { DataResult } from '../../qel/core/DataResult'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { showBlueAlertDialog } from '../../widgets/dialogs/BlueAlertDialog'
import { toastRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'
import type { BookingBean } from '../BookingBean'
import { findChange } from '../submission/findChange'
import { tellChange } from '../submission/tellChange'

export const approveBooking = (booking: BookingBean) => decide(booking, () => approve(booking), '1 Booking approved!')

export const rejectBooking = (booking: BookingBean, reason: string) =>
  decide(booking, () => reject(booking, reason), '1 Booking rejected!')

/** Nobody decides on what they have not seen. The page closes afterwards: it shows the old decision. */
async function decide(booking: BookingBean, send: () => Promise<DataResult<unknown>>, message: string): Promise<void> {
  const seen = await whileLoading(() => findChange(booking))
  if (seen.data) {
    await tellChange(seen.data)
    return
  }
  const result = seen.success ? await whileLoading(send) : seen
  if (!result.success) return toastRefusal(result)
  showBlueAlertDialog(message, () => {
    QELBusEvent.get().send({ code: 'RefreshDashboardData', source: 'SubmittedBookingDetailsScreen', data: null })
    QELNavigator.popWithResult(true)
  })
}

function approve({ isFleet, bookingId, fleetId }: BookingBean) {
  return isFleet ? BookingService.SMApproveFleetBooking({ fleetId }) : BookingService.SMApproveBooking({ bookingId })
}

function reject({ isFleet, bookingId, fleetId }: BookingBean, reason: string) {
  return isFleet
    ? BookingService.SMRejectFleetBooking({ fleetId, reason })
    : BookingService.SMRejectBooking({ bookingId, reason })
}

import { BookingService } from '../../api/BookingService'
import type { DataResult } from '../../qel/core/DataResult'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { changeOnServer } from '../../sync/changeOnServer'
import { SyncBloc } from '../../sync/SyncBloc'
import { askAnew } from '../../user/askAnew'
import { showBlueAlertDialog } from '../../widgets/dialogs/BlueAlertDialog'
import { toastRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'
import type { BookingBean } from '../BookingBean'
import { findChange } from '../submission/findChange'
import { tellChange } from '../submission/tellChange'

export const approveBooking = (booking: BookingBean) => decide(booking, () => approve(booking), '1 Booking approved!')

export const rejectBooking = (booking: BookingBean, reason: string) =>
  decide(booking, () => reject(booking, reason), '1 Booking rejected!')

/**
 * Nobody decides on what they have not seen. The page closes once it is done: it shows the old decision. False when it failed
 * and can be tried again.
 */
async function decide(
  booking: BookingBean,
  send: () => Promise<DataResult<unknown>>,
  message: string,
): Promise<boolean> {
  const seen = await whileLoading(() => findChange(booking))
  if (seen.data) {
    await tellChange(seen.data)
    return true
  }
  const result = seen.success ? await whileLoading(() => changeOnServer('BOOKINGS', send())) : seen
  if (result.success) showBlueAlertDialog(message, () => QELNavigator.popWithResult(true))
  else {
    askAnew(SyncBloc.syncNormalBooking)
    toastRefusal(result)
  }
  return result.success
}

function approve({ isFleet, bookingId, fleetId }: BookingBean) {
  return isFleet ? BookingService.SMApproveFleetBooking({ fleetId }) : BookingService.SMApproveBooking({ bookingId })
}

function reject({ isFleet, bookingId, fleetId }: BookingBean, reason: string) {
  return isFleet
    ? BookingService.SMRejectFleetBooking({ fleetId, reason })
    : BookingService.SMRejectBooking({ bookingId, reason })
}

import { QELNavigator } from '../../qel/ui/QELNavigator'
import { showBlueAlertDialog } from '../../widgets/dialogs/BlueAlertDialog'
import { toastRefusal } from '../../widgets/dialogs/ViewBloc'
import type { BookingBean } from '../BookingBean'
import { processAndSubmitBooking } from './processAndSubmitBooking'

/** Sends a booking and closes its screen, which stays when that fails or the user thinks better of it. */
export async function submitAndLeave(booking: BookingBean): Promise<void> {
  const result = await processAndSubmitBooking(booking)
  if (!result) return
  if (result.success) showBlueAlertDialog('Booking submitted!', () => QELNavigator.popWithResult(true))
  else toastRefusal(result)
}

import { finishScreen } from '../../widgets/dialogs/finishScreen'
import { toastRefusal } from '../../widgets/dialogs/ViewBloc'
import type { BookingBean } from '../BookingBean'
import { processAndSubmitBooking } from './processAndSubmitBooking'

/**
 * Sends a booking and closes its screen, which stays when that fails or the user thinks better of it. A form says how it is
 * left with what was entered kept as a draft.
 */
export async function submitAndLeave(booking: BookingBean, leaveForm?: () => Promise<unknown>): Promise<void> {
  await finishScreen(async () => {
    const result = await processAndSubmitBooking(booking, leaveForm)
    if (result && !result.success) toastRefusal(result)
    return result?.success === true
  }, 'Booking submitted!')
}

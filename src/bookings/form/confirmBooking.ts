import type { BookingFlowStep } from '../../model/BookingFlowStep'
import { getString } from '../../qel/core/QELGlobalConfig'
import { putInSafety } from '../../qel/ui/putInSafety'
import { hasConnection } from '../../qel/web/QELConnection'
import { showAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { whileLoading } from '../../widgets/dialogs/ViewBloc'
import type { BookingBean } from '../BookingBean'
import { submitAndLeave } from '../submission/submitAndLeave'
import { offerOf } from '../todaysPrice'
import { DRAFT_QUESTION, leaveAsDraft } from './leaveBooking'

/** Sends a complete booking and closes the form. Without a connection it can be kept as a draft. */
export async function confirmBooking(booking: BookingBean, step: BookingFlowStep): Promise<void> {
  const seen = offerOf(booking)
  const isConnected = await whileLoading(async () => {
    // The session can end with each call, and the app during a long upload.
    await putInSafety()
    return hasConnection()
  })
  if (!isConnected) {
    const title = getString('noInternetConnection')
    showAppConfirmCancelDialog({
      ...DRAFT_QUESTION,
      ...(title && { title }),
      leftButton: 'Cancel',
      onRightTap: () => leaveAsDraft(booking, step),
    })
    return
  }
  if (offerOf(booking) !== seen) return // the price list has changed, which is told
  await submitAndLeave(booking, () => leaveAsDraft(booking, step))
}

import { showAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { keepTyped } from '../../widgets/dialogs/keepTyped'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { AppForm } from '../../widgets/fields/AppForm'
import { AppFormCheck } from '../../widgets/fields/AppFormCheck'
import { bind } from '../../widgets/fields/bind'
import type { BookingBean } from '../BookingBean'
import { rejectBooking } from './decideOnBooking'

/** Lies with the page: it is there again once the manager has looked at what was changed, or has signed in. */
export interface TypedReason {
  reason: string | null
}

/** Asks why a booking is rejected, and rejects it. True once that is done: until then the dialog stays for another try. */
export async function showRejectBookingDialog(booking: BookingBean, typed: TypedReason): Promise<boolean> {
  const check = new AppFormCheck()
  const dialog = showAppConfirmCancelDialog({
    title: 'Reject Booking',
    message: (
      <AppForm check={check}>
        <AppCustomInputField
          label="Reason"
          mandatory
          missingMessage="Please enter a reason."
          isTextArea
          autoFocus
          {...bind(typed, 'reason')}
        />
      </AppForm>
    ),
    leftButton: 'Cancel',
    rightButton: 'Reject',
    closesOnTap: true,
    onRightTap: async () => {
      if (!check.validate() || !(await rejectBooking(booking, typed.reason ?? ''))) return false
      dialog.close(true)
    },
  })
  keepTyped(typed, dialog)
  return (await dialog.closed) === true
}

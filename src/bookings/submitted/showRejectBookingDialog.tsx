import { observable } from 'mobx'
import { showAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { AppForm } from '../../widgets/fields/AppForm'
import { AppFormCheck } from '../../widgets/fields/AppFormCheck'
import { bind } from '../../widgets/fields/bind'
import type { BookingBean } from '../BookingBean'
import { rejectBooking } from './decideOnBooking'

/** Asks why a booking is rejected, and rejects it. True once that is done: until then the dialog stays for another try. */
export async function showRejectBookingDialog(booking: BookingBean): Promise<boolean> {
  const typed = observable({ reason: null as string | null })
  const check = new AppFormCheck()
  const dialog = showAppConfirmCancelDialog({
    title: 'Reject Booking',
    message: (
      <AppForm check={check}>
        <AppCustomInputField
          label="Reason"
          mandatory
          showIcon
          tooltipMessage="Please enter a reason."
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
  return (await dialog.closed) === true
}

import { observable } from 'mobx'
import { showAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { AppForm } from '../../widgets/fields/AppForm'
import { AppFormCheck } from '../../widgets/fields/AppFormCheck'
import { bind } from '../../widgets/fields/bind'

/** Asks why a booking is rejected; null when the manager gave up. */
export async function showRejectBookingDialog(): Promise<string | null> {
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
    onRightTap: () => check.validate() && dialog.close(typed.reason),
  })
  return ((await dialog.closed) as string | null) || null
}

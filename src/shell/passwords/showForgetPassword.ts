import { forgotPassword } from '../../session/PasswordBloc'
import { showBlueAlertDialog } from '../../widgets/dialogs/BlueAlertDialog'
import { showCustomError, showRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'
import { showNricDialog } from '../showNricDialog'

/** Offers a new password by e-mail. */
export function showForgetPassword(): void {
  showNricDialog({
    title: 'Forgot Password?',
    text: 'Please enter your NRIC and press send.',
    placeholder: 'Your NRIC No.',
    button: 'Send',
    async onConfirm(nric, dialog) {
      if (!nric) return showCustomError('Error', 'Please input NRIC No. to be sent')
      const result = await whileLoading(() => forgotPassword(nric))
      if (!result.success) return showRefusal(result)
      showBlueAlertDialog('Your reset password has been sent to your email.', () => dialog.dismiss())
    },
  })
}

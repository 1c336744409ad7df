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
    async onConfirm(nric) {
      if (!nric) {
        showCustomError('Error', 'Please input NRIC No. to be sent')
        return false
      }
      const result = await whileLoading(() => forgotPassword(nric))
      if (result.success) await showBlueAlertDialog('Your reset password has been sent to your email.').closed
      else showRefusal(result)
      return result.success
    },
  })
}

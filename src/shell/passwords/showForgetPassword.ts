import { forgotPassword } from '../../session/PasswordBloc'
import { showBlueAlertDialog } from '../../widgets/dialogs/BlueAlertDialog'
import { carryOut, showCustomError, showRefusalOfNew } from '../../widgets/dialogs/ViewBloc'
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
      const isDone = await carryOut(
        () => forgotPassword(nric),
        (result) => showRefusalOfNew('new password', result), // another one would make the first invalid
      )
      if (isDone) await showBlueAlertDialog('Your reset password has been sent to your email.').closed
      return isDone
    },
  })
}

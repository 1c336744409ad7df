import { QELNavigator } from '../../qel/ui/QELNavigator'
import { getQuickProfile } from '../../user/UserBloc'
import { showCustomError } from '../../widgets/dialogs/ViewBloc'
import { showNricDialog } from '../showNricDialog'

/** Lets only the user themselves, not who has the phone in hand, get at the signature. */
export function showEnterNRIC(): void {
  showNricDialog({
    text: 'Please enter your NRIC',
    placeholder: 'NRIC',
    button: 'Confirm',
    onConfirm(nric) {
      const isUser = nric !== '' && nric === getQuickProfile()?.icNumber
      if (isUser) QELNavigator.push('AddUpdateSignature')
      else showCustomError('Error', 'Please input valid NRIC.')
      return isUser
    },
  })
}

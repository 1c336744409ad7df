import { QELNavigator } from '../qel/ui/QELNavigator'
import { logout } from '../session/AuthenticationBloc'
import { askAppConfirmCancelDialog } from '../widgets/dialogs/AppConfirmCancelDialog'
import { toast } from '../widgets/dialogs/ViewBloc'

/** Ends the session, whoever it is of, and leads to the sign-in screen. */
export async function signOut(): Promise<void> {
  if (await logout()) QELNavigator.popAllAndPush('Login')
  else toast('You could not be signed out. Please try again.')
}

/** Signs the user out once they have confirmed it. */
export async function askToSignOut(): Promise<void> {
  const isSure = await askAppConfirmCancelDialog({
    title: 'Logout',
    message: 'Are you sure you want to logout?',
    leftButton: 'Cancel',
    rightButton: 'Logout',
  })
  if (isSure) await signOut()
}

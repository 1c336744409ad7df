import { QELNavigator } from '../qel/ui/QELNavigator'
import { logout } from '../session/AuthenticationBloc'
import { askAppConfirmCancelDialog } from '../widgets/AppConfirmCancelDialog'

export async function signOut(): Promise<void> {
  await logout()
  QELNavigator.popAllAndPush('Login')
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

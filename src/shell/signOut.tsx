import { readRows } from '../db/readRows'
import { SyncServiceDB } from '../db/SyncServiceDB'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { isSurveyUser, logout } from '../session/AuthenticationBloc'
import { askAppConfirmCancelDialog } from '../widgets/dialogs/AppConfirmCancelDialog'
import { toast } from '../widgets/dialogs/toast'
import { useList } from '../widgets/fields/useList'

/** Ends the session, whoever it is of, and leads to the sign-in screen. */
export async function signOut(): Promise<void> {
  if (await logout()) QELNavigator.popAllAndPush('Login')
  else toast('You could not be signed out. Please try again.')
}

/** Signs the user out once they have confirmed it. */
export async function askToSignOut(): Promise<void> {
  const isSure = await askAppConfirmCancelDialog({
    title: 'Logout',
    message: <Message />,
    leftButton: 'Cancel',
    rightButton: 'Logout',
  })
  if (isSure) await signOut()
}

/** Drafts lie on the phone alone. Those that a survey's visitor finds there are somebody else's. */
function Message() {
  const drafts = useList(() => (isSurveyUser() ? [] : readRows(SyncServiceDB.getDraftBookingList())))
  return (
    <>
      Are you sure you want to logout?
      {drafts !== null && drafts.length > 0 && (
        <p>Your booking drafts stay on this phone, but are removed when somebody else signs in.</p>
      )}
    </>
  )
}

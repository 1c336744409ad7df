import { onBusEvent } from '../qel/core/onBusEvent'
import { putInSafety } from '../qel/ui/putInSafety'
import { dialogStack } from '../qel/ui/QELDialog'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { tell } from '../qel/ui/SpokenText'
import { hasSession, logout } from '../session/AuthenticationBloc'
import { dropToasts } from '../widgets/dialogs/toast'
import { showSessionExpired, showVersionOutdated } from '../widgets/dialogs/ViewBloc'

function endSession(): void {
  // At once, so that the next start of the app leads to the sign-in screen too.
  const left = logout()
  showSessionExpired(async () => {
    // A form whose success is still being told closes with that: nothing in it is unsaved.
    for (const dialog of dialogStack.modal().slice(0, -1)) dialog.dismiss()
    await left
    // What is still told or read out is for nobody else.
    dropToasts()
    tell('')
    if (QELNavigator.hasUnsaved()) QELNavigator.lock('Login')
    else QELNavigator.popAllAndPush('Login')
  })
}

/** The app's one answer to what the server says of the session and of the app's version, whatever screen is in front. */
export function listenForServerCodes(): void {
  onBusEvent(async ({ code }) => {
    const isOver = () => code === 'E0010' && hasSession()
    if (code !== 'E0400' && !isOver()) return
    await putInSafety() // a form that keeps itself does so as long as its user is signed in
    if (code === 'E0400') showVersionOutdated()
    else if (isOver()) endSession()
  })
}

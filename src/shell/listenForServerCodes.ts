import { QELBusEvent, type QELBusEventData } from '../qel/core/QELBusEvent'
import { putInSafety } from '../qel/ui/putInSafety'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { hasSession, logout } from '../session/AuthenticationBloc'
import { showSessionExpired, showVersionOutdated } from '../widgets/dialogs/ViewBloc'

/** The app's one answer to what the server says of the session and of the app's version, whatever screen is in front. */
const listener = {
  async onBusEventReceived({ code }: QELBusEventData) {
    const isOver = () => code === 'E0010' && hasSession()
    if (code !== 'E0400' && !isOver()) return
    await putInSafety() // from neither notice a way leads back into an open form
    if (code === 'E0400') showVersionOutdated()
    else if (isOver()) endSession()
  },
}

function endSession(): void {
  // At once, so that the next start of the app leads to the sign-in screen too.
  const left = logout()
  showSessionExpired(async () => {
    await left
    QELNavigator.popAllAndPush('Login')
  })
}

export function listenForServerCodes(): void {
  QELBusEvent.get().listen(listener)
}

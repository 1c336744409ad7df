import type { QELDialog } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { hasSession } from '../../session/AuthenticationBloc'
import { onUserChange } from '../fields/onUserChange'

/** Has the page below a dialog outlive the session, as forms do, for what was typed in the dialog into the bean. */
export async function keepTyped(bean: object, dialog: QELDialog): Promise<void> {
  const screen = QELNavigator.top()
  if (!screen) return
  const stop = onUserChange(bean, () => {
    screen.hasUnsaved = true
  })
  await dialog.closed
  stop()
  if (hasSession()) screen.hasUnsaved = false
}

import type { QELDialog } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { onUserChange } from '../fields/onUserChange'

/** Has the page below a dialog outlive the session, as forms do, for what was typed in the dialog into the bean of the page. */
export function keepTyped(bean: object, dialog: QELDialog): void {
  const screen = QELNavigator.top()
  if (!screen) return
  const stop = onUserChange(bean, () => {
    screen.hasUnsaved = true
  })
  dialog.closed.then(stop)
}

import { delay } from '../../qel/core/QELCodeUtil'
import { QELButton } from '../../qel/ui/QELButton'
import { type QELDialog, showQELDialog } from '../../qel/ui/QELDialog'
import styles from './BlueAlertDialog.module.css'
import { readingTime } from './readingTime'

/**
 * Tells of a success at the top of the screen and goes by itself. `onDismiss` runs once, whatever closes it. A screen reader
 * reads the message out as the dialog's name: an alert would say it again.
 */
export function showBlueAlertDialog(message: string, onDismiss?: () => void): QELDialog {
  const alert = showQELDialog(
    (dialog) => (
      <QELButton className={styles.panel} onPress={() => dialog.dismiss()}>
        <span>{message}</span>
      </QELButton>
    ),
    { label: message, alignment: 'top', opacity: 0.12, dismissible: false },
  )
  const callOff = delay(readingTime(message), () => alert.dismiss())
  alert.closed.then(() => {
    callOff()
    onDismiss?.()
  })
  return alert
}

import { QELButton } from '../qel/ui/QELButton'
import { type QELDialog, showQELDialog } from '../qel/ui/QELDialog'
import styles from './AppConfirmCancelDialog.module.css'

interface Question {
  readonly title: string
  readonly message: string
  readonly rightButton: string
  readonly onRightTap: () => unknown
  /** Without it there is one button only. */
  readonly leftButton?: string
  readonly onLeftTap?: () => unknown
  /** Whether the back key closes the dialog. */
  readonly dismissable?: boolean
}

/**
 * The app's standard question and notice. Its buttons run the caller's callbacks, which close the
 * dialog through the handle when it is time.
 */
export function showAppConfirmCancelDialog(question: Question): QELDialog {
  return showQELDialog((dialog) => <AppConfirmCancelDialog {...question} close={() => dialog.dismiss()} />, {
    label: question.title,
    transition: 'BLUR_BACKGROUND',
    opacity: 0.38,
    dismissible: false,
    backKey: question.dismissable ?? true,
  })
}

function AppConfirmCancelDialog({ close, ...question }: Question & { close: () => void }) {
  return (
    <div className={styles.card}>
      <h2 className={styles.title}>{question.title}</h2>
      <p className={styles.message}>{question.message}</p>
      <div className={styles.buttons}>
        {question.leftButton && (
          <QELButton className={styles.left} onPress={question.onLeftTap ?? close}>
            {question.leftButton}
          </QELButton>
        )}
        <QELButton className={styles.right} onPress={question.onRightTap}>
          {question.rightButton}
        </QELButton>
      </div>
    </div>
  )
}

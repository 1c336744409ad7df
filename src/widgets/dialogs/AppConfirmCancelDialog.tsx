import { X } from 'lucide-react'
import type { ReactNode } from 'react'
import { QELButton } from '../../qel/ui/QELButton'
import { type QELDialog, showQELDialog } from '../../qel/ui/QELDialog'
import { AppRedButton } from '../buttons/AppRedButton'
import { AppWhiteBackgroundRedTextButton } from '../buttons/AppWhiteBackgroundRedTextButton'
import styles from './AppConfirmCancelDialog.module.css'

interface Question {
  readonly title?: string
  readonly message: ReactNode
  /** What a screen reader calls a dialog that has no title. */
  readonly label?: string
  readonly rightButton: string
  /** Without it there is one button only. */
  readonly leftButton?: string
  /** Whether the back key closes the dialog. */
  readonly dismissable?: boolean
  /** Whether a tap beside the dialog closes it, too. */
  readonly closesOnTap?: boolean
  /** Shows a cross that closes it. */
  readonly hasCross?: boolean
}

interface Actions {
  /** The dialog stays, and takes no other answer, until this has ended. Then it closes, unless the action answers false. */
  readonly onRightTap?: () => unknown
  readonly onLeftTap?: () => unknown
}

/** The app's standard question and notice. */
export function showAppConfirmCancelDialog(question: Question & Actions): QELDialog {
  const { title, message, label, dismissable = true, closesOnTap = false } = question
  return showQELDialog((dialog) => <AppConfirmCancelDialog {...question} dialog={dialog} />, {
    label: title ?? label ?? (typeof message === 'string' ? message : question.rightButton),
    transition: 'BLUR_BACKGROUND',
    opacity: 0.38,
    dismissible: closesOnTap,
    backKey: dismissable,
  })
}

/** Asks and waits for the answer: true for the right button, false for all else that closes the dialog. */
export async function askAppConfirmCancelDialog(question: Question): Promise<boolean> {
  const dialog = showAppConfirmCancelDialog({ ...question, onRightTap: () => dialog.close(true) })
  return (await dialog.closed) === true
}

function AppConfirmCancelDialog({ dialog, ...question }: Question & Actions & { dialog: QELDialog }) {
  const press = (action?: () => unknown) =>
    dialog.hold(async () => {
      if ((await action?.()) !== false) dialog.dismiss()
    })
  return (
    <div className={styles.card}>
      {question.hasCross && (
        <QELButton className={styles.cross} aria-label="Close" onPress={() => dialog.leave()}>
          <X size={22} />
        </QELButton>
      )}
      {question.title && <h2 className={styles.title}>{question.title}</h2>}
      {/* Without a title it is the dialog's name, which is read out anyway. */}
      <div id={(question.title ?? question.label) && dialog.descriptionId} className={styles.message}>
        {question.message}
      </div>
      <div className={styles.buttons}>
        {question.leftButton && (
          <AppWhiteBackgroundRedTextButton onPress={() => press(question.onLeftTap)}>
            {question.leftButton}
          </AppWhiteBackgroundRedTextButton>
        )}
        <AppRedButton onPress={() => press(question.onRightTap)}>{question.rightButton}</AppRedButton>
      </div>
    </div>
  )
}

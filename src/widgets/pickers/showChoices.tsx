import { type LucideIcon, X } from 'lucide-react'
import { QELButton } from '../../qel/ui/QELButton'
import { showQELDialogForResult } from '../../qel/ui/QELDialog'
import { AppSpokenCloseButton } from '../buttons/AppCloseButton'
import layout from '../layout.module.css'
import styles from './showChoices.module.css'

interface Way {
  readonly icon?: LucideIcon
  readonly text: string
  readonly color?: string
  /** Closes the dialog when it is done. Until it has ended, the dialog stays, and no other way can be chosen. */
  readonly onPress: () => unknown
}

interface Options {
  /** Makes a menu of it, headed by the prompt with a button that closes it. */
  readonly isMenu?: boolean
}

/** Asks for one of a few ways to go on; answers what the chosen one closes the dialog with, or null. */
export function showChoices<T>(
  prompt: string,
  choicesOf: (close: (result: T | null) => void) => readonly Way[],
  { isMenu = false }: Options = {},
): Promise<T | null> {
  return showQELDialogForResult<T | null>(
    (close, dialog) => (
      <div className={`${layout.card} ${styles.card} ${isMenu ? styles.menu : ''}`}>
        <div className={styles.head}>
          <p className={styles.prompt}>{prompt}</p>
          {isMenu && (
            <QELButton className={styles.close} aria-label="Close" onPress={() => close(null)}>
              <X size={24} />
            </QELButton>
          )}
        </div>
        {choicesOf(close).map(({ icon: Icon, text, color, onPress }) => (
          <QELButton key={text} className={styles.choice} style={{ color }} onPress={() => dialog.hold(onPress)}>
            {Icon && <Icon className={styles.icon} size={22} />}
            {text}
          </QELButton>
        ))}
        {!isMenu && <AppSpokenCloseButton dialog={dialog} />}
      </div>
    ),
    { label: prompt },
  )
}

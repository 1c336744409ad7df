import { ArrowLeft, EllipsisVertical, X } from 'lucide-react'
import { QELButton } from '../../qel/ui/QELButton'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import styles from './Toolbar.module.css'

export interface BackToolbarProps {
  readonly title: string
  /** A white bar with an arrow in place of the red one with a cross. */
  readonly light?: boolean
  /** A text at the right end, and what a tap on it does. */
  readonly rightText?: string
  readonly onRight?: () => unknown
  /** Shows three dots at the right end. */
  readonly onMore?: () => unknown
  /** What they open, for who does not see where they stand. */
  readonly moreLabel?: string
}

/** Heads every screen that was opened from another. */
export function BackToolbar({ title, light, rightText, onRight, onMore, moreLabel = 'More' }: BackToolbarProps) {
  const Icon = light ? ArrowLeft : X
  return (
    <header className={`${styles.bar} ${light ? '' : styles.red}`}>
      <QELButton className={styles.back} aria-label={light ? 'Back' : 'Close'} onPress={() => QELNavigator.back()}>
        <Icon size={24} />
      </QELButton>
      <h1 className={styles.title}>{title}</h1>
      <div className={styles.right}>
        {rightText && (
          <QELButton className={styles.text} onPress={onRight}>
            {rightText}
          </QELButton>
        )}
        {onMore && (
          <QELButton className={styles.more} aria-label={moreLabel} onPress={onMore}>
            <EllipsisVertical size={24} />
          </QELButton>
        )}
      </div>
    </header>
  )
}

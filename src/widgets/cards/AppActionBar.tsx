import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './AppActionBar.module.css'

/** A row of icons under a card, the last of which stands at the right end. */
export function AppActionBar({ children }: { children: ReactNode }) {
  return <div className={styles.bar}>{children}</div>
}

interface AppActionProps {
  readonly icon: LucideIcon
  readonly name: string
  /** Without it the button is faded. */
  readonly onPress?: () => unknown
}

export function AppAction({ icon: Icon, name, onPress }: AppActionProps) {
  return (
    <QELButton className={styles.action} aria-label={name} disabled={!onPress} onPress={onPress}>
      <Icon size={20} />
    </QELButton>
  )
}

/** An icon that is only looked at. */
export function AppActionSign({ icon: Icon }: { icon: LucideIcon }) {
  return (
    <span className={styles.sign}>
      <Icon size={20} />
    </span>
  )
}

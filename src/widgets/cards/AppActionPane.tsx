import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './AppActionPane.module.css'

/** The yellow pane on a person's page, with what can be done or looked up there. */
export function AppActionPane({ children }: { children: ReactNode }) {
  return <div className={styles.pane}>{children}</div>
}

interface AppActionRowProps {
  readonly icon: LucideIcon
  /** Without it the row holds a control. */
  readonly onPress?: () => unknown
  readonly children: ReactNode
}

export function AppActionRow({ icon: Icon, onPress, children }: AppActionRowProps) {
  const content = (
    <>
      <Icon size={22} />
      {children}
    </>
  )
  if (!onPress) return <div className={styles.row}>{content}</div>
  return (
    <QELButton className={styles.row} scaleFactor={0.1} onPress={onPress}>
      {content}
    </QELButton>
  )
}

import type { ReactNode } from 'react'
import mark from '../../assets/brand/mark.svg'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './Toolbar.module.css'

interface ToolbarProps {
  /** The notification bell, where the user is to see it. */
  readonly bell?: ReactNode
  /** Shows "Log Out" in the bell's place. */
  readonly onLogOut?: () => unknown
}

/** Heads the home screens. */
export function Toolbar({ bell, onLogOut }: ToolbarProps) {
  return (
    <header className={styles.bar}>
      <img className={styles.mark} src={mark} alt="Kavro" width={24} height={24} />
      <h1 className={`${styles.title} ${styles.app}`}>TULM+</h1>
      <div className={styles.right}>
        {onLogOut ? (
          <QELButton className={`${styles.text} ${styles.logOut}`} onPress={onLogOut}>
            Log Out
          </QELButton>
        ) : (
          bell
        )}
      </div>
    </header>
  )
}

import type { ReactNode } from 'react'
import { showQELDialogForResult } from '../../qel/ui/QELDialog'
import styles from './ListSheet.module.css'

interface ListSheetProps {
  /** A title or a search bar. */
  readonly head: ReactNode
  /** The button at the right, which closes the sheet. */
  readonly action: ReactNode
  /** How much of the screen stays in sight above. */
  readonly gap?: number
  readonly children: ReactNode
}

/** The sheet from below with a list to choose from, or with as much else. */
export function ListSheet({ head, action, gap = 80, children }: ListSheetProps) {
  return (
    <div className={styles.sheet} style={{ top: gap }}>
      <header className={styles.head}>
        {typeof head === 'string' ? <h2>{head}</h2> : head}
        {action}
      </header>
      {children}
    </div>
  )
}

/** Opens a sheet and waits for what is chosen in it; null when the user leaves it otherwise. */
export function showListSheet<T>(
  label: string,
  sheet: (close: (chosen: T | null) => void) => ReactNode,
): Promise<T | null> {
  return showQELDialogForResult<T | null>(sheet, { label, alignment: 'fill', transition: 'BOTTOM_TOP' })
}

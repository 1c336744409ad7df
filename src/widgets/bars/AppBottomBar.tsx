import type { ReactNode } from 'react'
import styles from './AppBottomBar.module.css'

/** The bar at the foot of a record, with a button at either end. It is the last child of the screen's column. */
export function AppBottomBar({ children }: { children: ReactNode }) {
  return <footer className={styles.bar}>{children}</footer>
}

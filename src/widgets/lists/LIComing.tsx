import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import styles from './LIComing.module.css'

/** Stands for a row whose feature is not there yet. */
export function LIComing({ bean }: QELListItemProps) {
  return <p className={styles.row}>{`The row of ${bean.kind} is not there yet.`}</p>
}

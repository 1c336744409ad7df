import styles from './ListLoadingIndicator.module.css'

/** Stands in a list in place of the rows that are still on their way. */
export function ListLoadingIndicator() {
  return <div className={styles.ring} role="progressbar" aria-label="Loading" />
}

import styles from './AppListShownAllIndicator.module.css'

/** The end of a list, which stands after its last row. */
export function AppListShownAllIndicator({ text = 'All items displayed' }: { text?: string }) {
  return <p className={styles.text}>{text}</p>
}

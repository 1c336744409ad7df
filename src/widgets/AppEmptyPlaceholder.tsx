import styles from './AppEmptyPlaceholder.module.css'

/** What a list without rows says. */
export function AppEmptyPlaceholder({ text }: { text: string }) {
  return <p className={styles.text}>{text}</p>
}

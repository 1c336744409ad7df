import styles from './AppSnackBar.module.css'

export function AppSnackBar({ message }: { message: string }) {
  return (
    <p className={styles.bar}>
      <span>{message}</span>
    </p>
  )
}

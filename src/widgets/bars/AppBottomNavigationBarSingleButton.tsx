import { AppRedButton } from '../buttons/AppRedButton'
import styles from './AppBottomNavigationBarSingleButton.module.css'

/** The bar at the foot of a list or form, with the one thing to do there. It is the last child of the screen's column. */
export function AppBottomNavigationBarSingleButton({ label, onPress }: { label: string; onPress: () => unknown }) {
  return (
    <footer className={styles.bar}>
      <AppRedButton className={styles.button} onPress={onPress}>
        {label}
      </AppRedButton>
    </footer>
  )
}

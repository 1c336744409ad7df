import type { MouseEvent } from 'react'
import { AppRedButton } from '../buttons/AppRedButton'
import styles from './AppBottomBar.module.css'

/** The bar at the foot of a list or form, with the one thing to do there. It is the last child of the screen's column. */
export function AppBottomNavigationBarSingleButton({ label, onPress }: { label: string; onPress: () => unknown }) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: only widens the place to tap
    // biome-ignore lint/a11y/useKeyWithClickEvents: keys have the button
    <footer className={styles.bar} onClick={pressButton}>
      <AppRedButton onPress={onPress}>{label}</AppRedButton>
    </footer>
  )
}

/** A tap beside the button was meant for it. */
function pressButton({ target, currentTarget: bar }: MouseEvent<HTMLElement>): void {
  if (target === bar) bar.querySelector('button')?.click()
}

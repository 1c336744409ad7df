import { SlidersHorizontal } from 'lucide-react'
import { AppTextButton } from '../buttons/AppTextButton'
import styles from './AppFilterButton.module.css'

/** Leads from a list to its filters. */
export function AppFilterButton({ onPress }: { onPress: () => unknown }) {
  return (
    <AppTextButton className={styles.button} onPress={onPress}>
      <SlidersHorizontal size={16} /> Filter &gt;
    </AppTextButton>
  )
}

import { SlidersHorizontal } from 'lucide-react'
import { useId } from 'react'
import { AppTextButton } from '../buttons/AppTextButton'
import styles from './AppFilterButton.module.css'

export interface AppFilterButtonProps {
  /** Whether anything is chosen that may hide rows. */
  readonly isOn: boolean
  readonly onPress: () => unknown
}

/** Leads from a list to its filters, and shows whether one is on. */
export function AppFilterButton({ isOn, onPress }: AppFilterButtonProps) {
  const id = useId()
  return (
    <AppTextButton
      className={`${styles.button} ${isOn ? styles.on : ''}`}
      aria-describedby={isOn ? id : undefined}
      onPress={onPress}
    >
      <SlidersHorizontal size={16} /> Filter &gt;
      <span id={id} hidden>
        A filter is on
      </span>
    </AppTextButton>
  )
}

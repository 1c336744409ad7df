import { Check } from 'lucide-react'
import type { ComponentProps } from 'react'
import styles from './AppTick.module.css'

interface AppTickProps extends Omit<ComponentProps<'input'>, 'onChange' | 'size'> {
  readonly size: number
  /** A circle in place of the square. */
  readonly round?: boolean
  readonly onChange: (checked: boolean) => void
}

/** The square or circle that is ticked. */
export function AppTick({ size, round = false, onChange, ...input }: AppTickProps) {
  return (
    <span className={`${styles.box} ${round ? styles.round : ''}`} style={{ width: size, height: size }}>
      <input
        type="checkbox"
        className={styles.input}
        onChange={(event) => onChange(event.currentTarget.checked)}
        {...input}
      />
      <span className={styles.tick}>
        <Check size={size - 6} />
      </span>
    </span>
  )
}

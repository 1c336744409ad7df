import { Check } from 'lucide-react'
import type { ComponentProps } from 'react'
import styles from './AppTick.module.css'

interface AppTickProps extends Omit<ComponentProps<'input'>, 'onChange' | 'size'> {
  readonly size: number
  readonly onChange: (checked: boolean) => void
}

/** The square that is ticked. */
export function AppTick({ size, onChange, ...input }: AppTickProps) {
  return (
    <span className={styles.box} style={{ width: size, height: size }}>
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

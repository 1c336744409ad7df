import { Check } from 'lucide-react'
import type { ComponentProps, ReactNode } from 'react'
import styles from './AppTick.module.css'

interface AppTickProps extends Omit<ComponentProps<'input'>, 'onChange' | 'size'> {
  readonly size: number
  /** A circle in place of the square. */
  readonly round?: boolean
  readonly onChange: (checked: boolean) => void
  /** What stands beside it in its label. Some screen readers would say it again: they get the `aria-label` alone. */
  readonly children?: ReactNode
}

/** The square or circle that is ticked. */
export function AppTick({ size, round = false, onChange, children, ...input }: AppTickProps) {
  const box = (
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
  if (!children) return box
  return (
    <>
      {box}
      <span className={styles.beside} aria-hidden>
        {children}
      </span>
    </>
  )
}

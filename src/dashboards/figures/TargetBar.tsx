import { toFull } from './achievement'
import styles from './TargetBar.module.css'

interface TargetBarProps {
  /** How much of the target is reached. More than all of it is a full bar. */
  readonly percentage: number
  /** In place of "70% of the target". Empty where the figures beside the bar say the same, or are not known yet. */
  readonly label?: string
  /** Of what is reached, in place of red. */
  readonly color?: string
}

/** A figure against its target, beside the numbers that say it. */
export function TargetBar({ percentage, label, color }: TargetBarProps) {
  return (
    <span
      role="img"
      aria-label={label ?? `${Math.round(percentage)}% of the target`}
      aria-hidden={label === ''}
      className={styles.bar}
    >
      <span className={styles.reached} style={{ width: `${toFull(percentage)}%`, background: color }} />
    </span>
  )
}

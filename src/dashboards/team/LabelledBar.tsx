import { TargetBar } from '../figures/TargetBar'
import styles from './LabelledBar.module.css'

interface LabelledBarProps {
  readonly label: string
  readonly color: string
  readonly percentage: number
  /** What the bar tells a screen reader. */
  readonly barLabel?: string
}

/** A bar under the name of what it measures, beside its figures. */
export function LabelledBar({ label, color, percentage, barLabel }: LabelledBarProps) {
  return (
    <span className={styles.measure}>
      <strong className={styles.label} style={{ color }}>
        {label}{' '}
      </strong>
      <TargetBar percentage={percentage} color={color} label={barLabel} />
    </span>
  )
}

import { NotKnownYet } from '../../widgets/notices/NotKnownYet'
import styles from './EngagementRate.module.css'

interface EngagementRateProps {
  readonly percentage: number
  /** What it comes from, by its captions. */
  readonly counts: Readonly<Record<string, number>>
  /** For a whole team. */
  readonly large?: boolean
  /** Nobody knows it yet. */
  readonly unknown?: boolean
}

/** How many of the assigned leads were talked to. */
export function EngagementRate({ percentage, counts, large, unknown }: EngagementRateProps) {
  return (
    <span className={`${styles.rate} ${unknown ? styles.unknown : ''}`}>
      <strong className={`${styles.percentage} ${large ? styles.large : ''}`}>{`${percentage}% `}</strong>
      {unknown && <NotKnownYet />}
      {Object.entries(counts).map(([caption, count]) => (
        <span key={caption}>
          {`${caption}: `}
          <strong className={styles.count}>{count} </strong>
        </span>
      ))}
    </span>
  )
}

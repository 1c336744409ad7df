import type { ReactNode } from 'react'
import type { ScorecardOverallDay } from '../../../api/scorecard'
import styles from './DayChart.module.css'
import { getScale } from './getScale'

interface DayChartProps {
  readonly days: readonly ScorecardOverallDay[]
  /** Stands in the place of the columns when there are none. */
  readonly children: ReactNode
}

/** A column a day beside that day's target. */
export function DayChart({ days, children }: DayChartProps) {
  const lines = getScale(Math.max(0, ...days.flatMap(({ actual, target }) => [actual ?? 0, target ?? 0])))
  const top = lines.at(-1) ?? 1
  const heightOf = (count: number | null) => ({ height: `${(Math.max(0, count ?? 0) / top) * 100}%` })
  // In a long row there is room for every fifth number.
  const isNamed = (index: number) => days.length <= 10 || index === 0 || (index + 1) % 5 === 0
  return (
    <div className={styles.chart}>
      <div className={styles.scale} aria-hidden>
        {lines.map((line) => (
          <span key={line} className={styles.line}>
            <span className={styles.count}>{line}</span>
          </span>
        ))}
      </div>
      <ul className={styles.days} aria-label="Day by day">
        {days.map(({ day, actual, target }, index) => (
          <li key={index} className={styles.day}>
            <span className={styles.columns} role="img" aria-label={`Day ${day}: ${actual ?? 0} of ${target ?? 0}`}>
              <span className={styles.actual} style={heightOf(actual)} />
              <span className={styles.target} style={heightOf(target)} />
            </span>
            <span className={styles.number} aria-hidden>
              {isNamed(index) && day}
            </span>
          </li>
        ))}
      </ul>
      <p className={styles.none}>{children}</p>
    </div>
  )
}

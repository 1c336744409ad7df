import type { ScorecardOverallDay } from '../../../api/scorecard'
import layout from '../../../widgets/layout.module.css'
import { getPercentage } from '../../figures/achievement'
import { ActualAndTarget } from '../../figures/Figure'
import { sum } from '../../figures/sum'
import { TargetBar } from '../../figures/TargetBar'
import { DayChart } from './DayChart'
import styles from './ScoreCardPage.module.css'
import type { ScoreCardPageProps } from './showPage'

/** How the month goes: all so far against its target, and below it day by day. */
export function OverallPage({ figures }: ScoreCardPageProps<ScorecardOverallDay>) {
  const days = figures ?? []
  const actual = sum(days.map((day) => day.actual))
  const target = sum(days.map((day) => day.target))
  const percentage = getPercentage(actual, target)
  return (
    <main className={styles.page}>
      <section className={`${layout.card} ${styles.total}`}>
        <h2>Month to date</h2>
        <ActualAndTarget actual={actual} target={target} unknown={!figures} />
        <TargetBar percentage={percentage} label={figures ? undefined : ''} />
      </section>
      <section className={`${layout.card} ${styles.card}`}>
        <div className={styles.head}>
          <h2>Day by day</h2>
          <span className={styles.legend}>
            <span className={styles.actual}>Actual</span>
            <span className={styles.target}>Target</span>
          </span>
        </div>
        <DayChart days={days}>{figures?.length === 0 && 'Nothing is counted yet'}</DayChart>
      </section>
    </main>
  )
}

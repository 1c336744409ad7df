import type { ScorecardModelData } from '../../../api/scorecard'
import layout from '../../../widgets/layout.module.css'
import { getPercentage } from '../../figures/achievement'
import { TargetBar } from '../../figures/TargetBar'
import styles from './ScoreCardPage.module.css'
import type { ScoreCardPageProps } from './showPage'

/** How each model sells this month against its target, and what today brought. */
export function ModelsPage({ figures }: ScoreCardPageProps<ScorecardModelData>) {
  return (
    <main className={styles.page}>
      <section className={`${layout.card} ${styles.card}`}>
        <div className={styles.head}>
          <h2>Month to date</h2>
          <span>Actual / Target</span>
        </div>
        {figures?.length === 0 && <p className={styles.none}>Nothing is counted yet</p>}
        <ul className={layout.dividedColumn}>
          {figures?.map((model, index) => (
            <Model key={index} {...model} />
          ))}
        </ul>
      </section>
    </main>
  )
}

function Model({ modelGroupDesc, mtd, targetMtd, today }: ScorecardModelData) {
  return (
    <li className={styles.model}>
      <span className={styles.row}>
        <strong className={styles.name}>{modelGroupDesc || '-'}</strong>
        <span className={styles.counts}>
          <strong>{mtd ?? 0}</strong> / {targetMtd ?? 0}
        </span>
      </span>
      <span className={styles.row}>
        <span className={styles.bar}>
          <TargetBar percentage={getPercentage(mtd ?? 0, targetMtd ?? 0)} />
        </span>
        <span className={`${styles.today} ${today ? styles.some : ''}`}>Today {today ? `+${today}` : 0}</span>
      </span>
    </li>
  )
}

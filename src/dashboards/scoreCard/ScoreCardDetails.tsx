import { useState } from 'react'
import { getScoreCardDropDownItems } from '../../masterdata/getScoreCardDropDownItems'
import { InFront } from '../../qel/ui/InFront'
import { AppMonthDropdown } from '../../widgets/filters/AppMonthDropdown'
import type { CountedSales } from './loadFigures'
import styles from './ScoreCardDetails.module.css'
import { ScoreCardWebContent } from './ScoreCardWebContent'

/** The two pages of the same sales, one of which is seen. */
export function ScoreCardDetails({ sales }: { sales: CountedSales }) {
  const [views] = useState(getScoreCardDropDownItems)
  const [view, setView] = useState(views[0] ?? null)
  return (
    <div className={styles.details}>
      <div className={styles.choice}>
        <AppMonthDropdown label="View" list={views} value={view} onChange={setView} />
      </div>
      {views.map(({ payload, title }) => (
        <div key={title} className={styles.page} hidden={title !== view?.title}>
          <InFront when={title === view?.title}>
            <ScoreCardWebContent view={payload ?? 'OVERALL'} title={title} sales={sales} />
          </InFront>
        </div>
      ))}
    </div>
  )
}

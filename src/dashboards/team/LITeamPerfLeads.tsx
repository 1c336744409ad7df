import { color } from '../../model/color'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import layout from '../../widgets/layout.module.css'
import { Figure } from '../figures/Figure'
import { EngagementRate } from './EngagementRate'
import styles from './LITeamPerfLeads.module.css'
import { PerformanceCard } from './PerformanceCard'
import type { TeamPerfLeadsBean } from './TeamPerfBeans'

/** How many of the leads that somebody was given they have talked to. */
export function LITeamPerfLeads({ bean, onItemClick }: QELListItemProps<TeamPerfLeadsBean>) {
  const { name, haveContacted, yetContacted, assignedContacts } = bean
  const rate = assignedContacts > 0 ? Math.round((haveContacted / assignedContacts) * 100) : 0
  return (
    <PerformanceCard name={name} onPress={() => onItemClick()}>
      <span className={`${layout.dividedRow} ${styles.counts}`}>
        <Figure value={haveContacted} caption="Contacted" color={color('leadWon')} />
        <Figure value={yetContacted} caption="Not Contacted" color={color('leadHot')} />
      </span>
      <EngagementRate percentage={rate} counts={{ Assigned: assignedContacts }} />
    </PerformanceCard>
  )
}

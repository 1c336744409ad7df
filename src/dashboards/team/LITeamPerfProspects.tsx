import { LeadStatusType } from '../../model/LeadStatusType'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { LeadStatusIcon } from '../../widgets/icons/LeadStatusIcon'
import layout from '../../widgets/layout.module.css'
import { ActualAndTarget } from '../figures/Figure'
import styles from './LITeamPerfProspects.module.css'
import { PerformanceCard } from './PerformanceCard'
import type { TeamPerfProspectsBean } from './TeamPerfBeans'

/** How many prospects somebody won, by how near they are to buying, or how many who want a test drive. */
export function LITeamPerfProspects({ bean, onItemClick }: QELListItemProps<TeamPerfProspectsBean>) {
  const { name, designation, isTestDrive, actualProspects, targetProspects } = bean
  // Test drives are a target of teams and dealers.
  const hasTarget = !isTestDrive || (designation && designation !== 'Sales Advisor')
  return (
    <PerformanceCard name={name} designation={designation} onPress={() => onItemClick()}>
      {isTestDrive ? (
        <strong className={styles.testDrive}>
          <LeadStatusIcon status={LeadStatusType.TESTDRIVE} size={32} />
          TEST DRIVE
        </strong>
      ) : (
        <span className={styles.statuses}>
          <StatusCount status={LeadStatusType.HOT} count={bean.noOfHotProspects} />
          <StatusCount status={LeadStatusType.WARM} count={bean.noOfWarmProspects} />
          <StatusCount status={LeadStatusType.COLD} count={bean.noOfColdProspects} />
        </span>
      )}
      <ActualAndTarget actual={actualProspects} target={hasTarget ? targetProspects : undefined} />
    </PerformanceCard>
  )
}

function StatusCount({ status, count }: { status: LeadStatusType; count: number }) {
  return (
    <span className={styles.status} style={{ color: status.color }}>
      <LeadStatusIcon status={status} size={28} />
      <span className={layout.unseen}>{status.display} </span>
      <strong className={styles.count}>{count} </strong>
    </span>
  )
}

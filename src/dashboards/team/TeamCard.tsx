import { Building2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { getQuickProfile } from '../../user/UserBloc'
import layout from '../../widgets/layout.module.css'
import { ActualAndTarget, FigureLine } from '../figures/Figure'
import { LabelledBar } from './LabelledBar'
import styles from './TeamCard.module.css'
import type { TeamPerfStatistic } from './TeamPerfBeans'

/** The whole team's figures, under the name of its dealer. */
export function TeamCard({ children }: { children: ReactNode }) {
  return (
    <section className={`${layout.card} ${styles.card}`}>
      <h2 className={styles.dealer}>
        <Building2 size={20} />
        {getQuickProfile()?.dealerName}
      </h2>
      <FigureLine>{children}</FigureLine>
    </section>
  )
}

interface TeamTargetProps {
  readonly label: string
  readonly color: string
  readonly statistic: TeamPerfStatistic
  /** Nobody knows the figures yet. */
  readonly unknown: boolean
}

export function TeamTarget({ label, color, statistic, unknown }: TeamTargetProps) {
  const { totalActual, totalTarget, percentage } = statistic
  return (
    <TeamCard>
      <LabelledBar label={label} color={color} percentage={percentage} barLabel={unknown ? '' : undefined} />
      <ActualAndTarget actual={totalActual} target={totalTarget} unknown={unknown} />
    </TeamCard>
  )
}

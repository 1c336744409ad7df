import { Building2, ChevronRight, UserRound } from 'lucide-react'
import type { ReactNode } from 'react'
import { QELButton } from '../../qel/ui/QELButton'
import { isDealersStaff } from '../../user/UserBloc'
import layout from '../../widgets/layout.module.css'
import { FigureLine } from '../figures/Figure'
import styles from './PerformanceCard.module.css'

interface PerformanceCardProps {
  readonly name: string | null
  /** What the name stands for: a dealer or an area has one of its own. Without it, a person. */
  readonly designation?: string | null
  readonly children: ReactNode
  /** Absent where nothing lies behind the figures. */
  readonly onPress?: () => unknown
}

/** Somebody's figures in a list. */
export function PerformanceCard({ name, designation, children, onPress }: PerformanceCardProps) {
  const Icon = !designation || isDealersStaff(designation) ? UserRound : Building2
  const content = (
    <>
      <span className={styles.head}>
        <Icon size={18} />
        <strong className={styles.name}>{name}</strong>
        {onPress && <ChevronRight className={styles.arrow} size={20} />}
      </span>
      <FigureLine>{children}</FigureLine>
    </>
  )
  const className = `${layout.card} ${styles.card}`
  if (!onPress) return <article className={className}>{content}</article>
  return (
    <QELButton className={className} scaleFactor={0.2} onPress={onPress}>
      {content}
    </QELButton>
  )
}

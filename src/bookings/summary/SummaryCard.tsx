import type { ReactNode } from 'react'
import { AppTextButton } from '../../widgets/buttons/AppTextButton'
import layout from '../../widgets/layout.module.css'
import type { BookingBean } from '../BookingBean'
import styles from './SummaryCard.module.css'

/** What every card of a summary is given. */
export interface CardProps {
  readonly booking: BookingBean
  /** Leads back to the step where this was entered. A booking that is only looked at has none. */
  readonly onEdit?: (() => void) | undefined
}

interface SummaryCardProps extends Pick<CardProps, 'onEdit'> {
  readonly title: string
  readonly children: ReactNode
}

/** One part of a booking, to read only. Facts stand in `SummaryFacts`. */
export function SummaryCard({ title, onEdit, children }: SummaryCardProps) {
  return (
    <section className={`${layout.card} ${styles.card}`} aria-label={title}>
      <header className={styles.header}>
        <h2 className={styles.title}>{title}</h2>
        {onEdit && (
          <AppTextButton className={styles.edit} onPress={onEdit}>
            Edit &gt;
          </AppTextButton>
        )}
      </header>
      {children}
    </section>
  )
}

interface SummaryFactsProps {
  readonly children: ReactNode
  /** Among other white parts, blocks are white with grey lines between. */
  readonly isWhite?: boolean
}

/** A grey block for each child: an `AppDetail`, several in a `layout.pair`, or a `div` with `dt` and `dd`. */
export function SummaryFacts({ children, isWhite = false }: SummaryFactsProps) {
  return <dl className={`${styles.facts} ${isWhite ? styles.white : ''}`}>{children}</dl>
}

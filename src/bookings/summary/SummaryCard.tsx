import type { ReactNode } from 'react'
import { AppTextButton } from '../../widgets/buttons/AppTextButton'
import layout from '../../widgets/layout.module.css'
import styles from './SummaryCard.module.css'

interface SummaryCardProps {
  readonly title: string
  /** Leads back to the step where this was entered. */
  readonly onEdit?: (() => void) | undefined
  readonly children: ReactNode
}

/** One part of a booking, to read only. Facts stand in `SummaryFacts`. */
export function SummaryCard({ title, onEdit, children }: SummaryCardProps) {
  return (
    <section className={`${layout.card} ${styles.card}`} aria-label={title}>
      <header className={styles.header}>
        <h2 className={`${styles.title} ${layout.fadingLine}`}>{title}</h2>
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

/** A grey block for each child: an `AppDetail`, several in a `layout.pair`, or a `div` with `dt` and `dd`. */
export function SummaryFacts({ children }: { readonly children: ReactNode }) {
  return <dl className={styles.facts}>{children}</dl>
}

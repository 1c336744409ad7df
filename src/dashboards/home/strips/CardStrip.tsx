import type { ReactNode } from 'react'
import { QELButton } from '../../../qel/ui/QELButton'
import layout from '../../../widgets/layout.module.css'
import styles from './CardStrip.module.css'

interface CardStripProps {
  readonly title: string
  readonly onViewMore: () => unknown
  /** The cards. Absent until they are known; their place is there before. */
  readonly children?: readonly ReactNode[]
  /** Stands in the place of the first card when there is none. */
  readonly emptyText: string
}

/** Cards side by side, under their title. */
export function CardStrip({ title, onViewMore, children, emptyText }: CardStripProps) {
  return (
    <section aria-label={title}>
      <header className={styles.header}>
        <h2>{title}</h2>
        <QELButton className={styles.more} scaleFactor={0.4} onPress={onViewMore}>
          View More &gt;
        </QELButton>
      </header>
      <ul className={styles.strip}>
        {children?.length === 0 ? <li className={`${layout.card} ${styles.empty}`}>{emptyText}</li> : children}
      </ul>
    </section>
  )
}

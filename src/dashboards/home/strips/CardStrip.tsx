import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { QELButton } from '../../../qel/ui/QELButton'
import layout from '../../../widgets/layout.module.css'
import type { FiguresBloc } from '../../figures/FiguresBloc'
import type { HomeBloc } from '../HomeBloc'
import styles from './CardStrip.module.css'

/** What each strip at home is given. */
export interface HomeStripProps {
  readonly home: HomeBloc
  readonly onTabChange?: (tab: number) => void
}

interface CardStripProps<T> {
  readonly title: string
  readonly onViewMore: () => unknown
  /** The place of the cards is there before them. */
  readonly items: FiguresBloc<readonly T[]>
  /** Each is a list item. */
  readonly card: (item: T) => ReactNode
  /** Stands in the place of the first card when there is none. */
  readonly emptyText: string
}

/** Cards side by side, under their title. */
export const CardStrip = observer(function CardStrip<T>(props: CardStripProps<T>) {
  const { title, onViewMore, items, card, emptyText } = props
  const { figures, hasFailed } = items
  const note = figures?.length === 0 ? emptyText : !figures && hasFailed ? 'Could not be loaded' : null
  return (
    <section aria-label={title}>
      <header className={styles.header}>
        <h2>{title}</h2>
        <QELButton className={styles.more} scaleFactor={0.4} onPress={onViewMore}>
          View More &gt;
        </QELButton>
      </header>
      <ul className={styles.strip}>
        {note && <li className={`${layout.card} ${styles.empty}`}>{note}</li>}
        {figures?.map(card)}
      </ul>
    </section>
  )
}) as <T>(props: CardStripProps<T>) => ReactNode

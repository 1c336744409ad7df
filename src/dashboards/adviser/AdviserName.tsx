import { UserRound } from 'lucide-react'
import type { AdviserOfFigure } from '../../screens'
import layout from '../../widgets/layout.module.css'
import styles from './AdviserName.module.css'

/** Heads the list of what an adviser has. */
export function AdviserName({ adviser }: { adviser: AdviserOfFigure }) {
  return (
    <h2 className={styles.adviser}>
      <UserRound size={20} />
      <span className={layout.fadingLine}>{adviser.name || '-'}</span>
    </h2>
  )
}

import { AppDetail } from '../../widgets/cards/AppDetail'
import layout from '../../widgets/layout.module.css'
import styles from './InfoRows.module.css'

/** One fact, or two that stand side by side, by their labels. */
type InfoRow = Readonly<Record<string, string | null>>

interface InfoRowsProps {
  readonly title?: string
  /** Null is left out. */
  readonly rows: readonly (InfoRow | null)[]
}

/** A card of facts, row by row. */
export function InfoRows({ title, rows }: InfoRowsProps) {
  return (
    <section>
      {title && <h3 className={styles.title}>{title}</h3>}
      <div className={`${layout.card} ${styles.rows}`}>
        {rows.map(
          (row, index) =>
            row && (
              <dl key={index} className={`${layout.details} ${styles.row}`}>
                {Object.entries(row).map(([label, text]) => (
                  <AppDetail key={label} label={label} text={text} />
                ))}
              </dl>
            ),
        )}
      </div>
    </section>
  )
}

export const yesOrNo = (answer: boolean | null) => (answer ? 'Yes' : 'No')

import styles from './CompareSheet.module.css'
import type { CompareSheetBean } from './getCompareBean'

export function CompareSheetBody({ rows }: { rows: readonly CompareSheetBean[] }) {
  return (
    <div className={styles.body}>
      {rows.map(({ isHeader, name, valueA, valueB }, index) =>
        isHeader ? (
          <h2 key={index} className={styles.group}>
            {name}
          </h2>
        ) : (
          <dl key={index} className={styles.line}>
            <dt>{name}</dt>
            <dd>{valueA}</dd>
            <dd>{valueB}</dd>
          </dl>
        ),
      )}
    </div>
  )
}

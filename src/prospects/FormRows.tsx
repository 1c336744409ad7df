import { CircleMinus, CirclePlus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { QELButton } from '../qel/ui/QELButton'
import { AppTextButton } from '../widgets/buttons/AppTextButton'
import styles from './FormRows.module.css'

interface FormRowsProps<Row> {
  /** What one row is, as in "Add another subsidiary". */
  readonly noun: string
  /** The list of the form's bean. It is changed in place. */
  readonly rows: Row[]
  readonly keyOf: (row: Row) => string | null
  readonly makeRow: () => Row
  /** How many there may be. */
  readonly most?: number
  /** The fields of a row. */
  readonly children: (row: Row) => ReactNode
}

function Rows<Row>({ noun, rows, keyOf, makeRow, most = Number.POSITIVE_INFINITY, children }: FormRowsProps<Row>) {
  const remove = (row: Row) => {
    const at = rows.indexOf(row)
    if (at >= 0) rows.splice(at, 1)
  }
  return (
    <div className={styles.rows}>
      {rows.map((row) => (
        <div key={keyOf(row)} className={styles.row}>
          <QELButton className={styles.remove} aria-label={`Remove ${noun}`} onPress={() => remove(row)}>
            <CircleMinus size={24} />
          </QELButton>
          {children(row)}
        </div>
      ))}
      <div className={styles.add} inert={rows.length >= most}>
        <AppTextButton className={styles.button} onPress={() => rows.push(makeRow())}>
          <CirclePlus size={24} />
          Add another {noun}
        </AppTextButton>
      </div>
    </div>
  )
}

/** Fields that a form has as often as there is something to say, with buttons that add and remove them. */
export const FormRows = observer(Rows) as typeof Rows

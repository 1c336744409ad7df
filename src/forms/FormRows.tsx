import { CircleMinus, CirclePlus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useRef } from 'react'
import { flushSync } from 'react-dom'
import { QELButton } from '../qel/ui/QELButton'
import { useTapShield } from '../qel/ui/TapShield'
import { leadTo } from '../qel/ui/useKeptFocus'
import { AppTextButton } from '../widgets/buttons/AppTextButton'
import styles from './FormRows.module.css'

interface RowListProps<Row> {
  /** What one row is, as in "Add another subsidiary". */
  readonly noun: string
  readonly rows: readonly Row[]
  readonly keyOf: (row: Row) => string | null
  /** There may be no more of them. */
  readonly isFull: boolean
  readonly onAdd: () => void
  readonly onRemove: (row: Row) => void
  /** The fields of a row. */
  readonly children: (row: Row) => ReactNode
}

function List<Row>({ noun, rows, keyOf, isFull, onAdd, onRemove, children }: RowListProps<Row>) {
  useTapShield(rows.length)
  const list = useRef<HTMLDivElement>(null)
  const adder = useRef<HTMLButtonElement>(null)
  // Each leads the user on, to what is in the page only once it is drawn.
  const add = () => {
    flushSync(onAdd)
    list.current?.querySelector<HTMLLabelElement>(':scope > :nth-last-child(2) label')?.control?.focus()
  }
  const remove = (row: Row) => {
    flushSync(() => onRemove(row))
    leadTo(adder.current)
  }
  return (
    <div ref={list} className={styles.rows}>
      {rows.map((row, index) => (
        // Tells by ear which row a button removes.
        <fieldset key={keyOf(row)} className={styles.row} aria-label={`${noun} ${index + 1}`}>
          <QELButton className={styles.remove} aria-label={`Remove ${noun}`} onPress={() => remove(row)}>
            <CircleMinus size={24} />
          </QELButton>
          {children(row)}
        </fieldset>
      ))}
      <div className={styles.add} inert={isFull}>
        <AppTextButton ref={adder} className={styles.button} onPress={add}>
          <CirclePlus size={24} />
          Add another {noun}
        </AppTextButton>
      </div>
    </div>
  )
}

/** Fields that a form has as often as there is something to say, with buttons that add and remove them. */
export const RowList = observer(List) as typeof List

interface FormRowsProps<Row> extends Pick<RowListProps<Row>, 'noun' | 'keyOf' | 'children'> {
  /** The list of the form's bean. It is changed in place. */
  readonly rows: Row[]
  readonly makeRow: () => Row
  /** How many there may be. */
  readonly most?: number
}

function Rows<Row>({ rows, makeRow, most = Number.POSITIVE_INFINITY, ...list }: FormRowsProps<Row>) {
  const remove = (row: Row) => {
    const at = rows.indexOf(row)
    if (at >= 0) rows.splice(at, 1)
  }
  return (
    <RowList {...list} rows={rows} isFull={rows.length >= most} onAdd={() => rows.push(makeRow())} onRemove={remove} />
  )
}

/** The rows of a list that the form's bean holds. */
export const FormRows = observer(Rows) as typeof Rows

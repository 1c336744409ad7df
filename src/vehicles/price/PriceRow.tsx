import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { formatMoney } from '../../qel/core/QELMoneyUtil'
import { type Live, read } from '../../widgets/fields/bind'
import styles from './PriceRow.module.css'

interface PriceRowProps {
  readonly label: string
  /** Stands behind the label. */
  readonly button?: ReactNode
  /** Stands below the label and the amount. */
  readonly below?: ReactNode
  /** The amount, or what it is typed in. */
  readonly children?: ReactNode
}

/** One line of a price: what it is for, and the amount at the right. */
export function PriceRow({ label, button, below, children }: PriceRowProps) {
  return (
    <div className={styles.row}>
      <div className={styles.label}>
        {label}
        {button}
      </div>
      {children}
      {below && <div className={styles.below}>{below}</div>}
    </div>
  )
}

interface AmountProps {
  readonly label: string
  readonly value: Live<string | null>
}

/** An amount that is only shown. A screen reader does not follow it: one typed amount changes many. */
export const Amount = observer(function Amount({ label, value }: AmountProps) {
  return (
    <output className={styles.amount} aria-label={label} aria-live="off">
      {formatMoney(read(value))}
    </output>
  )
})

/** A total, on a band of its own. */
export function TotalRow({ label, value }: AmountProps) {
  return (
    <div className={`${styles.row} ${styles.total}`}>
      <span className={styles.label}>{label}</span>
      <Amount label={label} value={value} />
    </div>
  )
}

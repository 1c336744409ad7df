import { ChevronRight, type LucideIcon, UserRound } from 'lucide-react'
import type { ReactNode } from 'react'
import { dateToString } from '../../qel/core/QELDTUtil'
import { QELButton } from '../../qel/ui/QELButton'
import { AppIconCircle } from '../icons/AppIconCircle'
import layout from '../layout.module.css'
import styles from './AppSaleCard.module.css'

interface AppSaleCardProps {
  /** The adviser, where others see whose sale it is; null when nobody knows. */
  readonly adviser?: string | null
  /** What kind of record it is, such as "Quotation - FLEET". */
  readonly type: string
  readonly typeColor: string
  readonly date: Date | null
  readonly icon: LucideIcon
  /** Where the sale stands; left out when there is nothing to tell. */
  readonly status?: string
  readonly statusColor: string
  /** Stands below the status. */
  readonly mark?: ReactNode
  readonly name: string | null | undefined
  /** What is told under the name, line by line. */
  readonly children: ReactNode
  readonly onPress: () => unknown
}

/** A quotation or booking in a list: when, to whom, for what. */
export function AppSaleCard(props: AppSaleCardProps) {
  const { adviser, type, typeColor, date, icon, status, statusColor, mark, name, children, onPress } = props
  return (
    <QELButton className={`${layout.card} ${styles.card}`} scaleFactor={0.2} onPress={onPress}>
      {adviser !== undefined && (
        <span className={styles.adviser}>
          <UserRound size={16} />
          <strong>{adviser || 'N/A'}</strong>
        </span>
      )}
      <span className={styles.head}>
        <strong style={{ color: typeColor }}>{type}</strong>
        {date ? dateToString(date, 'dd MMM yyyy, HH:mm') : '-'}
      </span>
      <span className={styles.body}>
        <span className={styles.status} style={{ color: statusColor }}>
          <AppIconCircle icon={icon} />
          {status && <strong>{status}</strong>}
          {mark}
        </span>
        <span className={styles.facts}>
          <strong className={styles.name}>{name}</strong>
          {children}
        </span>
        <ChevronRight className={styles.arrow} size={20} />
      </span>
    </QELButton>
  )
}

/** A fact by its label, such as the record's number. */
export function AppSaleFact({ label, text }: { label: string; text: string | null }) {
  return (
    <span className={styles.fact}>
      {label} <strong>{text || '-'}</strong>
    </span>
  )
}

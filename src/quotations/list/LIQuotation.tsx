import { ChevronRight, FileText, UserRound } from 'lucide-react'
import { QuotationStatus } from '../../model/QuotationStatus'
import { dateToString } from '../../qel/core/QELDTUtil'
import { QELButton } from '../../qel/ui/QELButton'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { isCSM, isSM } from '../../user/UserBloc'
import layout from '../../widgets/layout.module.css'
import type { GroupedQuotationBean } from '../GroupedQuotationBean'
import styles from './LIQuotation.module.css'

/** A quotation at a glance: when, to whom, for what. Only those of corporate sales wait for a decision. */
export function LIQuotation({ bean, onItemClick }: QELListItemProps<GroupedQuotationBean>) {
  const { type, head, status, quotationIds } = bean
  const car = type === 'FLEET' ? `Fleet: ${quotationIds.length}` : head.modelTypeDesc
  return (
    <QELButton className={`${layout.card} ${styles.card}`} scaleFactor={0.2} onPress={() => onItemClick()}>
      {isSM() && (
        <span className={styles.adviser}>
          <UserRound size={16} />
          <strong>{head.saName}</strong>
        </span>
      )}
      <span className={styles.head}>
        <strong className={styles.type}>Quotation - {type}</strong>
        {dateToString(head.modifiedDate, 'dd MMM yyyy, HH:mm')}
      </span>
      <span className={styles.body}>
        <span className={styles.status} style={{ color: (isCSM() ? status : QuotationStatus.PENDING).color }}>
          <span className={styles.icon}>
            <FileText size={22} />
          </span>
          {isCSM() && <strong>{status.display}</strong>}
        </span>
        <span className={styles.facts}>
          <strong className={styles.name}>{head.callingName?.toUpperCase()}</strong>
          {car && <span>{car}</span>}
          <span className={styles.number}>
            Quotation No. <strong>{head.quotationNo}</strong>
          </span>
        </span>
        <ChevronRight className={styles.arrow} size={20} />
      </span>
    </QELButton>
  )
}

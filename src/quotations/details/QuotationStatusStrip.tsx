import { FileText } from 'lucide-react'
import { QuotationStatus } from '../../model/QuotationStatus'
import { AppDetail } from '../../widgets/cards/AppDetail'
import type { QuotationBean } from '../QuotationBean'
import styles from './QuotationStatusStrip.module.css'

/** Where a quotation of corporate sales stands, and why it was rejected. */
export function QuotationStatusStrip({ quotation: { status, rejectReason } }: { quotation: QuotationBean }) {
  return (
    <div className={styles.status}>
      <p className={styles.strip} style={{ background: status.color }}>
        <FileText size={20} />
        {status === QuotationStatus.APPROVED ? 'QUOTATION APPROVED' : status.display}
      </p>
      {status === QuotationStatus.REJECTED && (
        <dl className={styles.reason}>
          <AppDetail label="Reason" text={rejectReason} />
        </dl>
      )}
    </div>
  )
}

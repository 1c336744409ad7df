import { EllipsisVertical } from 'lucide-react'
import { QELButton } from '../../qel/ui/QELButton'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { AppCustomerFacts, AppCustomerSummary, AppTestDriveMark } from '../../widgets/cards/AppCustomerSummary'
import layout from '../../widgets/layout.module.css'
import styles from './LIPreBooking.module.css'
import { PreBookingBadge } from './PreBookingBadge'
import type { PreBookingBean } from './PreBookingBean'

/** A pre-booking at a glance. One that nobody has yet shows that there is more to do. */
export function LIPreBooking({ bean: preBooking, onItemClick }: QELListItemProps<PreBookingBean>) {
  const { customerName, preBookingType, preBookingFee, isTestDrive, isEv } = preBooking
  return (
    <QELButton className={`${layout.card} ${styles.card}`} scaleFactor={0.2} onPress={() => onItemClick()}>
      <AppCustomerSummary
        badge={<PreBookingBadge isEv={isEv} />}
        name={customerName.toUpperCase()}
        mark={isTestDrive && <AppTestDriveMark />}
        corner={preBookingType === 'UNASSIGNED' && <EllipsisVertical className={styles.more} size={20} />}
      >
        <AppCustomerFacts
          rows={[
            ['Tracking No.', preBooking.trackingNo],
            ['Model:', preBooking.modelName?.toUpperCase() ?? null],
            ['Pre-Booking Fee:', preBookingFee && `RM ${preBookingFee}`],
            ['Paid on:', preBooking.paidOn],
          ]}
        />
      </AppCustomerSummary>
    </QELButton>
  )
}

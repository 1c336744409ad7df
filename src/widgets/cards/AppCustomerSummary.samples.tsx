import { EllipsisVertical, Globe } from 'lucide-react'
import { AppIconCircle } from '../icons/AppIconCircle'
import layout from '../layout.module.css'
import { AppCustomerFacts, AppCustomerSummary, AppTestDriveMark } from './AppCustomerSummary'

export const fullWidth = true

export function OfALongName() {
  return (
    <div className={layout.card} style={{ padding: 14 }}>
      <AppCustomerSummary
        badge={<AppIconCircle icon={Globe} />}
        name="MUHAMMAD FIRDAUS HAKIMI BIN WAN AHMAD ZULKARNAIN"
        corner={<EllipsisVertical size={20} />}
      >
        <AppCustomerFacts rows={[['Pre-Booking Fee:', 'RM 1,500.00']]} />
      </AppCustomerSummary>
    </div>
  )
}

export function OnACard() {
  return (
    <div className={layout.card} style={{ padding: 14 }}>
      <AppCustomerSummary
        badge={
          <>
            <AppIconCircle icon={Globe} />
            <strong>PREBOOK</strong>
          </>
        }
        badgeColor="var(--text-red)"
        name="MUHAMMAD DANISH BIN ROSLAN"
        mark={<AppTestDriveMark />}
      >
        <AppCustomerFacts
          rows={[
            ['Model:', 'CEMARA'],
            ['Paid on:', null],
          ]}
        />
      </AppCustomerSummary>
    </div>
  )
}

import { observer } from 'mobx-react-lite'
import { AppDetail } from '../../widgets/cards/AppDetail'
import layout from '../../widgets/layout.module.css'
import { isPurchaserTaxed, purchaserContactInfo } from '../bookingTexts'
import { type CardProps, SummaryCard, SummaryFacts } from './SummaryCard'

/** Who signs for a company, a ministry or a fleet. */
export const PurchaserCard = observer(function PurchaserCard({ booking, onEdit }: CardProps) {
  return (
    <SummaryCard title="Purchaser Details" onEdit={onEdit}>
      <SummaryFacts>
        <AppDetail label="Purchaser Name" text={booking.purchaserName} />
        <div className={layout.pair}>
          <AppDetail label="Purchaser Designation" text={booking.purchaserDesignation?.title} />
          {isPurchaserTaxed(booking) && <AppDetail label="TIN No." text={booking.tinNo?.toUpperCase()} />}
        </div>
        <AppDetail label="Contact Info" text={purchaserContactInfo(booking)} />
      </SummaryFacts>
    </SummaryCard>
  )
})

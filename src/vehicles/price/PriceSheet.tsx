import { observer } from 'mobx-react-lite'
import type { AddVehicleType } from './AddVehicleType'
import styles from './PriceForm.module.css'
import { Amount, PriceRow, TotalRow } from './PriceRow'
import { CAR_LINES, CHARGE_LINES, feeLines, type PriceLine, QUOTED_CHARGE_LINES } from './priceLines'
import type { VehicleBean } from './VehicleBean'
import type { VehiclePricingBean } from './VehiclePricingBean'

interface PriceSheetProps {
  readonly vehicle: VehicleBean
  readonly type: Exclude<AddVehicleType, 'CONTACT_INTEREST'>
  readonly className?: string
}

/** The whole price of a car, to read only. */
export const PriceSheet = observer(function PriceSheet({
  vehicle: { vehiclePricing: pricing },
  type,
  className = '',
}: PriceSheetProps) {
  return (
    <section className={`${styles.lines} ${className}`} aria-label="Price">
      <p className={styles.currency}>RM</p>
      <Lines lines={CAR_LINES} pricing={pricing} />
      <TotalRow label="Total Amount" value={pricing.totalAmount} />
      <Lines lines={type === 'BOOKING' ? CHARGE_LINES : QUOTED_CHARGE_LINES} pricing={pricing} />
      {type === 'BOOKING' ? (
        <>
          <PriceRow label="Booking Fee Paid" />
          <div className={styles.fees}>
            <Lines lines={feeLines(pricing)} pricing={pricing} />
          </div>
          <PriceRow label="Pre-Booking Paid">
            <Amount label="Pre-Booking Paid" value={pricing.preBookFee} />
          </PriceRow>
          <TotalRow label="Total Sales Price" value={pricing.totalSalesPrice} />
          <PriceRow label="Rounding Adjustment">
            <Amount label="Rounding Adjustment" value={pricing.signedRounding} />
          </PriceRow>
          <TotalRow label="Net Invoice Value" value={pricing.netInvoiceValue} />
        </>
      ) : (
        <TotalRow label="Estimated Price" value={pricing.totalSalesPrice} />
      )}
    </section>
  )
})

function Lines({ lines, pricing }: { lines: readonly PriceLine[]; pricing: VehiclePricingBean }) {
  return lines.map(({ label, field, kind }) => (
    <PriceRow
      key={label}
      label={label}
      below={kind === 'PREMIUM' && <span className={styles.discount}>NCD {pricing.ncd?.title}</span>}
    >
      <Amount label={label} value={pricing[field]} />
    </PriceRow>
  ))
}

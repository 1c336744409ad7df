import { observer } from 'mobx-react-lite'
import { getPaymentMethods } from '../../masterdata/saleLists'
import { configField } from '../../qel/core/QELGlobalConfig'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { useTold } from '../../qel/ui/SpokenText'
import { isCSM } from '../../user/UserBloc'
import { AppTextButton } from '../../widgets/buttons/AppTextButton'
import { AppCustomInputNumber } from '../../widgets/fields/AppCustomInputNumber'
import { AppInputTextArea } from '../../widgets/fields/AppInputTextArea'
import { AppRoundingAdjustmentToggle } from '../../widgets/fields/AppRoundingAdjustmentToggle'
import { BookingDropdown } from '../../widgets/fields/BookingDropdown'
import { bind } from '../../widgets/fields/bind'
import layout from '../../widgets/layout.module.css'
import { AccessoriesButton } from './AccessoriesButton'
import type { AddVehicleType } from './AddVehicleType'
import { getNCDSelections } from './ncd'
import styles from './PriceForm.module.css'
import { Amount, PriceRow, TotalRow } from './PriceRow'
import { CAR_LINES, CHARGE_LINES, feeLines, type PriceLine } from './priceLines'
import type { VehicleBean } from './VehicleBean'
import type { VehiclePricingBean } from './VehiclePricingBean'

interface PriceFormProps {
  readonly vehicle: VehicleBean
  readonly type: Exclude<AddVehicleType, 'CONTACT_INTEREST'>
  /** A car that is booked in a fleet: its pre-booking fee can be typed, and its net value is not shown. */
  readonly isFleetCar?: boolean
}

/** All parts of a car's price, of which most can be typed. The totals follow every key. */
export const PriceForm = observer(function PriceForm({ vehicle, type, isFleetCar = false }: PriceFormProps) {
  const pricing = vehicle.vehiclePricing
  const isBooking = type === 'BOOKING'
  const hasNetValue = isBooking && !isFleetCar
  const sum = isBooking ? 'Total Sales Price' : 'Estimated Price'
  // All other amounts go into the last.
  useTold(() =>
    hasNetValue ? `Net Invoice Value RM ${pricing.netInvoiceValue}` : `${sum} RM ${pricing.totalSalesPrice}`,
  )
  return (
    <>
      <section className={`${layout.card} ${styles.lines}`} aria-label="Price">
        <p className={styles.currency}>RM</p>
        {CAR_LINES.map((line) => (
          <Line key={line.label} line={line} vehicle={vehicle} />
        ))}
        <TotalRow label="Total Amount" value={() => pricing.totalAmount} />
      </section>
      <section className={`${layout.card} ${styles.lines}`} aria-label="Registration and insurance">
        {CHARGE_LINES.map((line) => (
          <Line key={line.label} line={line} vehicle={vehicle} />
        ))}
        {isBooking && <BookingFees vehicle={vehicle} isFleetCar={isFleetCar} />}
        <TotalRow label={sum} value={() => pricing.totalSalesPrice} />
        {isBooking && (
          <PriceRow
            label="Rounding Adjustment"
            below={<AppRoundingAdjustmentToggle {...bind(pricing, 'roundingValue')} />}
          >
            <AppCustomInputNumber label="Rounding Adjustment" {...bind(pricing, 'roundingAdjustment')} />
          </PriceRow>
        )}
        {hasNetValue && <TotalRow label="Net Invoice Value" value={() => pricing.netInvoiceValue} />}
      </section>
      {!isBooking && isCSM() && (
        <section className={`${layout.card} ${layout.fields}`}>
          <h2>Remark</h2>
          <AppInputTextArea label="Remark" maxLength={255} {...bind(vehicle, 'remarks')} />
        </section>
      )}
    </>
  )
})

function Line({ line: { label, field, typed, kind }, vehicle }: { line: PriceLine; vehicle: VehicleBean }) {
  const pricing = vehicle.vehiclePricing
  const shown = () => pricing[field]
  return (
    <PriceRow
      label={label}
      button={kind === 'ACCESSORIES' && <AccessoriesButton vehicle={vehicle} />}
      below={kind === 'PREMIUM' && <Discount pricing={pricing} />}
    >
      {typed ? (
        <AppCustomInputNumber
          label={label}
          value={shown}
          typed={typed === field ? undefined : () => pricing[typed]}
          onChange={bind(pricing, typed).onChange}
        />
      ) : (
        <Amount label={label} value={shown} />
      )}
    </PriceRow>
  )
}

function Discount({ pricing }: { pricing: VehiclePricingBean }) {
  const openCheck = () => {
    QELNavigator.push('WebView', { title: 'Check NCD', addresses: [configField('ncd_url')] })
  }
  return (
    <span className={styles.discount}>
      NCD
      <BookingDropdown label="NCD" list={getNCDSelections()} useFirstAsInitialValue {...bind(pricing, 'ncd')} />
      <AppTextButton className={styles.link} onPress={openCheck}>
        Check NCD&gt;
      </AppTextButton>
    </span>
  )
}

type BookingFeesProps = Required<Pick<PriceFormProps, 'vehicle' | 'isFleetCar'>>

/** How the booking fee is paid, with the fees that go with it. */
const BookingFees = observer(function BookingFees({ vehicle, isFleetCar }: BookingFeesProps) {
  const pricing = vehicle.vehiclePricing
  return (
    <>
      <PriceRow label="Booking Fee Payment Method">
        <BookingDropdown
          label="Booking Fee Payment Method"
          list={getPaymentMethods}
          useFirstAsInitialValue
          {...bind(pricing, 'paymentMethod')}
        />
      </PriceRow>
      <div className={styles.fees}>
        {feeLines(pricing).map((line) => (
          <Line key={line.label} line={line} vehicle={vehicle} />
        ))}
        {isFleetCar && pricing.preBookFee !== null && (
          <PriceRow label="Pre-booking Fee">
            <AppCustomInputNumber label="Pre-booking Fee" {...bind(pricing, 'preBookFee')} />
          </PriceRow>
        )}
      </div>
    </>
  )
})

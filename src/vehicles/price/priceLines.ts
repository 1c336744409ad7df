import type { VehiclePricingBean } from './VehiclePricingBean'

type Amounts<Bean> = { [Name in keyof Bean]: Bean[Name] extends string | null ? Name : never }[keyof Bean]
/** The parts of a price that can be typed. */
type Typed = Exclude<
  Amounts<VehiclePricingBean>,
  | 'bookingPriceId'
  | 'optionalAccessoriesAmt'
  | 'insurancePremium'
  | 'totalAmount'
  | 'totalSalesPrice'
  | 'signedRounding'
  | 'netInvoiceValue'
>

export interface PriceLine {
  readonly label: string
  /** The amount that is shown. */
  readonly field: Amounts<VehiclePricingBean>
  /** The amount that an input writes; absent where nothing is typed. */
  readonly typed?: Typed
  readonly kind?: 'ACCESSORIES' | 'PREMIUM'
}

const typed = (label: string, field: Typed): PriceLine => ({ label, field, typed: field })

/** What makes up the total amount. */
export const CAR_LINES: readonly PriceLine[] = [
  { label: 'Selling Price', field: 'sellingPrice' },
  typed('Standard Accessories', 'standardAccessories'),
  { label: 'Optional Accessories', field: 'optionalAccessoriesAmt', kind: 'ACCESSORIES' },
  typed('Inspection Fee', 'inspectionFee'),
  typed('Number Plate', 'numberPlate'),
  typed('Metallic Paint', 'metallicPaint'),
  typed('Admin Handling Charges', 'adminHandlingCharges'),
  typed('Miscellaneous', 'miscellaneous'),
  typed('Discount', 'discount'),
]

/** Registration and insurance. */
export const CHARGE_LINES: readonly PriceLine[] = [
  typed('Road Tax', 'roadTax'),
  typed('Registration Fee', 'registrationFee'),
  typed('HP Ownership Claim', 'ownershipEndorsementFee'),
  typed('Interchange Fee', 'interchangeFee'),
  { label: 'Insurance Premium', field: 'insurancePremium', typed: 'grossPremium', kind: 'PREMIUM' },
  typed('Sum Insured', 'sumInsured'),
  typed('Insurance Stamp', 'insuranceStampDuty'),
]

/** The same of a quotation: the server keeps no sum insured of it. */
export const QUOTED_CHARGE_LINES = CHARGE_LINES.filter(({ field }) => field !== 'sumInsured')

const CASH = typed('Cash', 'bookingFeeCash')
const E_PAYMENT = typed('e-Payment', 'bookingFeeEPayment')

/** The booking fees that the payment method has. */
export function feeLines({ showBookingFeeCash, showBookingFeeEPayment }: VehiclePricingBean): readonly PriceLine[] {
  return [...(showBookingFeeCash ? [CASH] : []), ...(showBookingFeeEPayment ? [E_PAYMENT] : [])]
}

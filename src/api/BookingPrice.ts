import type { BookingRoundingValue } from '../model/BookingRoundingValue'
import { DATE, type RecordOf, record, STRING } from '../qel/core/QELEnt'
import { toCents } from '../qel/core/QELMoneyUtil'
import { formatNumber } from '../qel/core/QELStringUtil'

/** What one booked vehicle costs. Amounts are decimal texts. */
export const BookingPriceEnt = record('BookingPrice', {
  bookingPriceId: STRING,
  bookingId: STRING,
  sellingPrice: STRING,
  roadTax: STRING,
  registrationFee: STRING,
  numberPlate: STRING,
  ownershipEndorsementFee: STRING,
  insuranceStampDuty: STRING,
  ncd: STRING, // the no-claim discount in percent, see decimalText
  standardAccessories: STRING,
  optionalAccessories: STRING,
  inspectionFee: STRING,
  metallicPaint: STRING,
  adminHandlingCharges: STRING,
  miscellaneous: STRING,
  discount: STRING,
  gstTaxCode: STRING, // the tax rate in percent
  interchangeFee: STRING,
  roundingAdjustment: STRING, // see readRounding
  createdDate: DATE,
  createdBy: STRING,
  modifiedDate: DATE,
  modifiedBy: DATE, // a date, whatever its name says
  status: STRING,
})
export interface BookingPrice extends RecordOf<typeof BookingPriceEnt> {}

interface Rounding {
  /** Without a sign. */
  amount: string
  sign: BookingRoundingValue
}

/** Splits a rounding adjustment. Earlier versions of the app wrote two signs at times. */
export function readRounding(text: string | null): Rounding {
  const [, minus, amount] = /^(-*)(.*)$/.exec(text ?? '') ?? []
  return { amount: amount || '0.00', sign: minus ? 'NEGATIVE' : 'POSITIVE' }
}

export function writeRounding({ amount, sign }: Rounding): string {
  const own = readRounding(amount)
  return sign === 'NEGATIVE' || own.sign === 'NEGATIVE' ? `-${own.amount}` : own.amount
}

/**
 * The insurance premium before the no-claim discount. Only the one after it travels; show and send that
 * as it came until somebody changes the price.
 */
export function premiumBeforeDiscount(premium: string | null, discountInPercent: number): string {
  const rest = 1 - discountInPercent / 100
  const before = Number(toCents(premium) ?? 0n) / 100 / (rest > 0 ? rest : 1)
  return formatNumber(before, { showComma: false }) as string
}

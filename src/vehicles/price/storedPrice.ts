import { type BookingPrice, BookingPriceEnt, premiumBeforeDiscount, readRounding } from '../../api/BookingPrice'
import { decimalText } from '../../api/decimalText'
import type { PRICE_IN_TEXTS } from '../../api/quotationRequests'
import { pick } from '../../qel/core/pick'
import { findNcd } from './ncd'
import { VehiclePricingBean } from './VehiclePricingBean'

type PricePart = keyof typeof PRICE_IN_TEXTS

/** What is stored of a price; a booking keeps the premium beside the rest. Amounts are decimal texts. */
export type StoredPrice = Record<PricePart, string>

/** The parts that are stored as the form has them. */
const SAME = [
  'adminHandlingCharges',
  'discount',
  'gstTaxCode',
  'inspectionFee',
  'insuranceStampDuty',
  'interchangeFee',
  'metallicPaint',
  'miscellaneous',
  'numberPlate',
  'ownershipEndorsementFee',
  'registrationFee',
  'roadTax',
  'sellingPrice',
  'standardAccessories',
] as const satisfies readonly PricePart[]

/** Reads a stored price, so that it is written again as it was. */
export function readStoredPrice(stored: Partial<Record<PricePart, string | null>>): VehiclePricingBean {
  const pricing = new VehiclePricingBean()
  for (const part of SAME) pricing[part] = stored[part] || '0.00'
  pricing.ncd = findNcd(stored.ncd)
  // Only the premium after the discount is stored.
  pricing.grossPremium = premiumBeforeDiscount(stored.insurancePremium ?? null, pricing.ncd?.payload ?? 0)
  pricing.optionalAccessoriesAmount = stored.optionalAccessories || '0.00'
  const rounding = readRounding(stored.roundingAdjustment ?? null)
  pricing.roundingAdjustment = rounding.amount
  pricing.roundingValue = rounding.sign
  return pricing
}

export function writeStoredPrice(pricing: VehiclePricingBean): StoredPrice {
  const same = pick(pricing, SAME)
  return {
    ...same,
    insurancePremium: pricing.insurancePremium,
    ncd: decimalText(pricing.ncd?.payload ?? 0),
    optionalAccessories: pricing.optionalAccessoriesAmt,
    roundingAdjustment: pricing.signedRounding,
  }
}

/** What a booking stores and sends of a car's price. */
export function bookingPriceFromVehiclePricingBean(bookingId: string, pricing: VehiclePricingBean): BookingPrice {
  const { insurancePremium, ...parts } = writeStoredPrice(pricing)
  const now = new Date()
  return BookingPriceEnt.newInstance({
    ...parts,
    // The same at every try, as the booking's own: a lost answer must not leave it two prices.
    bookingPriceId: pricing.bookingPriceId || bookingId,
    bookingId,
    createdDate: now,
    createdBy: '',
    modifiedDate: now,
    status: '1',
  })
}

import { runInAction } from 'mobx'
import { isCompany } from '../../model/BookingCategory'
import type { PriceCategory } from '../../model/PriceCategory'
import { toCents } from '../../qel/core/QELMoneyUtil'
import { contains } from '../../qel/core/QELStringUtil'
import type { CarModelBean } from '../models/CarModelBean'
import { getPriceListCode } from '../models/getPriceListCode'
import type { SaleTerms } from '../models/SaleTerms'
import type { VehicleBean } from './VehicleBean'
import type { VehiclePricingBean } from './VehiclePricingBean'

/** Which charges of a price row a buyer pays. Without a sale, those of a person. */
export function getPriceCategoryForBooking(terms: SaleTerms | null): PriceCategory {
  if (isCompany(terms?.category?.payload)) return 'COMPANY'
  const owner = terms?.jpjOwnerCategory?.title.toLowerCase()
  const has = (...words: string[]) => words.some((word) => contains(owner, word))
  const isForeigner = has('bukan') && has('w/negara', 'warganegara') && has("m'sia", 'malaysia')
  return isForeigner || owner === '9' ? 'FOREIGN' : 'NORMAL'
}

/** What a buyer's category adds to the names of the charges. */
const CHARGES = {
  NORMAL: ['roadTax', 'registrationFee', 'numberPlate', 'ownershipEndorsementFee'],
  COMPANY: ['compRoadTax', 'compRegistrationFee', 'compNumberPlate', 'compOwnershipEndorsementFee'],
  FOREIGN: ['fgnRoadTax', 'fgnRegistrationFee', 'fgnNumberPlate', 'fgnOwnershipEndorsementFee'],
} as const satisfies Record<PriceCategory, readonly (keyof CarModelBean)[]>

/** The charges that a price row has for each kind of buyer. */
export const BUYERS_PARTS = CHARGES.NORMAL

/** What else it says, or what begins anew with it. */
export const LISTED_PARTS = [
  'sellingPrice',
  'standardAccessories',
  'miscellaneous',
  'grossPremium',
  'gstTaxCode',
  'insuranceStampDuty',
  'sumInsured',
  'adminHandlingCharges',
] as const satisfies readonly (keyof VehiclePricingBean)[]

/**
 * Prices a car as its variant's row of the price list says. What belongs to the deal stays: the discount, the rounding,
 * the fees and the accessories.
 */
export function fillBookingWithPrice(
  vehicle: VehicleBean,
  variant: CarModelBean | null,
  terms: SaleTerms | null,
): void {
  const amount = (column: keyof CarModelBean | undefined) => `${(column && variant?.[column]) || '0.00'}`
  const [roadTax, registrationFee, numberPlate, ownershipEndorsementFee] = CHARGES[getPriceCategoryForBooking(terms)]
  const parts: Pick<VehiclePricingBean, (typeof LISTED_PARTS | typeof BUYERS_PARTS)[number]> = {
    sellingPrice: amount('sellingPrice'),
    standardAccessories: '0.00',
    miscellaneous: '0.00',
    grossPremium: amount('insurancePremium'),
    gstTaxCode: amount('gstTaxCode'),
    insuranceStampDuty: amount('insuranceStampDuty'),
    sumInsured: amount('sumInsured'),
    adminHandlingCharges: amount('adminHandlingCharges'),
    roadTax: amount(roadTax),
    registrationFee: amount(registrationFee),
    numberPlate: amount(numberPlate),
    ownershipEndorsementFee: amount(ownershipEndorsementFee),
  }
  runInAction(() => Object.assign(vehicle.vehiclePricing, parts))
}

/** Which part of a price follows which column of the price list. Who types another premium or sum insured keeps that. */
const FOLLOWING = [
  { part: 'sellingPrice', column: 'sellingPrice', canBeTyped: false },
  { part: 'gstTaxCode', column: 'gstTaxCode', canBeTyped: false },
  { part: 'grossPremium', column: 'insurancePremium', canBeTyped: true },
  { part: 'sumInsured', column: 'sumInsured', canBeTyped: true },
] as const

/** Puts the newer row of its variant into a car, whose price follows. */
export function updateBookingPrice(vehicle: VehicleBean, row: CarModelBean): void {
  const { variant: former, vehiclePricing: pricing } = vehicle
  vehicle.variant = row
  for (const { part, column, canBeTyped } of FOLLOWING) {
    const isTyped = canBeTyped && toCents(pricing[part]) !== toCents(former?.[column])
    if (!isTyped && toCents(pricing[part]) !== toCents(row[column])) pricing[part] = row[column] || '0.00'
  }
}

/** Puts another model into a car, or none. What belonged to a former one goes at once, not only when new variants are there. */
export function chooseModel(vehicle: VehicleBean, model: CarModelBean | null, terms: SaleTerms | null = null): void {
  const isOther = vehicle.model?.modelGroupId !== model?.modelGroupId
  if (isOther) terms?.agreed?.leave(vehicle, terms)
  vehicle.model = model
  if (!isOther) return
  vehicle.vehiclePricing.chooseAccessories(null)
  emptyVariant(vehicle)
}

function emptyVariant(vehicle: VehicleBean): void {
  vehicle.variant = null
  vehicle.color = null
  vehicle.modelTypeCode = null
  vehicle.exteriorColor = null
  fillBookingWithPrice(vehicle, null, null)
}

/** Puts another variant into a car and prices it. The one that is there keeps its price, as does one that was agreed on. */
export function chooseVariant(vehicle: VehicleBean, variant: CarModelBean, terms: SaleTerms | null): void {
  if (vehicle.variant?.modelTypeCode === variant.modelTypeCode) return
  terms?.agreed?.leave(vehicle, terms)
  vehicle.variant = variant
  vehicle.color = null
  fillBookingWithPrice(vehicle, variant, terms)
  terms?.agreed?.bringBack(vehicle, terms)
}

/** The price list, and whose charges of it. */
export type PriceBasis = readonly [list: string | null, buyer: PriceCategory]

/** What a sale's terms decide of a price. Keep it before they change. */
export function priceBasisOf(terms: SaleTerms | null): PriceBasis {
  return [getPriceListCode(terms), getPriceCategoryForBooking(terms)]
}

import type { Price, PriceType } from '../../src/api/vehicles'
import { money } from '../money'
import type { Wire } from '../Wire'
import { day } from './days'
import { isElectric, type Model, RANGE, type Variant } from './range'

interface PriceList {
  code: string
  name: string
  /** Of the usual price. */
  share: number
  tax: string
  sells: (model: Model) => boolean
}

/** The lists that the users' records name for each kind of customer. Cars for hire are taxed. */
const LISTS: PriceList[] = [
  { code: 'PL01', name: 'Peninsular Malaysia', share: 1, tax: '0.00', sells: () => true },
  { code: 'PL02', name: 'Special', share: 0.97, tax: '0.00', sells: () => true },
  { code: 'PL03', name: 'Government', share: 0.95, tax: '0.00', sells: () => true },
  { code: 'PL04', name: 'Tourism', share: 0.96, tax: '8.00', sells: ({ body }) => body !== 'Pickup' },
]

/** What is charged beside the car: to people, to companies and to foreigners. */
const FEES = {
  registrationFee: '150.00',
  compRegistrationFee: '350.00',
  fgnRegistrationFee: '300.00',
  numberPlate: '45.00',
  compNumberPlate: '55.00',
  fgnNumberPlate: '60.00',
  ownershipEndorsementFee: '50.00',
  compOwnershipEndorsementFee: '75.00',
  fgnOwnershipEndorsementFee: '100.00',
  adminHandlingCharges: '120.00',
}

export function samplePriceTypes(): Wire<PriceType>[] {
  return LISTS.map(({ code, name }, index) => ({
    priceListCode: code,
    priceListDesc: name,
    status: '1',
    createdDate: day(-400),
    modifiedDate: day(-60),
    ...FEES,
    registrationFeeFrom1501: '200.00',
    fgnRegistrationFee1501To3000: '400.00',
    fgnRegistrationFeeFrom3001: '500.00',
    sequenceNo: String(index + 1),
  }))
}

export function samplePrices(): Wire<Price>[] {
  const rows = RANGE.flatMap((model) => {
    const lists = LISTS.filter((list) => list.sells(model))
    return model.variants.flatMap((variant) =>
      lists.filter(({ share }) => share < 1 || variant.lacks !== 'usual price').map((list) => toPrice(variant, list)),
    )
  })
  return rows.map((row, index) => ({ priceId: String(index + 1), ...row }))
}

function toPrice(variant: Variant, list: PriceList): Omit<Wire<Price>, 'priceId'> {
  const price = Math.round((variant.price * list.share) / 100) * 100
  const roadTax = roadTaxOf(variant)
  return {
    sellingPrice: money(price),
    insurancePremium: money(premiumOf(variant, price)),
    createdDate: day(-400),
    modifiedDate: day(-30),
    status: '1',
    modelTypeCode: variant.code,
    priceListCode: list.code,
    gstTaxCode: list.tax,
    insuranceStampDuty: '10.00',
    sumInsured: money(price),
    roadTax: money(roadTax),
    compRoadTax: money(roadTax * 2),
    fgnRoadTax: money(roadTax * 1.5),
    ...FEES,
  }
}

function roadTaxOf(variant: Variant): number {
  const { cc, kilowatts } = variant
  if (isElectric(variant)) return 20 + Math.ceil(Math.max(0, kilowatts - 50) / 10) * 10
  if (cc <= 1000) return 20
  if (cc <= 1400) return 70
  if (cc <= 1600) return 90
  return Math.round(cc <= 2000 ? 200 + (cc - 1600) * 0.4 : 360 + (cc - 2000))
}

/** A base that grows with the engine, and a rate for every thousand of the sum insured after the first. */
function premiumOf({ cc }: Variant, sumInsured: number): number {
  const base = cc <= 1400 ? 273.8 : cc <= 1650 ? 305.5 : 339.1
  return base + (sumInsured / 1000 - 1) * 26
}

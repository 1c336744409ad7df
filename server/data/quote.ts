import { money } from '../money'
import { samplePrices } from './prices'
import type { Random } from './random'
import { isElectric, OFFERED } from './range'
import { sampleColors } from './vehicles'

const PRICES = new Map(samplePrices().map((price) => [`${price.priceListCode} ${price.modelTypeCode}`, price]))
const COLORS = sampleColors()

export type Car = (typeof OFFERED)[number]

/** One that a dealer sells, or any. */
export function pickCar(wantsElectric: boolean, chance: Random, dealerCode?: string): Car {
  const isSold = ({ dealers }: Car['variant']) => !dealerCode || !dealers || dealers.includes(dealerCode)
  return chance.pick(OFFERED.filter(({ variant }) => isElectric(variant) === wantsElectric && isSold(variant)))
}

/**
 * A car in a colour, with what it costs. Companies pay other charges than people. No part is missing and no two are alike, so
 * that one in the place of another is noticed.
 */
export function quote({ model, variant }: Car, chance: Random, { priceList = 'PL01', isCompany = false } = {}) {
  const list = PRICES.get(`${priceList} ${variant.code}`)
  const ncd = chance.pick(['0.0', '25.0', '30.0', '38.33', '45.0', '55.0'])
  const premium = money(Number(list?.insurancePremium) * (1 - Number(ncd) / 100))
  return {
    model,
    variant,
    colorCode: chance.pick(COLORS.filter(({ modelTypeCode }) => modelTypeCode === variant.code)).colorCode,
    premium,
    sumInsured: list?.sumInsured ?? null,
    price: {
      sellingPrice: list?.sellingPrice ?? null,
      roadTax: (isCompany ? list?.compRoadTax : list?.roadTax) ?? null,
      registrationFee: (isCompany ? list?.compRegistrationFee : list?.registrationFee) ?? null,
      numberPlate: (isCompany ? list?.compNumberPlate : list?.numberPlate) ?? null,
      ownershipEndorsementFee: (isCompany ? list?.compOwnershipEndorsementFee : list?.ownershipEndorsementFee) ?? null,
      insuranceStampDuty: list?.insuranceStampDuty ?? null,
      ncd,
      standardAccessories: '385.00',
      optionalAccessories: chance.pick(['130.00', '450.00', '1250.00']),
      inspectionFee: '35.00',
      metallicPaint: '285.00',
      adminHandlingCharges: list?.adminHandlingCharges ?? null,
      miscellaneous: '25.00',
      discount: chance.pick(['250.00', '550.00', '1000.00']),
      gstTaxCode: list?.gstTaxCode ?? null,
      interchangeFee: '15.00',
      roundingAdjustment: '0.00',
    },
  }
}

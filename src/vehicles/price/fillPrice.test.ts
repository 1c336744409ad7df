import 'fake-indexeddb/auto'
import { beforeAll, expect, test } from 'vitest'
import { UserEnt } from '../../api/User'
import { AppDatabase, database } from '../../db/AppDatabase'
import { ModelGroupDBEnt, ModelTypeDBEnt, PriceDBEnt } from '../../db/vehicles'
import { memoryPreferences } from '../../device/memoryPreferences'
import type { BookingCategory } from '../../model/BookingCategory'
import { entry } from '../../model/entry'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { QELDatabase } from '../../qel/database/QELDatabase'
import { saveLoggedInProfile } from '../../user/UserBloc'
import { carModel } from '../models/CarModelBean'
import { getVariantListByGroup } from '../models/CarModelBloc'
import type { SaleTerms } from '../models/SaleTerms'
import { AgreedPrices } from './AgreedPrices'
import { chooseModel, chooseVariant, getPriceCategoryForBooking, priceBasisOf } from './fillPrice'
import { VehicleBean } from './VehicleBean'

const MODELS = [
  { id: 'M1', variants: ['A', 'B'] },
  { id: 'M2', variants: ['C'] },
]
/** No two alike, so that one in the place of another is noticed. */
const CHARGES = {
  ...{
    insurancePremium: '2000.00',
    insuranceStampDuty: '10.00',
    sumInsured: '49000.00',
    adminHandlingCharges: '120.00',
  },
  ...{ roadTax: '90.00', compRoadTax: '180.00', fgnRoadTax: '135.00' },
  ...{ registrationFee: '150.00', compRegistrationFee: '350.00', fgnRegistrationFee: '300.00' },
  ...{ numberPlate: '45.00', compNumberPlate: '55.00', fgnNumberPlate: '60.00' },
  ...{ ownershipEndorsementFee: '50.00', compOwnershipEndorsementFee: '75.00', fgnOwnershipEndorsementFee: '100.00' },
  gstTaxCode: '8.00',
}
/** What a variant costs in each price list; B is in the usual one only. */
const PRICES = [
  ['A', 'USUAL', '50000.00'],
  ['A', 'SPECIAL', '45000.00'],
  ['B', 'USUAL', '60000.00'],
  ['C', 'USUAL', '70000.00'],
]

beforeAll(async () => {
  await QELSharedPref.build({}, memoryPreferences())
  await QELDatabase.build(AppDatabase)
  await saveLoggedInProfile(
    UserEnt.newInstance({ dealerCode: 'D', priceListCode: 'USUAL', specialPriceListCode: 'SPECIAL' }),
  )
  const offered = { status: '1', showStatus: '1', allDealers: '1' }
  await database().transaction((rows) => {
    for (const { id, variants } of MODELS) {
      rows.save(ModelGroupDBEnt, ModelGroupDBEnt.newInstance({ modelGroupId: id, modelGroupDesc: id }))
      for (const modelTypeCode of variants) {
        rows.save(
          ModelTypeDBEnt,
          ModelTypeDBEnt.newInstance({ ...offered, modelTypeCode, modelTypeDesc: modelTypeCode, modelGroupId: id }),
        )
      }
    }
    for (const [modelTypeCode, priceListCode, sellingPrice] of PRICES) {
      const price = { ...CHARGES, modelTypeCode, priceListCode, sellingPrice, status: '1' }
      rows.save(PriceDBEnt, PriceDBEnt.newInstance({ priceId: `${modelTypeCode} ${priceListCode}`, ...price }))
    }
  })
})

const sale = (category: BookingCategory, structure: string, owner = ''): SaleTerms => ({
  category: entry(category, category, { payload: category }),
  jpjOwnerCategory: entry(owner),
  priceType: entry(structure ? 'special' : 'normal'),
  priceStructure: entry(structure),
  evStatus: false,
})

async function carOf(model: string, code: string, terms: SaleTerms | null = null) {
  const vehicle = new VehicleBean()
  chooseModel(vehicle, carModel({ modelGroupId: model }))
  const variant = (await getVariantListByGroup(model, terms)).find(({ value }) => value === code)?.payload
  if (variant) chooseVariant(vehicle, variant, terms)
  return vehicle
}

test.each([
  ['COMPANY', 'Warganegara', 'COMPANY'],
  ['GOVERNMENT', '', 'COMPANY'],
  ['PRIVATE', "BUKAN W/NEGARA M'SIA", 'FOREIGN'],
  ['PRIVATE', 'Bukan Warganegara Malaysia', 'FOREIGN'],
  ['PRIVATE', '9', 'FOREIGN'],
  ['PRIVATE', 'Bukan Warganegara', 'NORMAL'],
  ['PRIVATE', 'Warganegara Malaysia', 'NORMAL'],
] as const)('a %s buyer of the owner category "%s" pays the charges of %s', (category, owner, expected) => {
  expect(getPriceCategoryForBooking(sale(category, '', owner))).toBe(expected)
})

test.each([
  ['a person', sale('PRIVATE', ''), ['90.00', '150.00', '45.00', '50.00']],
  ['a company', sale('COMPANY', ''), ['180.00', '350.00', '55.00', '75.00']],
  ['a foreigner', sale('PRIVATE', '', '9'), ['135.00', '300.00', '60.00', '100.00']],
])('what %s pays is read from its own columns', async (_, terms, charges) => {
  const { vehiclePricing } = await carOf('M1', 'A', terms)
  const [roadTax, registrationFee, numberPlate, ownershipEndorsementFee] = charges
  const { insurancePremium, insuranceStampDuty, sumInsured, adminHandlingCharges, gstTaxCode } = CHARGES
  expect(vehiclePricing).toMatchObject({
    ...{ sellingPrice: '50000.00', grossPremium: insurancePremium, insuranceStampDuty, sumInsured, gstTaxCode },
    ...{ adminHandlingCharges, roadTax, registrationFee, numberPlate, ownershipEndorsementFee },
  })
})

test('another variant brings its price and leaves what was agreed', async () => {
  const vehicle = await carOf('M1', 'A', sale('COMPANY', ''))
  const pricing = vehicle.vehiclePricing
  expect(pricing).toMatchObject({ sellingPrice: '50000.00', roadTax: '180.00' })
  Object.assign(pricing, { discount: '500.00', miscellaneous: '5.00' })
  const [, dearer] = await getVariantListByGroup('M1')
  if (dearer?.payload) chooseVariant(vehicle, dearer.payload, null)
  expect(pricing).toMatchObject({
    sellingPrice: '60000.00',
    roadTax: '90.00',
    discount: '500.00',
    miscellaneous: '0.00',
  })
  pricing.roadTax = '1.00'
  if (dearer?.payload) chooseVariant(vehicle, dearer.payload, null)
  expect(pricing.roadTax).toBe('1.00')
})

test('another model empties the car at once; the same model leaves it', async () => {
  const vehicle = await carOf('M1', 'A')
  const { vehiclePricing: pricing } = vehicle
  pricing.optionalAccessoriesAmount = '450.00'
  vehicle.modelTypeCode = 'A'
  chooseModel(vehicle, carModel({ modelGroupId: 'M1' }))
  expect(vehicle.variant).not.toBeNull()
  chooseModel(vehicle, carModel({ modelGroupId: 'M2' }))
  expect(vehicle).toMatchObject({ variant: null, color: null, modelTypeCode: null })
  expect(pricing.totalSalesPrice).toBe('0.00')
})

test('other terms price the chosen cars anew, and empty those that are not sold on them', async () => {
  const cars = [await carOf('M1', 'A'), await carOf('M1', 'B'), new VehicleBean()]
  const former = priceBasisOf(sale('PRIVATE', ''))
  await new AgreedPrices().refill(cars, sale('PRIVATE', 'Embassy'), former)
  expect(cars.map(({ vehiclePricing }) => vehiclePricing.sellingPrice)).toEqual(['45000.00', '0.00', '0.00'])
  expect(cars[1]).toMatchObject({ model: null, variant: null })
})

test('what was agreed for terms comes back with them, and so does a car that others lack', async () => {
  const cars = [await carOf('M1', 'A'), await carOf('M1', 'B')]
  const [agreed, lacking] = cars as [VehicleBean, VehicleBean]
  Object.assign(agreed.vehiclePricing, { sellingPrice: '48000.00', roadTax: '1.00', discount: '100.00' })
  lacking.vehiclePricing.roadTax = '2.00'
  lacking.vehiclePricing.optionalAccessoriesAmount = '450.00'
  const [usual, embassy, company] = [sale('PRIVATE', ''), sale('PRIVATE', 'Embassy'), sale('COMPANY', '')]
  const prices = new AgreedPrices()
  const changeTo = async (terms: SaleTerms, former: SaleTerms) => {
    const news = await prices.refill(cars, terms, priceBasisOf(former))
    return [news, ...cars.map(({ vehiclePricing: { sellingPrice, roadTax } }) => `${sellingPrice} ${roadTax}`)]
  }
  const told = 'The price has changed with the terms.'
  expect(await changeTo(embassy, usual)).toEqual([
    `${told} B is not sold on these terms.`,
    '45000.00 90.00',
    '0.00 0.00',
  ])
  agreed.vehiclePricing.discount = '200.00'
  expect(await changeTo(company, embassy)).toEqual([told, '48000.00 180.00', '60000.00 180.00'])
  expect(await changeTo(embassy, company)).toEqual([expect.stringContaining(told), '45000.00 90.00', '0.00 0.00'])
  expect(await changeTo(usual, embassy)).toEqual([told, '48000.00 1.00', '60000.00 2.00'])
  expect(agreed.vehiclePricing.discount).toBe('200.00')
  expect(lacking).toMatchObject({
    variant: { modelTypeCode: 'B' },
    vehiclePricing: { optionalAccessoriesAmt: '450.00' },
  })
})

test('a car that was chosen meanwhile stays', async () => {
  const car = await carOf('M1', 'B')
  const [usual, embassy] = [sale('PRIVATE', ''), sale('PRIVATE', 'Embassy')]
  const prices = new AgreedPrices()
  await prices.refill([car], embassy, priceBasisOf(usual))
  const [cheaper] = await getVariantListByGroup('M1', embassy)
  chooseModel(car, carModel({ modelGroupId: 'M1' }))
  if (cheaper?.payload) chooseVariant(car, cheaper.payload, embassy)
  await prices.refill([car], usual, priceBasisOf(embassy))
  expect(car).toMatchObject({ variant: { modelTypeCode: 'A' }, vehiclePricing: { sellingPrice: '50000.00' } })
})

test('accessories come back with the model of a signed sale, but not those that were taken off', async () => {
  const terms = { ...sale('PRIVATE', ''), signature: {}, agreed: new AgreedPrices() }
  const car = await carOf('M1', 'A', terms)
  const [cheaper, dearer] = await getVariantListByGroup('M1')
  if (!cheaper?.payload || !dearer?.payload) throw new Error('It is not sold')
  car.vehiclePricing.optionalAccessoriesAmount = '450.00'
  for (const id of ['M2', 'M1']) chooseModel(car, carModel({ modelGroupId: id }), terms)
  chooseVariant(car, cheaper.payload, terms)
  expect(car.vehiclePricing.optionalAccessoriesAmt).toBe('450.00')
  chooseVariant(car, dearer.payload, terms)
  car.vehiclePricing.chooseAccessories([])
  chooseVariant(car, cheaper.payload, terms)
  expect(car.vehiclePricing.optionalAccessoriesAmt).toBe('0.00')
})

test('terms that lead to the same price leave what was typed', async () => {
  const car = await carOf('M1', 'A')
  car.vehiclePricing.roadTax = '1.00'
  await new AgreedPrices().refill([car], sale('PRIVATE', 'Senior'), priceBasisOf(sale('PRIVATE', '')))
  expect(car.vehiclePricing.roadTax).toBe('1.00')
})

test.each([
  ['is offered', { status: '1', compRoadTax: '200.00' }, '200.00'],
  ['was withdrawn', { status: '0', compRoadTax: '200.00' }, '200.00'],
  ['the device does not know any more', null, '1.00'],
])('another kind of buyer pays other charges for a car that %s, and that is all', async (_, row, compRoadTax) => {
  const [person, company] = [sale('PRIVATE', ''), sale('COMPANY', '')]
  const car = await carOf('M2', 'C')
  const { vehiclePricing: pricing } = car
  Object.assign(pricing, { sellingPrice: '68000.00', standardAccessories: '385.00', roadTax: '1.00' })
  const former = await database().getList(PriceDBEnt, {})
  await database().transaction((rows) => {
    rows.clear(PriceDBEnt)
    for (const price of former ?? []) if (row) rows.save(PriceDBEnt, { ...price, ...row, sellingPrice: '71000.00' })
  })

  const prices = new AgreedPrices()
  await prices.refill([car], company, priceBasisOf(person))
  expect(pricing).toMatchObject({ sellingPrice: '68000.00', standardAccessories: '385.00', roadTax: compRoadTax })
  pricing.miscellaneous = '5.00'
  await prices.refill([car], person, priceBasisOf(company))
  expect(pricing).toMatchObject({ sellingPrice: '68000.00', miscellaneous: '5.00', roadTax: '1.00' })
  await database().saveList(PriceDBEnt, former ?? [])
})

import 'fake-indexeddb/auto'
import { beforeEach, expect, test, vi } from 'vitest'
import { UserEnt } from '../../api/User'
import { AppDatabase, clearAllTables, database } from '../../db/AppDatabase'
import { AccessoryDBEnt, ColorDBEnt, ModelGroupDBEnt, ModelTypeDBEnt, PriceDBEnt } from '../../db/vehicles'
import { memoryPreferences } from '../../device/memoryPreferences'
import { entry } from '../../model/entry'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { QELDatabase } from '../../qel/database/QELDatabase'
import { saveLoggedInProfile } from '../../user/UserBloc'
import { onUserChange } from '../../widgets/fields/onUserChange'
import { getAccessoriesList } from '../models/accessoryLists'
import { carModel } from '../models/CarModelBean'
import { getColorsListByModelType, getVariantListByGroup } from '../models/CarModelBloc'
import { CAR_TABLES } from '../models/carTables'
import type { SaleTerms } from '../models/SaleTerms'
import { chooseModel, chooseVariant } from './fillPrice'
import { NEW_PRICE, takeTodaysPrices } from './takeTodaysPrices'
import { VehicleBean } from './VehicleBean'

const EMBASSY: SaleTerms = {
  category: entry('PRIVATE', 'Private', { payload: 'PRIVATE' }),
  priceStructure: entry('Embassy'),
  priceType: entry('special'),
  jpjOwnerCategory: null,
  evStatus: null,
}

const variant = (modelTypeCode: string, changes = {}) =>
  database().save(
    ModelTypeDBEnt,
    ModelTypeDBEnt.newInstance({
      ...{ modelTypeCode, modelTypeDesc: `Merak ${modelTypeCode}`, modelGroupId: 'M' },
      ...{ status: '1', showStatus: '1', allDealers: '1', ...changes },
    }),
  )
const price = (modelTypeCode: string, priceListCode: string, sellingPrice: string, changes = {}) =>
  database().save(
    PriceDBEnt,
    PriceDBEnt.newInstance({
      ...{ priceId: `${modelTypeCode} ${priceListCode}`, modelTypeCode, priceListCode, sellingPrice },
      ...{ sumInsured: sellingPrice, roadTax: '90.00', status: '1', ...changes },
    }),
  )
const accessory = (id: string, retailPrice: string, status = '1') =>
  database().save(
    AccessoryDBEnt,
    AccessoryDBEnt.newInstance({ id, description: id, retailPrice, status, modelGroupId: 'M' }),
  )
const color = (colorCode: string) =>
  ColorDBEnt.newInstance({ id: colorCode, modelTypeCode: 'E', colorCode, colorDesc: colorCode, status: '1' })

beforeEach(async () => {
  await QELSharedPref.build({}, memoryPreferences())
  await QELDatabase.build(AppDatabase)
  await clearAllTables()
  await saveLoggedInProfile(UserEnt.newInstance({ priceListCode: 'USUAL', specialPriceListCode: 'SPECIAL' }))
  await database().save(ModelGroupDBEnt, ModelGroupDBEnt.newInstance({ modelGroupId: 'M', modelGroupDesc: 'Merak' }))
  for (const code of ['E', 'G']) await variant(code)
  await price('E', 'USUAL', '50000.00')
  await price('G', 'USUAL', '60000.00')
  await price('E', 'SPECIAL', '45000.00')
  await accessory('Tint', '1000.00')
  await accessory('Mats', '100.00')
  await database().saveList(ColorDBEnt, ['Red', 'White'].map(color))
})

/** As the customer chose it: in red, with tinted windows and mats. */
async function carOf(code: string, terms: SaleTerms | null = null): Promise<VehicleBean> {
  const vehicle = new VehicleBean()
  const found = (await getVariantListByGroup('M', terms)).find(({ value }) => value === code)?.payload
  if (!found) throw new Error(`${code} is not offered`)
  chooseModel(vehicle, found)
  chooseVariant(vehicle, found, terms)
  vehicle.color = (await getColorsListByModelType(code))[0]?.payload ?? null
  vehicle.vehiclePricing.chooseAccessories(await getAccessoriesList('M'))
  return vehicle
}

test('a car costs what the lists say by now, which is told once; what was typed stays', async () => {
  const [car, other] = [await carOf('E'), await carOf('G')]
  for (const { vehiclePricing } of [car, other]) {
    Object.assign(vehiclePricing, { roadTax: '1.00', discount: '500.00', sumInsured: '40000.00' })
  }
  expect(await takeTodaysPrices([car, other], null)).toBeNull()

  await price('E', 'USUAL', '52000.00')
  await accessory('Tint', '1100.00')
  const hearOfUser = vi.fn()
  const stop = onUserChange(car, hearOfUser)
  expect(await takeTodaysPrices([car, other], null)).toBe(NEW_PRICE)
  stop()
  expect(hearOfUser).not.toHaveBeenCalled()
  expect(car.vehiclePricing).toMatchObject({ sellingPrice: '52000.00', sumInsured: '40000.00', roadTax: '1.00' })
  expect(car.vehiclePricing.totalSalesPrice).toBe('52701.00') // 52,000 + 1,100 + 100 + 1 - 500
  expect(other.vehiclePricing).toMatchObject({ sellingPrice: '60000.00', sumInsured: '40000.00' })
  expect(other.vehiclePricing.totalSalesPrice).toBe('60701.00')
  expect(await takeTodaysPrices([car, other], null)).toBeNull()
})

test('the tax follows the list, as do the premium and the sum insured unless others were typed or read', async () => {
  await price('E', 'USUAL', '50000.00', { insurancePremium: '2000.00' })
  const [car, typed, read] = [await carOf('E'), await carOf('E'), await carOf('E')]
  car.vehiclePricing.ncd = entry('25', '25 %', { payload: 25 })
  Object.assign(typed.vehiclePricing, { grossPremium: '1900.00', sumInsured: '48000.00' })
  read.variant = carModel({ modelGroupId: 'M', modelTypeCode: 'E' })
  await price('E', 'USUAL', '50000.00', { gstTaxCode: '6.00', insurancePremium: '2100.00', sumInsured: '51000.00' })
  expect(await takeTodaysPrices([car, typed, read], null)).toBe(NEW_PRICE)
  expect([car, typed, read].map(({ vehiclePricing }) => vehiclePricing)).toMatchObject([
    { gstTaxCode: '6.00', grossPremium: '2100.00', insurancePremium: '1575.00', sumInsured: '51000.00' },
    { gstTaxCode: '6.00', grossPremium: '1900.00', sumInsured: '48000.00' },
    { gstTaxCode: '6.00', grossPremium: '2000.00', sumInsured: '50000.00' },
  ])
})

test('a car has the price of its own terms', async () => {
  const car = await carOf('E', EMBASSY)
  await price('E', 'USUAL', '52000.00')
  expect(await takeTodaysPrices([car], EMBASSY)).toBeNull()
  await price('E', 'SPECIAL', '46000.00')
  expect(await takeTodaysPrices([car], EMBASSY)).toBe(NEW_PRICE)
  expect(car.vehiclePricing.sellingPrice).toBe('46000.00')
})

test('what was withdrawn is named: the car and the accessory go, and another colour must be chosen', async () => {
  const [car, gone] = [await carOf('E'), await carOf('G')]
  await variant('G', { status: '0' })
  await accessory('Mats', '100.00', '0')
  await database().transaction((rows) => {
    rows.clear(ColorDBEnt)
    rows.save(ColorDBEnt, color('White'))
  })
  const news = [
    'Mats is no longer available.',
    'Merak E is no longer available in Red. Please choose another color.',
    NEW_PRICE,
    'Merak G is no longer sold. Please choose another car.',
  ]
  expect(await takeTodaysPrices([car, gone], null)).toBe(news.join(' '))
  expect(car).toMatchObject({
    color: { colorCode: 'Red', isWithdrawn: true },
    vehiclePricing: { sellingPrice: '50000.00' },
  })
  expect(car.vehiclePricing.optionalAccessoriesAmt).toBe('1000.00')
  expect(gone).toMatchObject({ model: null, variant: null, vehiclePricing: { totalSalesPrice: '0.00' } })
  expect(await takeTodaysPrices([car, gone], null)).toBeNull()

  await database().save(ColorDBEnt, color('Red'))
  await takeTodaysPrices([car], null)
  expect(car.color?.isWithdrawn).toBe(false)
})

test('the last colour and the last accessory go with a word, too, and leave the car to be sold without', async () => {
  const car = await carOf('E')
  await accessory('Tint', '1000.00', '0')
  await accessory('Mats', '100.00', '0')
  await database().transaction((rows) => rows.clear(ColorDBEnt))
  const news = [
    'Tint is no longer available.',
    'Mats is no longer available.',
    'Merak E is no longer available in Red.',
    NEW_PRICE,
  ]
  expect((await takeTodaysPrices([car], null))?.split(/(?<=\.) (?=[MT])/).sort()).toEqual(news.sort())
  expect([car.color, car.vehiclePricing.optionalAccessoriesAmt]).toEqual([null, '0.00'])
  expect(await takeTodaysPrices([car], null)).toBeNull()
})

/** As after an answer of the server's that has no prices. */
const loseThePrices = (changesUpTo: string | null) =>
  database().transaction((rows) => {
    rows.clear(PriceDBEnt)
    for (const table of CAR_TABLES) rows.synced(table, { askedAt: Date.now(), changesUpTo })
  })

test.each([
  ['the tables are empty', () => clearAllTables()],
  ['the price list is', () => database().transaction((rows) => rows.clear(PriceDBEnt))],
  ['the server has answered with nothing at all', () => loseThePrices(null)],
])('nothing is withdrawn while %s', async (_, empty) => {
  const car = await carOf('E')
  const before = { ...car.copy() }
  await empty()
  expect(await takeTodaysPrices([car], null)).toBeNull()
  expect({ ...car.copy() }).toEqual(before)
})

test('a price list can be withdrawn as a whole', async () => {
  const car = await carOf('E')
  await loseThePrices('2024-03-05 14:07:09')
  expect(await takeTodaysPrices([car], null)).toBe('Merak E is no longer sold. Please choose another car.')
  expect(car.variant).toBeNull()
})

test('a quoted car that was new to the device is sold as soon as it has come', async () => {
  const quoted = Object.assign(new VehicleBean(), { modelTypeCode: 'N', exteriorColor: 'Red' })
  Object.assign(quoted.vehiclePricing, { sellingPrice: '70000.00', discount: '500.00' })
  expect(await takeTodaysPrices([quoted], null)).toBeNull()
  await variant('N')
  await price('N', 'USUAL', '70000.00')
  await database().save(ColorDBEnt, { ...color('Red'), id: 'N', modelTypeCode: 'N' })
  expect(await takeTodaysPrices([quoted], null)).toBeNull()
  expect(quoted).toMatchObject({ model: { modelGroupId: 'M' }, variant: { modelTypeCode: 'N' }, color: { id: 'N' } })
  expect(quoted.vehiclePricing).toMatchObject({ sumInsured: '70000.00', totalSalesPrice: '69500.00' })
})

test('what is agreed or chosen while the tables are read stays', async () => {
  const [signed, changed] = [await carOf('E'), await carOf('E')]
  const other = await carOf('G')
  await price('E', 'USUAL', '52000.00')
  let isOpen = true
  const signing = takeTodaysPrices([signed], null, () => isOpen)
  isOpen = false
  const changing = takeTodaysPrices([changed], null)
  if (other.variant) chooseVariant(changed, other.variant, null)
  expect(await Promise.all([signing, changing])).toEqual([null, null])
  expect([signed, changed].map(({ vehiclePricing }) => vehiclePricing.sellingPrice)).toEqual(['50000.00', '60000.00'])
})

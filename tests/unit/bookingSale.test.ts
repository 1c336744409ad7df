// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import {
  chooseOwnerCategory,
  choosePriceStructure,
  choosePriceType,
  followSale,
} from '../../src/bookings/form/changeSale'
import {
  getBookingCategories,
  getJPJOwnerCategory,
  getPriceStructure,
  getPriceType,
} from '../../src/masterdata/saleLists'
import type { BookingCategory } from '../../src/model/BookingCategory'
import { getCatalogueList, getVariantListByGroup } from '../../src/vehicles/models/CarModelBloc'
import { chooseModel, chooseVariant } from '../../src/vehicles/price/fillPrice'
import { toast } from '../../src/widgets/dialogs/toast'
import { ADVISER } from '../users'
import { openSession, startAppOverServer } from './appOverServer'
import { begin } from './begin'

vi.mock('../../src/widgets/dialogs/toast', async (actual) => ({ ...(await actual<object>()), toast: vi.fn() }))

startAppOverServer()
beforeEach(async () => {
  await openSession(ADVISER)
})

const [normal, special] = getPriceType()
const buyer = (kind: BookingCategory) => getBookingCategories().find(({ payload }) => payload === kind) ?? null
const owner = async (code: string) => (await getJPJOwnerCategory()).find(({ value }) => value === code) ?? null
const structure = async (title: string) => (await getPriceStructure(true)).find((each) => each.title === title)

test('a special price is for its buyers, the usual one for everybody', async () => {
  const { booking } = await begin('NORMAL')
  const choose = async (title: string) => {
    const found = await structure(title)
    if (found) choosePriceStructure(booking, found)
    return booking.category?.title
  }
  booking.category = buyer('COMPANY')
  if (special) choosePriceType(booking, special)
  expect(await choose('Embassy')).toBe('Company')
  expect(await choose('Government-PBT')).toBe('Government')
  expect(await choose('Tourism')).toBe('Company')
  if (normal) choosePriceType(booking, normal)
  expect(booking).toMatchObject({ priceStructure: null, category: { title: 'Private' } })
})

test('the identity number outlives the first choice of an owner, and no other', async () => {
  const { booking } = await begin('NORMAL')
  booking.icNumber = '900101-14-5678'
  for (const code of ['1', '1']) chooseOwnerCategory(booking, await owner(code))
  expect(booking.icNumber).toBe('900101-14-5678')
  chooseOwnerCategory(booking, await owner('9'))
  expect(booking.icNumber).toBeNull()
})

test('a special price is as it was agreed after a look at the usual one', async () => {
  const { booking } = await begin('NORMAL')
  const { vehicle } = booking
  const embassy = await structure('Embassy')
  if (!special || !normal || !embassy) throw new Error('No terms')
  choosePriceType(booking, special)
  choosePriceStructure(booking, embassy)
  booking.category = buyer('COMPANY')
  const [model] = await getCatalogueList(booking)
  const [variant] = await getVariantListByGroup(model?.modelGroupId, booking)
  if (!model || !variant?.payload) throw new Error('No car')
  chooseModel(vehicle, model)
  chooseVariant(vehicle, variant.payload, booking)
  vehicle.vehiclePricing.roadTax = '1.00'

  const stop = followSale(booking)
  choosePriceType(booking, normal)
  await vi.waitFor(() => expect(vehicle.vehiclePricing.roadTax).not.toBe('1.00'))
  choosePriceType(booking, special)
  expect(booking).toMatchObject({ priceStructure: { title: 'Embassy' }, category: { title: 'Company' } })
  await vi.waitFor(() => expect(vehicle.vehiclePricing.roadTax).toBe('1.00'))
  stop()
})

test('a chosen car is priced anew for another buyer, and an owner is left out as long as none such can be named', async () => {
  const { booking } = await begin('NORMAL')
  const { vehicle } = booking
  const [model] = await getCatalogueList(booking)
  const [variant] = await getVariantListByGroup(model?.modelGroupId, booking)
  if (!model || !variant?.payload) throw new Error('No car')
  chooseModel(vehicle, model)
  chooseVariant(vehicle, variant.payload, booking)
  vehicle.vehiclePricing.discount = '100.00'
  const { sellingPrice } = vehicle.vehiclePricing

  const stop = followSale(booking)
  chooseOwnerCategory(booking, await owner('1'))
  vehicle.vehiclePricing.roadTax = '1.00'
  chooseOwnerCategory(booking, await owner('9')) // pays other charges
  booking.icNumber = 'A1234567'
  await vi.waitFor(() => expect(vehicle.vehiclePricing.roadTax).toBe(vehicle.variant?.fgnRoadTax))
  expect(toast).toHaveBeenLastCalledWith('The price has changed with the terms.')

  const government = await structure('Government')
  if (special) choosePriceType(booking, special)
  if (government) choosePriceStructure(booking, government)
  await vi.waitFor(() => expect(vehicle.vehiclePricing.sellingPrice).not.toBe(sellingPrice))
  expect(vehicle.vehiclePricing).toMatchObject({ roadTax: vehicle.variant?.compRoadTax, discount: '100.00' })
  await vi.waitFor(() => expect(booking).toMatchObject({ jpjOwnerCategory: null, icNumber: null }))
  if (normal) choosePriceType(booking, normal)
  await vi.waitFor(() => expect(booking).toMatchObject({ jpjOwnerCategory: { value: '9' }, icNumber: 'A1234567' }))
  stop()
})

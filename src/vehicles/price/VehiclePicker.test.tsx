// @vitest-environment jsdom
import { act, cleanup, render, screen } from '@testing-library/react'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { ColorDBEnt, PriceDBEnt } from '../../db/vehicles'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { SYNCED } from '../../sync/announceRows'
import { AppForm } from '../../widgets/fields/AppForm'
import { AppFormCheck } from '../../widgets/fields/AppFormCheck'
import { colorEntry } from '../models/CarColorBean'
import { carModel, variantEntry } from '../models/CarModelBean'
import type { AddVehicleType } from './AddVehicleType'
import { chooseModel } from './fillPrice'
import { VehicleBean } from './VehicleBean'
import { VehiclePicker } from './VehiclePicker'

const offered = vi.hoisted(() => ({ variants: [] as unknown[], colors: [] as unknown[] }))
vi.mock('../models/CarModelBloc', () => ({
  getVariantListByGroup: async () => offered.variants,
  getColorsListByModelType: async (variant?: string) => (variant ? offered.colors : []),
}))
vi.mock('../../user/UserBloc', () => ({ isCSM: () => true, hasIPayInfo: () => false, isHQ08: () => false }))

beforeAll(() => {
  QELBusEvent.build()
})
afterEach(cleanup)

async function show(type: AddVehicleType) {
  const vehicle = new VehicleBean()
  const check = new AppFormCheck()
  render(
    <AppForm check={check}>
      <VehiclePicker vehicle={vehicle} type={type} />
    </AppForm>,
  )
  await act(async () => undefined)
  return { vehicle, check }
}

const variant = variantEntry(carModel({ modelGroupId: 'M', modelTypeCode: 'G', variant: 'Merak G' }))
const red = colorEntry({ id: '1', colorCode: 'R', colorDesc: 'Red' })

test.each([
  ['a variant in several colours', [variant], [red], true],
  ['a variant without colours', [variant], [], true],
  ['no variant', [], [], false],
])('the form of a car knows when it is complete: %s', async (_, variants, colors, isComplete) => {
  Object.assign(offered, { variants, colors })
  const { vehicle, check } = await show('CONTACT_INTEREST')
  await act(async () => chooseModel(vehicle, carModel({ modelGroupId: 'M' })))
  expect([vehicle.variant, vehicle.color]).toEqual([variants[0]?.payload ?? null, colors[0]?.payload ?? null])
  act(() => expect(check.judge()).toHaveLength(isComplete ? 0 : 1))
})

test('nothing takes the place of a withdrawn colour by itself, nor of a quoted car that the phone does not know', async () => {
  Object.assign(offered, { variants: [variant], colors: [red] })
  const { vehicle, check } = await show('QUOTATION')
  const gold = { id: '2', colorCode: 'Y', colorDesc: 'Gold', isWithdrawn: true }
  await act(async () => Object.assign(vehicle, { model: variant.payload, variant: variant.payload, color: gold }))
  expect(vehicle.color).toEqual(gold)
  act(() => expect(check.judge()).toEqual([screen.getByLabelText('Colors')]))

  Object.assign(offered, { variants: [], colors: [] })
  await act(async () => Object.assign(vehicle, { model: null, variant: null, color: null, modelTypeCode: 'NEW' }))
  act(() => expect(check.judge()).toEqual([]))
})

test('a form that stays open offers what is new by now', async () => {
  Object.assign(offered, { variants: [variant], colors: [red] })
  const { vehicle } = await show('BOOKING')
  await act(async () => chooseModel(vehicle, carModel({ modelGroupId: 'M' })))
  const listed = (label: string) => screen.getByLabelText<HTMLSelectElement>(label).options.length
  const before = ['Variants', 'Colors'].map(listed)
  const dearer = variantEntry(carModel({ modelGroupId: 'M', modelTypeCode: 'H', variant: 'Merak H' }))
  const gold = colorEntry({ id: '2', colorCode: 'Y', colorDesc: 'Gold' })
  Object.assign(offered, { variants: [variant, dearer], colors: [red, gold] })
  const data = [PriceDBEnt, ColorDBEnt].map(({ entityName }) => entityName)
  await act(async () => QELBusEvent.get().send({ code: SYNCED, data, source: 'test' }))
  expect(['Variants', 'Colors'].map(listed)).toEqual(before.map((count) => count + 1))
  expect([vehicle.variant, vehicle.color]).toEqual([variant.payload, red.payload])
})

const LABELS = ['Estimated Delivery Date', 'Discount', 'Booking Fee Payment Method', 'Rounding Adjustment', 'Remark']

test.each<[type: AddVehicleType, asked: string[]]>([
  ['CONTACT_INTEREST', []],
  ['QUOTATION', ['Discount', 'Remark']],
  ['BOOKING', ['Estimated Delivery Date', 'Discount', 'Booking Fee Payment Method', 'Rounding Adjustment']],
])('for %s, corporate sales are asked for %j', async (type, asked) => {
  await show(type)
  expect(LABELS.filter((label) => screen.queryAllByLabelText(label).length > 0)).toEqual(asked)
})

test('who picks a car for a booking that they may not book learns it at once', async () => {
  const { vehicle } = await show('BOOKING')
  expect(screen.queryByRole('alert')).toBeNull()
  await act(async () => chooseModel(vehicle, carModel({ modelGroupId: 'E', evStatus: true })))
  expect(screen.getByRole('alert').textContent).toBe('Not allowed to book this vehicle')
})

// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { entry } from '../../model/entry'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { toastFault } from '../../widgets/dialogs/toast'
import { carModel } from '../models/CarModelBean'
import type { AddVehicleType } from '../price/AddVehicleType'
import { VehicleBean } from '../price/VehicleBean'
import { AddVehicleFleetScreen } from './AddVehicleFleetScreen'

const user = vi.hoisted(() => ({ isHQ08: false }))
vi.mock('../../user/UserBloc', () => ({ isHQ08: () => user.isHQ08 }))
vi.mock('../../widgets/dialogs/toast', () => ({ toastFault: vi.fn(), dropFault: vi.fn() }))
vi.mock('../price/VehiclePicker', () => ({ VehiclePicker: () => null }))

beforeAll(() => {
  QELBusEvent.build()
})

afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
})

const model = carModel({ modelGroupId: 'M' })
const electric = carModel({ modelGroupId: 'E', evStatus: true })
const color = { id: null, colorCode: 'R', colorDesc: 'Red', isWithdrawn: true }
const estimatedDeliveryMonth = entry('MAY')
const delivery = { estimatedDeliveryMonth, estimatedDeliveryDay: entry('1ST 10 DAYS') }
const complete = { ...delivery, exciseYear: entry('2027') }

interface Sale {
  readonly evStatus?: boolean
  readonly isHQ08?: boolean
}

test.each<[about: string, type: AddVehicleType, car: Partial<VehicleBean>, sale: Sale, fault: string | null]>([
  ['no car', 'QUOTATION', {}, {}, 'Please select a model'],
  ['a car that the phone does not know for a quotation', 'QUOTATION', { modelTypeCode: 'NEW' }, {}, null],
  ['the same for a booking', 'BOOKING', { modelTypeCode: 'NEW' }, {}, 'Please select a model'],
  ['a withdrawn colour', 'QUOTATION', { model, color }, {}, 'Please select another color'],
  ['an electric car for a quotation', 'QUOTATION', { model: electric }, {}, null],
  ['a booking without a month', 'BOOKING', { model }, {}, 'Please select estimated delivery month'],
  ['a booking without days', 'BOOKING', { model, estimatedDeliveryMonth }, {}, 'PLease select estimated delivery day'],
  ['a booking without a year', 'BOOKING', { model, ...delivery }, {}, 'Please select excise year'],
  ['a booking', 'BOOKING', { model, ...complete }, {}, null],
  ['an electric car', 'BOOKING', { model: electric, ...complete }, {}, 'Not allowed to book this vehicle'],
  ['an electric car in a booking for such', 'BOOKING', { model: electric, ...complete }, { evStatus: true }, null],
  ['an electric car from head office', 'BOOKING', { model: electric, ...complete }, { isHQ08: true }, null],
])('%s is taken, or the reason told why not', (_, type, car, { evStatus = false, isHQ08 }, fault) => {
  user.isHQ08 = isHQ08 === true
  const close = vi.spyOn(QELNavigator, 'popWithResult').mockReturnValue()
  const terms = { evStatus, category: null, jpjOwnerCategory: null, priceType: null, priceStructure: null }
  render(<AddVehicleFleetScreen vehicle={Object.assign(new VehicleBean(), car)} type={type} terms={terms} />)
  fireEvent.click(screen.getByRole('button', { name: 'Add to Fleet' }))
  expect(vi.mocked(toastFault).mock.calls).toEqual(fault ? [[fault]] : [])
  expect(close).toHaveBeenCalledTimes(fault ? 0 : 1)
})

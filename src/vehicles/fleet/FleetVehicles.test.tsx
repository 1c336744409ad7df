// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { observable } from 'mobx'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { putInSafety, useSafekeeping } from '../../qel/ui/putInSafety'
import { QELNavigator, type Route } from '../../qel/ui/QELNavigator'
import { ScreenContext } from '../../qel/ui/useGoingBack'
import type { Screens } from '../../screens'
import { toastFault } from '../../widgets/dialogs/toast'
import { carModel } from '../models/CarModelBean'
import { VehicleBean } from '../price/VehicleBean'
import { AddVehicleFleetScreen } from './AddVehicleFleetScreen'
import { FleetVehicles } from './FleetVehicles'

vi.mock('../../masterdata/saleLists', () => ({ getMaxNumOfCarsPerFleet: async () => 2 }))
vi.mock('../../widgets/dialogs/toast', () => ({ toastFault: vi.fn(), dropFault: vi.fn() }))
vi.mock('../price/VehiclePicker', () => ({
  VehiclePicker: ({ vehicle }: { vehicle: VehicleBean }) => (
    <button
      type="button"
      onClick={() => Object.assign(vehicle, { model: carModel({}), variant: carModel({ variant: 'Helang' }) })}
    >
      Choose
    </button>
  ),
}))

beforeAll(() => {
  QELBusEvent.build()
})
afterEach(cleanup)

const car = (variant: string) => Object.assign(new VehicleBean(), { variant: carModel({ variant }) })
const tap = (name: RegExp) => act(async () => fireEvent.click(screen.getByRole('button', { name })))

test('a fleet grows to its limit; beyond that, its cars can still be changed, on the terms of the sale', async () => {
  const vehicles = observable([car('Merak')])
  const terms = { evStatus: true, category: null, jpjOwnerCategory: null, priceType: null, priceStructure: null }
  render(<FleetVehicles vehicles={vehicles} type="BOOKING" terms={terms} />)
  QELNavigator.push('Login')

  await tap(/^Add Vehicle/)
  expect(QELNavigator.top()?.props).toEqual({ type: 'BOOKING', terms, onKeep: expect.any(Function) })
  await act(async () => QELNavigator.popWithResult(car('Helang')))
  await tap(/^Add Vehicle/)
  expect(toastFault).toHaveBeenCalledExactlyOnceWith('The maximum number of cars allowed per fleet booking is 2.')

  await tap(/^Merak/)
  expect(QELNavigator.top()?.props).toEqual({
    vehicle: vehicles[0],
    type: 'BOOKING',
    terms,
    onKeep: expect.any(Function),
  })
  await act(async () => QELNavigator.popWithResult(car('Tiung')))
  expect(vehicles.map(({ variant }) => variant?.variant)).toEqual(['Tiung', 'Helang'])
})

test.each([
  ['new', /^Add Vehicle/, ['Merak', 'Helang']],
  ['changed', /^Merak/, ['Helang']],
])('a %s car is kept while it is still being entered, and stays only when it is added', async (_, name, all) => {
  for (const isAdded of [false, true]) {
    const vehicles = observable([car('Merak')])
    const names = () => vehicles.map(({ variant }) => variant?.variant)
    const keep = vi.fn(async () => names())
    const Booking = () => {
      useSafekeeping(keep)
      return <FleetVehicles vehicles={vehicles} type="BOOKING" />
    }
    render(<Booking />)
    QELNavigator.push('Login')
    await tap(name)
    const form = QELNavigator.top() as Route
    render(
      <ScreenContext value={form}>
        <AddVehicleFleetScreen {...(form.props as Screens['AddVehicleFleet'])} />
      </ScreenContext>,
    )
    await tap(/^Choose/)
    for (const _ of [1, 2]) await act(putInSafety)
    expect(await keep.mock.results[0]?.value).toEqual(all)
    await act(async () => QELNavigator.popWithResult(isAdded ? vehicles.at(-1) : null))
    expect(names()).toEqual(isAdded ? all : ['Merak'])
    expect(await keep.mock.results.at(-1)?.value).toEqual(names())
    cleanup()
  }
})

test('a car that is only looked at is no interest yet', async () => {
  const vehicles = observable([car('Merak')])
  render(<FleetVehicles vehicles={vehicles} type="CONTACT_INTEREST" />)
  QELNavigator.push('Login')
  await tap(/^Merak/)
  render(<AddVehicleFleetScreen {...(QELNavigator.top()?.props as Screens['AddVehicleFleet'])} />)
  await tap(/^Choose/)
  await act(putInSafety)
  expect(vehicles.map(({ variant }) => variant?.variant)).toEqual(['Merak'])
})

test('a car that is not sold any more has no price, whatever was paid for it', async () => {
  const [sold, gone] = [car('Merak'), new VehicleBean()]
  for (const { vehiclePricing } of [sold, gone]) vehiclePricing.bookingFeeCash = '1000.00'
  sold.vehiclePricing.sellingPrice = '40000.00'
  Object.assign(sold.variant ?? {}, { modelTypeCode: 'M' })
  render(<FleetVehicles vehicles={observable([sold, gone])} type="BOOKING" />)
  expect(screen.getAllByText(/^RM/).map(({ textContent }) => textContent)).toEqual(['RM 39,000.00'])
})

test('a car that a finger is on does not jump to a second one', () => {
  render(<FleetVehicles vehicles={observable([car('Merak')])} type="BOOKING" />)
  const card = screen.getByRole('listitem').firstElementChild as HTMLElement
  card.setPointerCapture = () => {}
  fireEvent.pointerDown(card, { isPrimary: true, clientX: 50 })
  fireEvent.pointerMove(card, { isPrimary: false, clientX: 300 })
  expect(card.style.transform).toBe('')
  fireEvent.pointerUp(card, { isPrimary: false, clientX: 300 })
  fireEvent.pointerMove(card, { isPrimary: true, clientX: 70 })
  expect(card.style.transform, 'nor is it let go with that one').toBe('translateX(20px)')
})

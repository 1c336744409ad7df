// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { observable } from 'mobx'
import { expect, test, vi } from 'vitest'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { toastFault } from '../../widgets/dialogs/ViewBloc'
import { carModel } from '../models/CarModelBean'
import { VehicleBean } from '../price/VehicleBean'
import { FleetVehicles } from './FleetVehicles'

vi.mock('../../masterdata/saleLists', () => ({ getMaxNumOfCarsPerFleet: async () => 2 }))
vi.mock('../../widgets/dialogs/ViewBloc', () => ({ toastFault: vi.fn(), dropFault: vi.fn() }))

const car = (variant: string) => Object.assign(new VehicleBean(), { variant: carModel({ variant }) })
const tap = (name: RegExp) => act(async () => fireEvent.click(screen.getByRole('button', { name })))

test('a fleet grows to its limit; beyond that, its cars can still be changed, on the terms of the sale', async () => {
  const vehicles = observable([car('Merak')])
  const terms = { evStatus: true, category: null, jpjOwnerCategory: null, priceType: null, priceStructure: null }
  render(<FleetVehicles vehicles={vehicles} type="BOOKING" terms={terms} />)
  QELNavigator.push('Login')

  await tap(/^Add Vehicle/)
  expect(QELNavigator.top()?.props).toEqual({ type: 'BOOKING', terms })
  await act(async () => QELNavigator.popWithResult(car('Helang')))
  await tap(/^Add Vehicle/)
  expect(toastFault).toHaveBeenCalledExactlyOnceWith('The maximum number of cars allowed per fleet booking is 2.')

  await tap(/^Merak/)
  expect(QELNavigator.top()?.props).toEqual({ vehicle: vehicles[0], type: 'BOOKING', terms })
  await act(async () => QELNavigator.popWithResult(car('Tiung')))
  expect(vehicles.map(({ variant }) => variant?.variant)).toEqual(['Tiung', 'Helang'])
})

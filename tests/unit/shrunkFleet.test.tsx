// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeAll, expect, test } from 'vitest'
import { BookingBean } from '../../src/bookings/BookingBean'
import { PriceModelCard } from '../../src/bookings/summary/PriceModelCard'
import { memoryPreferences } from '../../src/device/memoryPreferences'
import { QELBusEvent } from '../../src/qel/core/QELBusEvent'
import { QELSharedPref } from '../../src/qel/core/QELSharedPref'
import { QuotationViewDetailsContent } from '../../src/quotations/details/QuotationViewDetailsContent'
import { QuotationBean } from '../../src/quotations/QuotationBean'
import { carModel } from '../../src/vehicles/models/CarModelBean'
import { VehicleBean } from '../../src/vehicles/price/VehicleBean'

beforeAll(async () => {
  QELBusEvent.build()
  await QELSharedPref.build({}, memoryPreferences())
})
afterEach(cleanup)

const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })))

const cars = ['Merak', 'Helang', 'Tiung'].map((variant, position) => {
  const car = Object.assign(new VehicleBean(), { variant: carModel({ variant }) })
  car.vehiclePricing.sellingPrice = `${position + 1}000.00`
  return car
})

test.each([
  [
    'booking',
    (fleetVehicles: VehicleBean[]) => (
      <PriceModelCard booking={new BookingBean({ bookingType: 'FLEET', fleetVehicles, isDigitalSign: true })} />
    ),
  ],
  [
    'quotation',
    (fleetVehicles: VehicleBean[]) => (
      <QuotationViewDetailsContent
        quotation={Object.assign(new QuotationBean(), { quotationType: 'FLEET', fleetVehicles })}
      />
    ),
  ],
])('who looks at the last car of a %s’s fleet when it is taken out sees the one before', async (_, show) => {
  const { rerender } = render(show(cars))
  for (const _ of [1, 2]) await press('Next Vehicle')
  expect(screen.getByText('Tiung')).toBeDefined()
  rerender(show(cars.slice(0, 2)))
  expect(screen.getByText('Helang')).toBeDefined()
  expect(screen.getByLabelText('Selling Price').textContent).toBe('2,000.00')
  await press('Previous Vehicle')
  expect(screen.getByText('Merak')).toBeDefined()
})

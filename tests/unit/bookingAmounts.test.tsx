// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { BookingBean } from '../../src/bookings/BookingBean'
import { VehicleDetailsStep } from '../../src/bookings/form/VehicleDetailsStep'
import { toNormalBookingRequest } from '../../src/bookings/record/bookingRequests'
import { readBooking } from '../../src/bookings/record/readBooking'
import { PriceModelCard } from '../../src/bookings/summary/PriceModelCard'
import { SyncServiceDB } from '../../src/db/SyncServiceDB'
import { getBookingCategories, getPriceStructure, getPriceType } from '../../src/masterdata/saleLists'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { getCatalogueList } from '../../src/vehicles/models/CarModelBloc'
import { chooseModel } from '../../src/vehicles/price/fillPrice'
import { ADVISER } from '../users'
import { openSession, startAppOverServer } from './appOverServer'
import { begin } from './begin'

startAppOverServer()
beforeEach(async () => {
  await openSession(ADVISER)
})
afterEach(cleanup)

/** Awkward ones: thirds of a cent, and more than the price has without them. */
const TYPED = {
  'Standard Accessories': '1234.56',
  Discount: '2000.01',
  'Road Tax': '90.05',
  'Insurance Premium': '3333.33',
  'Sum Insured': '98765.43',
  Cash: '500.50',
  'Rounding Adjustment': '0.04',
}

/** The amounts that the summary shows, by their labels. */
function summaryOf(booking: BookingBean): Record<string, string | null> {
  const { container, unmount } = render(<PriceModelCard booking={booking} />)
  const amounts = [...container.querySelectorAll('output')].map((each) => [each.ariaLabel, each.textContent])
  unmount()
  return Object.fromEntries(amounts)
}

test.each([
  ['PRIVATE', null],
  ['GOVERNMENT', 'Government'],
  ['COMPANY', 'Tourism'], // is taxed
])('what a %s buyer pays is the same on every page, at a price for %s', async (buyer, structure) => {
  const { booking } = await begin('NORMAL')
  booking.category = getBookingCategories().find(({ payload }) => payload === buyer) ?? null
  booking.priceType = getPriceType()[structure ? 1 : 0] ?? null
  booking.priceStructure = (await getPriceStructure(true)).find(({ title }) => title === structure) ?? null
  const model = (await getCatalogueList(booking)).find(({ evStatus }) => !evStatus)
  if (!model) throw new Error('No car')

  const { container } = render(<VehicleDetailsStep booking={booking} />)
  act(() => chooseModel(booking.vehicle, model))
  await vi.waitFor(() => expect(booking.vehicle.color).not.toBeNull())
  for (const [label, value] of Object.entries(TYPED)) {
    const input = screen.getByRole('textbox', { name: label })
    fireEvent.change(input, { target: { value } })
    fireEvent.blur(input)
  }
  fireEvent.change(screen.getByRole('combobox', { name: 'NCD' }), { target: { value: '3' } })
  fireEvent.click(screen.getByRole('button', { name: 'Subtract' }))
  const amountOf = (label: string) => {
    const shown = within(container).getByLabelText<HTMLInputElement | HTMLOutputElement>(label, {
      selector: 'input, output',
    })
    return shown.value
  }
  const summary = summaryOf(booking)
  const rounding = summary['Rounding Adjustment']
  expect(rounding).toBe('-0.04')
  const shared = Object.keys(summary).filter((label) => !['Rounding Adjustment', 'Pre-Booking Paid'].includes(label))
  expect(shared.length).toBeGreaterThan(18)
  for (const label of shared) expect(summary[label], label).toBe(amountOf(label))

  expect(Number(booking.vehicle.vehiclePricing.gstTaxCode) > 0).toBe(structure === 'Tourism')

  const request = await toNormalBookingRequest(booking)
  expect(await SyncBloc.syncNormalBooking({ newBookings: [request] })).toMatchObject({ success: true })
  const [row] = (await SyncServiceDB.getBookingById(booking.bookingId, false)) ?? []
  expect(row && summaryOf(await readBooking(row))).toEqual(summary)
})

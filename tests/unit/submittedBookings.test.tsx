// @vitest-environment jsdom
import { cleanup, render } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { getSubmittedBookingDetails } from '../../src/bookings/begin/getSubmittedBookingDetails'
import { describeSteps } from '../../src/bookings/form/steps'
import { BookingStatusCard } from '../../src/bookings/submitted/BookingStatusCard'
import { SummaryCards } from '../../src/bookings/summary/SummaryCards'
import { SyncServiceDB } from '../../src/db/SyncServiceDB'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { PriceSheet } from '../../src/vehicles/price/PriceSheet'
import type { VehicleBean } from '../../src/vehicles/price/VehicleBean'
import { MANAGER } from '../users'
import { openSession, startAppOverServer } from './appOverServer'

// Hundreds of pictures would be read, and none looked at.
vi.mock('../../src/bookings/papers/openPaper', () => ({ openPaper: async () => ({ success: false }) }))

startAppOverServer()
afterEach(cleanup)

const CAR = ['Selling Price', 'Standard Accessories', 'Optional Accessories', 'Inspection Fee', 'Number Plate']
const ITS_FEES = ['Metallic Paint', 'Admin Handling Charges', 'Miscellaneous']
const CHARGES = ['Road Tax', 'Registration Fee', 'HP Ownership Claim', 'Interchange Fee', 'Insurance Premium']
const PAID = ['Cash', 'e-Payment']

/** What a price shows, in cents by its labels. */
function amountsOf(vehicle: VehicleBean) {
  const { container, unmount } = render(<PriceSheet vehicle={vehicle} type="BOOKING" />)
  const shown = [...container.querySelectorAll('output')].map((each) => [each.ariaLabel, each.textContent] as const)
  unmount()
  const cents = new Map(shown.map(([label, text]) => [label, Math.round(Number(text?.replaceAll(',', '')) * 100)]))
  return (...labels: string[]) => labels.reduce((total, label) => total + (cents.get(label) ?? 0), 0)
}

test('every booking that was sent reads well, and its amounts add up', async () => {
  await openSession(MANAGER)
  await SyncBloc.syncNormalBooking()
  const sent = new Map((await SyncServiceDB.getBookingList())?.map((row) => [row.fleetId || row.bookingId, row]))
  expect(sent.size).toBeGreaterThan(20)
  for (const [id, { fleetId }] of sent) {
    const booking = await getSubmittedBookingDetails(id ?? '', Boolean(fleetId))
    if (!booking) throw new Error(`${id} does not open`)
    const { container, unmount } = render(
      <>
        <BookingStatusCard booking={booking} typed={{ reason: null }} />
        <SummaryCards booking={booking} steps={describeSteps(booking)} />
      </>,
    )
    expect(container.textContent, `${id}`).not.toMatch(/null|undefined|NaN|Invalid|\[object/)
    unmount()
    for (const vehicle of booking.vehicles) {
      const sum = amountsOf(vehicle)
      expect(sum(...CAR, ...ITS_FEES) - sum('Discount'), `${id}`).toBe(sum('Total Amount'))
      const tax = Math.round(sum('Total Amount') * (Number(vehicle.vehiclePricing.gstTaxCode) / 100))
      const total = sum('Total Amount', ...CHARGES, 'Insurance Stamp') + tax - sum(...PAID)
      expect(total, `${id}`).toBe(sum('Total Sales Price'))
      expect(sum('Total Sales Price', 'Rounding Adjustment')).toBe(sum('Net Invoice Value'))
    }
  }
})

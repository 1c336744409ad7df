// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import type { NormalBookingRequest } from '../../src/api/NormalBookingRequest'
import type { ModelType } from '../../src/api/vehicles'
import { getSubmittedBookingDetails } from '../../src/bookings/begin/getSubmittedBookingDetails'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { VehicleLine } from '../../src/vehicles/fleet/VehicleLine'
import { VehicleBean } from '../../src/vehicles/price/VehicleBean'
import { MANAGER } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'

startAppOverServer()
afterEach(cleanup)

/** Opens a booking on a device that has never heard of its variant. */
async function openBooking() {
  const variants = await server.data<ModelType>('modelTypes')
  const bookings = await server.data<NormalBookingRequest>('bookings')
  const isWaiting = ({ bookingStatus, fleetId }: NormalBookingRequest) => bookingStatus === 'TULM_WAIT' && !fleetId
  const row = bookings.find((booking) => isWaiting(booking) && booking.salesManagerId === MANAGER)
  const variant = variants.find(({ modelTypeCode }) => modelTypeCode === row?.modelTypeCode)
  const others = variants.filter((each) => each !== variant)
  await server.setData('modelTypes', others)
  await openSession(MANAGER)
  await SyncBloc.syncNormalBooking()
  await server.clearRequests()
  const open = () => getSubmittedBookingDetails(row?.bookingId ?? '', false)
  const booking = await open()
  if (!row || !variant || !booking) throw new Error('There is no such booking')
  return { row, variant, variants, booking, open }
}

const asked = async () => (await server.requests()).filter(({ path }) => path === 'syncMasterData').length
const texts = () => [...(screen.getByRole('strong').parentElement?.children ?? [])].map((each) => each.textContent)

test('a car that is new since the app was started has its stored texts, then its names', async () => {
  const { row, variant, variants, booking, open } = await openBooking()
  await server.setData('modelTypes', variants)
  await server.answers({ path: 'syncMasterData', delay: 100 })
  render(<VehicleLine vehicle={booking.vehicle} />)
  expect(texts()).toEqual([row.modelGroup, row.modelTypeCode, row.exteriorColor])
  await screen.findByText(variant.modelTypeDesc ?? '')
  expect(texts()[2]).not.toBe(row.exteriorColor)
  expect(await asked()).toBe(1)
  // Whoever decides on it is not told that it has changed.
  expect((await open())?.knownStates).toEqual(booking.knownStates)
})

test('a car that the server does not tell of any more keeps its stored texts, and is asked for once', async () => {
  const { row, booking } = await openBooking()
  await server.answers({ path: 'syncMasterData', body: { success: true, data: {} }, times: 9 })
  for (const _ of ['once', 'again']) {
    render(<VehicleLine vehicle={booking.vehicle} />)
    await vi.waitFor(async () => expect(await asked()).toBe(1))
    expect(texts()).toEqual([row.modelGroup, row.modelTypeCode, row.exteriorColor])
    cleanup()
  }
  render(<VehicleLine vehicle={new VehicleBean()} />)
  expect(texts()).toEqual(['-', '-', ''])
  expect(await asked()).toBe(1)
})

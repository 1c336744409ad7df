// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { runInAction } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { BookingBean } from '../../src/bookings/BookingBean'
import { sign } from '../../src/bookings/customerSignature'
import { saveBookingToDraft } from '../../src/bookings/drafts/drafts'
import { showSignatureDialog } from '../../src/bookings/papers/showSignatureDialog'
import { Agreement } from '../../src/bookings/summary/Agreement'
import { AppImageEnt } from '../../src/model/AppImageBean'
import { BookingFlowStep } from '../../src/model/BookingFlowStep'
import { useSafekeeping } from '../../src/qel/ui/putInSafety'
import { dialogStack } from '../../src/qel/ui/QELDialog'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { getVariantListByGroup } from '../../src/vehicles/models/CarModelBloc'
import type { VehicleBean } from '../../src/vehicles/price/VehicleBean'
import { ADVISER } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'
import { begin } from './begin'
import { makeBooking } from './makeBooking'

startAppOverServer()
beforeEach(async () => {
  await openSession(ADVISER)
  URL.createObjectURL = () => 'blob:signature'
  URL.revokeObjectURL = () => undefined
})
afterEach(cleanup)

const { SUMMARY_DETAILS } = BookingFlowStep
const signature = AppImageEnt.newInstance({ base64: btoa('signed') })
vi.mock('../../src/bookings/papers/showSignatureDialog', () => ({ showSignatureDialog: vi.fn(async () => signature) }))

/** Shows the booking to be signed, and says whether the signature and the tick above it are still there. */
async function isAgreed(booking: BookingBean): Promise<boolean> {
  Object.assign(booking, { termsAccepted: true })
  await act(async () => render(<Agreement booking={booking} isSent={false} />))
  const isSigned = screen.queryByRole('button', { name: 'Sign' }) === null // else it says that there is a signature
  expect(booking.termsAccepted).toBe(isSigned)
  cleanup()
  return isSigned
}

/** A booking as it was just signed. Odd turns make a fleet. */
async function signed(turn: number): Promise<BookingBean> {
  const booking = Object.assign(await makeBooking(turn), { isDigitalSign: false })
  sign(booking, signature)
  return booking
}

const NORMAL = 2
const FLEET = 3 // of several cars

const raise = ({ vehiclePricing }: VehicleBean) => Object.assign(vehiclePricing, { roadTax: '5000.00' })

test.each<[what: string, counts: boolean, change: (car: VehicleBean) => unknown]>([
  ['a higher price', false, raise],
  ['another colour', false, (car) => Object.assign(car, { color: { id: '0', colorCode: 'X', colorDesc: 'Other' } })],
  ['another variant', false, (car) => Object.assign(car, { variant: { ...car.variant, modelTypeCode: 'OTHER' } })],
  ['another delivery', true, (car) => Object.assign(car, { estimatedDeliveryMonth: null })],
  [
    'the price changed and changed back',
    true,
    (car) => {
      const { roadTax } = car.vehiclePricing
      raise(car)
      car.vehiclePricing.roadTax = roadTax
    },
  ],
])('with %s, a signature counts: %s', async (_, counts, change) => {
  for (const turn of [NORMAL, FLEET]) {
    const booking = await signed(turn)
    runInAction(() => change(booking.vehicles.at(-1) as VehicleBean))
    expect(await isAgreed(booking)).toBe(counts)
  }
})

test('a new signature is asked for until it is there', async () => {
  const booking = await signed(NORMAL)
  runInAction(() => raise(booking.vehicle))
  await act(async () => render(<Agreement booking={booking} isSent={false} />))
  const isAskedFor = () => dialogStack.dialogs.some(({ closing }) => !closing)
  expect(isAskedFor()).toBe(true)
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Sign' })))
  expect(isAskedFor()).toBe(false)
})

test('a signature is for all cars of a fleet, in any order', async () => {
  const booking = await signed(FLEET)
  expect(booking.fleetVehicles.length).toBeGreaterThan(1)
  runInAction(() => booking.fleetVehicles.reverse())
  expect(await isAgreed(booking)).toBe(true)
  runInAction(() => booking.fleetVehicles.pop())
  expect(await isAgreed(booking)).toBe(false)
})

test('a draft knows what was signed for, whatever cars cost by now', async () => {
  const rows = await server.data<Record<string, unknown>>('prices')
  const open = async ({ bookingId, bookingType }: BookingBean) =>
    (await begin(bookingType, { draftId: bookingId })).booking
  const bookings = await Promise.all(Array.from({ length: 24 }, (_, turn) => signed(turn)))
  const uncoloured = bookings[NORMAL] as BookingBean
  runInAction(() => Object.assign(uncoloured.vehicle, { color: null }))
  sign(uncoloured, signature)
  for (const booking of bookings) await saveBookingToDraft(booking, SUMMARY_DETAILS)
  await server.setData(
    'prices',
    rows.map((row) => ({ ...row, sellingPrice: '1.00', modifiedDate: '2099-01-01 00:00:00' })),
  )
  await SyncBloc.syncAllMasterData()
  expect((await getVariantListByGroup(bookings[0]?.vehicle.model?.modelGroupId))[0]).toMatchObject({
    payload: { sellingPrice: '1.00' },
  })
  for (const booking of bookings) {
    expect(await isAgreed(await open(booking))).toBe(true)
    if (!booking.vehicles.length) continue
    runInAction(() => raise(booking.vehicles[0] as VehicleBean))
    await saveBookingToDraft(booking, SUMMARY_DETAILS)
    expect(await isAgreed(await open(booking))).toBe(false)
  }
})

test('a draft from before that was kept was signed for the cars that it holds', async () => {
  const booking = await signed(NORMAL)
  await saveBookingToDraft(Object.assign(booking, { signedFor: null }), SUMMARY_DETAILS)
  const { booking: opened } = await begin('NORMAL', { draftId: booking.bookingId })
  expect(await isAgreed(opened)).toBe(true)
  runInAction(() => raise(opened.vehicle))
  expect(await isAgreed(opened)).toBe(false)
})

test('a customer who signs while the price changes has not signed for the new one', async () => {
  const booking = await makeBooking(NORMAL)
  runInAction(() => Object.assign(booking, { signature: null, isDigitalSign: false }))
  vi.mocked(showSignatureDialog).mockImplementationOnce(async () => {
    runInAction(() => raise(booking.vehicle))
    return signature
  })
  await act(async () => render(<Agreement booking={booking} isSent={false} />))
  for (const isSigned of [false, true]) {
    await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Sign' })))
    expect(booking.signature !== null).toBe(isSigned)
  }
})

test('nobody signs for a colour that is known to be withdrawn', async () => {
  const booking = await makeBooking(NORMAL)
  runInAction(() => Object.assign(booking, { signature: null, isDigitalSign: false }))
  await act(async () => render(<Agreement booking={booking} isSent={false} />))
  for (const isWithdrawn of [true, false]) {
    const { vehicle } = booking
    runInAction(() => Object.assign(vehicle, { color: { id: '0', colorCode: 'X', colorDesc: 'Other', isWithdrawn } }))
    await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Sign' })))
    expect(booking.signature === null).toBe(isWithdrawn)
  }
})

test('a signature is kept as soon as it is given', async () => {
  const booking = await makeBooking(NORMAL)
  runInAction(() => Object.assign(booking, { signature: null, isDigitalSign: false }))
  const kept: unknown[] = []
  const Form = () => {
    useSafekeeping(async () => kept.push(booking.signature))
    return <Agreement booking={booking} isSent={false} />
  }
  await act(async () => render(<Form />))
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Sign' })))
  expect(kept).toEqual([signature])
})

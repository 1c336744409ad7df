// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import type { Booking } from '../../server/data/bookings'
import { NormalBookingRequestEnt } from '../../src/api/NormalBookingRequest'
import { getSubmittedBookingDetails } from '../../src/bookings/begin/getSubmittedBookingDetails'
import { toFleetBookingRequest, toNormalBookingRequest } from '../../src/bookings/record/bookingRequests'
import { stateOnceSent } from '../../src/bookings/record/bookingState'
import { entry } from '../../src/model/entry'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { ADVISER } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'
import { makeBooking } from './makeBooking'

startAppOverServer()

/** Sends the booking of a turn, as complete as the form demands. */
async function send(turn: number) {
  const booking = await makeBooking(turn)
  booking.country ??= entry('Malaysia')
  booking.compCountry ??= entry('Malaysia')
  booking.firstName ||= 'SITI'
  const [state, id] = [await stateOnceSent(booking), (booking.isFleet && booking.fleetId) || booking.bookingId]
  if (booking.isFleet) await SyncBloc.syncFleetBooking({ newBookings: [await toFleetBookingRequest(booking)] })
  else await SyncBloc.syncNormalBooking({ newBookings: [await toNormalBookingRequest(booking)] })
  return { state, id, read: async () => (await getSubmittedBookingDetails(id, booking.isFleet))?.knownStates?.[0] }
}

test('what the server gives back of a booking is known as what was sent', async () => {
  await openSession(ADVISER)
  for (let turn = 0; turn < 24; turn++) {
    const { state, read } = await send(turn)
    expect(await read(), `turn ${turn}`).toBe(state)
  }
})

test('a server may write names in capitals', async () => {
  await openSession(ADVISER)
  const booking = await makeBooking(0)
  const state = await stateOnceSent(Object.assign(booking, { firstName: 'Siti' }))
  expect(await stateOnceSent(Object.assign(booking, { firstName: 'SITI' }))).toBe(state)
})

test('a version of the app that sends one more field knows every booking in which that is empty', async () => {
  await openSession(ADVISER)
  const newInstance = NormalBookingRequestEnt.newInstance.bind(NormalBookingRequestEnt)
  const sending = vi.spyOn(NormalBookingRequestEnt, 'newInstance')
  for (const turn of [0, 1]) {
    const booking = await makeBooking(turn)
    const stateWith = (more: object) => {
      sending.mockImplementation((values) => ({ ...newInstance(values), ...more }))
      return stateOnceSent(booking)
    }
    const state = await stateWith({})
    for (const empty of [null, '', '0.00', '0', 'NO', false, [], {}, { parts: [{ amount: '0.00', colour: null }] }]) {
      expect(await stateWith({ added: empty }), JSON.stringify(empty)).toBe(state)
    }
    for (const filled of ['0.50', 'None', true, { parts: [{ amount: '0.50', colour: null }] }]) {
      expect(await stateWith({ added: filled }), JSON.stringify(filled)).not.toBe(state)
    }
  }
  sending.mockRestore()
})

const LATER = '2031-01-01 00:00:00'

test.each<[turn: number, changes: Partial<Booking>, isChange: boolean]>(
  [0, 1].flatMap((turn) => [
    [turn, { modifiedDate: LATER, bookingDate: LATER, isBookingFormSent: '1' }, false],
    [turn, { email: 'new@mail.example' }, true],
    [turn, { address: '' }, true], // was filled in
    [turn, { address3: 'Lot 7' }, true], // was empty
    [turn, { bookingStatus: 'TULM_SM_REJECTED' }, true],
  ]),
)('the booking of turn %i with %j is another one: %s', async (turn, changes, isChange) => {
  await openSession(ADVISER)
  const { state, id, read } = await send(turn)
  const rows = await server.data<Booking>('bookings')
  const change = (row: Booking) => ([row.bookingId, row.fleetId].includes(id) ? { ...row, ...changes } : row)
  await server.setData('bookings', rows.map(change))
  await SyncBloc.syncNormalBooking({ clear: true })
  expect((await read()) === state).toBe(!isChange)
})

// @vitest-environment jsdom
import { expect, test } from 'vitest'
import type { BookingBean } from '../../src/bookings/BookingBean'
import { getDraftBookingDetails, removeDraft, saveBookingToDraft } from '../../src/bookings/drafts/drafts'
import { BookingFlowStep } from '../../src/model/BookingFlowStep'
import { ADVISER } from '../users'
import { openSession, startAppOverServer } from './appOverServer'
import { begin } from './begin'
import { makeBooking } from './makeBooking'

startAppOverServer()

const { BOOKING_DETAILS, VEHICLE_DETAILS, SUMMARY_DETAILS } = BookingFlowStep
const ENTERED = { email: 'siti@mail.example', signature: { base64: btoa('signed'), filename: null } }
const draftOf = ({ bookingId }: BookingBean) => getDraftBookingDetails(bookingId)

test.each(['NORMAL', 'FLEET'] as const)('a new %s booking is kept once something was entered', async (type) => {
  await openSession(ADVISER)
  const { booking, keeper } = await begin(type)
  await keeper.keep(VEHICLE_DETAILS)
  expect(await draftOf(booking)).toBeNull()
  Object.assign(booking, ENTERED)
  await keeper.keep(VEHICLE_DETAILS)
  expect(await draftOf(booking)).toMatchObject({ ...ENTERED, previousBookingStep: VEHICLE_DETAILS })

  await removeDraft(booking) // it was sent
  await keeper.keep(VEHICLE_DETAILS)
  expect(await draftOf(booking)).toBeNull()

  booking.email = null
  await Promise.all([keeper.keep(VEHICLE_DETAILS), keeper.discard()])
  await keeper.keep(VEHICLE_DETAILS)
  expect(await draftOf(booking)).toBeNull()
})

test('opening a draft enters nothing, and giving up what was entered leaves the draft as it was', async () => {
  await openSession(ADVISER)
  for (let turn = 0; turn < 24; turn++) {
    const { bookingId: draftId, bookingType, email } = await saved(await makeBooking(turn))
    const { booking, keeper } = await begin(bookingType, { draftId })
    await keeper.keep(BOOKING_DETAILS)
    expect(await draftOf(booking), `turn ${turn}`).toMatchObject({ previousBookingStep: SUMMARY_DETAILS })
    Object.assign(booking, ENTERED)
    await keeper.keep(BOOKING_DETAILS)
    expect(await draftOf(booking)).toMatchObject(ENTERED)
    await keeper.discard()
    expect(await draftOf(booking)).toMatchObject({ email, previousBookingStep: SUMMARY_DETAILS })
  }
})

async function saved(booking: BookingBean) {
  await saveBookingToDraft(booking, SUMMARY_DETAILS)
  return booking
}

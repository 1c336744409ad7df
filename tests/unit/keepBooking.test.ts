// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import type { BookingBean } from '../../src/bookings/BookingBean'
import { getDraftBookingDetails, removeDraft, saveBookingToDraft } from '../../src/bookings/drafts/drafts'
import { toFleetBookingRequest, toNormalBookingRequest } from '../../src/bookings/record/bookingRequests'
import { database } from '../../src/db/AppDatabase'
import { SyncServiceDB } from '../../src/db/SyncServiceDB'
import { ColorDBEnt } from '../../src/db/vehicles'
import { BookingFlowStep } from '../../src/model/BookingFlowStep'
import { wait } from '../../src/qel/core/QELCodeUtil'
import { equals } from '../../src/qel/database/QELDBQuery'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { getCatalogueList, getColorsListByModelType } from '../../src/vehicles/models/CarModelBloc'
import { VehicleBean } from '../../src/vehicles/price/VehicleBean'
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
  booking.email = 'late@mail.example'
  await keeper.keep(VEHICLE_DETAILS)
  expect(await draftOf(booking)).toBeNull()
})

test('a fleet’s car that was kept before its colours had come has one that is offered when the draft is opened', async () => {
  await openSession(ADVISER)
  const { booking, keeper } = await begin('FLEET')
  const [model] = await getCatalogueList()
  booking.fleetVehicles = [Object.assign(new VehicleBean(), { model, variant: model })]
  Object.assign(booking, ENTERED, { signedFor: 'another car' })
  await keeper.keep(VEHICLE_DETAILS)
  const [first, second] = await getColorsListByModelType(model?.modelTypeCode)
  await database().transaction((rows) => rows.updatePartial(ColorDBEnt, { status: '0' }, equals('id', first?.value)))
  const { fleetVehicles } = (await begin('FLEET', { draftId: booking.bookingId })).booking
  expect(fleetVehicles).toMatchObject([{ color: { id: second?.value } }])
})

test('a draft that went with a damaged database comes back from its open form', async () => {
  await openSession(ADVISER)
  const { booking, keeper } = await begin('NORMAL')
  Object.assign(booking, ENTERED)
  await keeper.keep(VEHICLE_DETAILS)
  await SyncServiceDB.deleteDraftBookingById(booking.bookingId)
  await keeper.keep(VEHICLE_DETAILS)
  expect(await draftOf(booking)).toMatchObject(ENTERED)
})

test.each(['discard', 'remove'] as const)(
  'a draft that is on its way when the user chooses to %s stays away',
  async (end) => {
    await openSession(ADVISER)
    const { booking, keeper } = await begin('NORMAL')
    Object.assign(booking, ENTERED)
    await Promise.all([keeper.keep(VEHICLE_DETAILS), keeper[end]()])
    booking.email = 'late@mail.example'
    await keeper.keep(VEHICLE_DETAILS)
    expect(await draftOf(booking)).toBeNull()
  },
)

test('of two writings the later one holds, however long the first takes, and only one carries the pictures', async () => {
  await openSession(ADVISER)
  const { booking, keeper } = await begin('NORMAL')
  const { syncDraftBookings } = SyncServiceDB
  vi.spyOn(SyncServiceDB, 'syncDraftBookings').mockImplementationOnce(async (drafts) => {
    await wait(100)
    return syncDraftBookings(drafts)
  })
  const update = vi.spyOn(SyncServiceDB, 'updateDraftBooking')
  Object.assign(booking, ENTERED)
  const first = keeper.keep(VEHICLE_DETAILS)
  await wait(20)
  booking.email = 'later@mail.example'
  await Promise.all([first, keeper.keep(SUMMARY_DETAILS)])
  const kept = { ...ENTERED, email: 'later@mail.example', previousBookingStep: SUMMARY_DETAILS }
  expect(await draftOf(booking)).toMatchObject(kept)
  expect(update.mock.calls).toEqual([
    [booking.bookingId, expect.not.objectContaining({ signature: ENTERED.signature })],
  ])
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
    await keeper.remove()
    expect(await draftOf(booking)).toBeNull()
  }
})

async function saved(booking: BookingBean) {
  await saveBookingToDraft(booking, SUMMARY_DETAILS)
  return booking
}

test.each(['NORMAL', 'FLEET'] as const)('a rejected %s booking goes on with the corrections of it', async (type) => {
  await openSession(ADVISER)
  const { booking } = await begin(type)
  const { bookingId, vehicle } = booking
  const id = type === 'FLEET' ? { fleetId: bookingId } : { bookingId }
  if (type === 'FLEET') {
    booking.fleetVehicles = [vehicle]
    await SyncBloc.syncFleetBooking({ newBookings: [await toFleetBookingRequest(booking)] })
  } else await SyncBloc.syncNormalBooking({ newBookings: [await toNormalBookingRequest(booking)] })

  const first = await begin(type, id)
  Object.assign(first.booking, ENTERED)
  await first.keeper.keep(SUMMARY_DETAILS)
  const second = await begin(type, id)
  expect(second).toMatchObject({ isEdit: true, booking: { ...ENTERED, previousBookingStep: SUMMARY_DETAILS } })
  await removeDraft(second.booking)
  expect(await begin(type, id)).toMatchObject({ isEdit: true, booking: { email: null } })
})

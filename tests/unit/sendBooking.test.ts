// @vitest-environment jsdom
import { render } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { AnswerRule } from '../../server/AnswerRules'
import type { BookingPicture } from '../../server/data/bookingPictures'
import type { Booking } from '../../server/data/bookings'
import { BookingService } from '../../src/api/BookingService'
import { SyncService } from '../../src/api/SyncService'
import type { BookingBean } from '../../src/bookings/BookingBean'
import { beginBooking } from '../../src/bookings/begin/beginBooking'
import { getSubmittedBookingDetails } from '../../src/bookings/begin/getSubmittedBookingDetails'
import { getDraftBookingDetails, saveBookingToDraft } from '../../src/bookings/drafts/drafts'
import { getDraftBookings } from '../../src/bookings/lists/bookingLists'
import { processAndSubmitBooking } from '../../src/bookings/submission/processAndSubmitBooking'
import { SyncServiceDB } from '../../src/db/SyncServiceDB'
import { base64ToBytes, bytesToBase64 } from '../../src/device/base64'
import type { AppImageBean } from '../../src/model/AppImageBean'
import { type BookingCategory, categoryFromString } from '../../src/model/BookingCategory'
import { BookingFlowStep } from '../../src/model/BookingFlowStep'
import { BookingStatus } from '../../src/model/BookingStatus'
import type { BookingType } from '../../src/model/BookingType'
import { failed, succeeded } from '../../src/qel/core/DataResult'
import { QELBusEvent, type QELBusEventData } from '../../src/qel/core/QELBusEvent'
import { compressImageInBytes } from '../../src/qel/media/QELMediaUtil'
import { dialogStack } from '../../src/qel/ui/QELDialog'
import { QELNavigator } from '../../src/qel/ui/QELNavigator'
import { type QELHttpResponse, QELWeb } from '../../src/qel/web/QELWeb'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { VehicleBean } from '../../src/vehicles/price/VehicleBean'
import { ADVISER, HEAD_OFFICE_MANAGER, MANAGER, OTHER_DEALERS_ADVISER } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'
import { begin } from './begin'
import { chooseCars } from './chooseCars'
import { press } from './press'

vi.mock('../../src/qel/media/QELMediaUtil', { spy: true })
const redraw = vi.mocked(compressImageInBytes)

let deleted: number
startAppOverServer()
beforeEach(() => {
  deleted = 0
  const bus = QELBusEvent.build()
  bus.listen({ onBusEventReceived: ({ code }: QELBusEventData) => (deleted += Number(code === 'DeleteBookingDraft')) })
})
afterEach(() => {
  const unanswered = dialogStack.modal().map(({ options }) => options.label)
  for (const dialog of dialogStack.modal()) dialog.dismiss() // or else it would stop the next tests, too
  expect(unanswered).toEqual([])
})

async function signIn(username: string) {
  await openSession(username)
  await SyncBloc.syncLeadCustomers()
  await SyncBloc.syncNormalBooking()
}

const picture = (text: string): AppImageBean => ({
  base64: bytesToBase64(new Uint8Array([0x89, 0x50, 0x4e, 0x47, ...new TextEncoder().encode(text)])),
  filename: null,
})

/** A booking with all that the form asks for, or a fleet of two cars. */
async function fill(booking: BookingBean): Promise<BookingBean> {
  await chooseCars(booking, { bookingFeeCash: '500.00' })
  const papers = { signature: picture('signed'), nricFront: picture('front'), nricBack: picture('back') }
  return Object.assign(booking, { firstName: 'SITI', ...papers })
}

async function send(booking: BookingBean) {
  const result = processAndSubmitBooking(booking)
  await press('Submit')
  return result
}

/** The bookings that have come to the server since the sample data. */
async function arrived() {
  const rows = await server.data<Booking>('bookings')
  return rows.filter(({ firstName }) => firstName === 'SITI')
}

async function picturesOf(bookingId: string | null) {
  const rows = await server.data<BookingPicture>('bookingPictures')
  return Object.fromEntries(rows.filter((row) => row.bookingId === bookingId).map((row) => [row.name, row.picture]))
}

test('a booking goes to and fro between the adviser and the manager until it is approved', async () => {
  await signIn(ADVISER)
  const [contact] = (await SyncServiceDB.getLeadCustomers()) ?? []
  const leadId = contact?.leadId ?? ''
  const { booking } = await begin('NORMAL', { leadId })
  const { bookingId } = await fill(booking)
  await server.answers({ path: 'syncBookings', status: 0 })
  expect(await send(booking)).toMatchObject({ success: false, message: expect.stringMatching(/./) })
  await saveBookingToDraft(booking, BookingFlowStep.SUMMARY_DETAILS)

  // The next day.
  const resumed = await begin('NORMAL', { draftId: bookingId })
  expect(resumed).toMatchObject({
    isEdit: false,
    booking: { bookingId, leadId, previousBookingStep: BookingFlowStep.SUMMARY_DETAILS },
  })
  const fetched = vi.spyOn(QELWeb.prototype, 'doGET')
  expect(await send(resumed.booking)).toMatchObject({ success: true })
  const answers = await Promise.all(fetched.mock.results.map(({ value }) => value as Promise<QELHttpResponse>))
  fetched.mockRestore()
  // Whether the pictures are there.
  expect(answers.flatMap(({ file }) => file?.length ?? [])).toEqual([1, 1, 1])
  await resumed.keeper.keep(BookingFlowStep.SUMMARY_DETAILS) // the app leaves the front before the form is closed
  expect([await getDraftBookingDetails(bookingId), deleted]).toEqual([null, 1])
  const { signature: signed, nricFront: nric_front, nricBack: nric_back } = booking
  expect(await picturesOf(bookingId)).toEqual({
    signature: signed?.base64,
    nric_front: nric_front?.base64,
    nric_back: nric_back?.base64,
  })

  await signIn(HEAD_OFFICE_MANAGER)
  const seen = await begin('NORMAL', { bookingId })
  expect(seen.booking).toMatchObject({ bookingStatus: BookingStatus.TULM_PENDING_APPROVAL, salesManagerId: MANAGER })
  await BookingService.SMRejectBooking({ bookingId, reason: 'Blurred' })

  await signIn(ADVISER)
  const rejected = await begin('NORMAL', { bookingId })
  expect(rejected).toMatchObject({
    isEdit: true,
    booking: { bookingStatus: BookingStatus.TULM_SM_REJECTED, reason: 'Blurred', signature: null },
  })
  rejected.booking.email = 'siti@mail.example'
  rejected.booking.nricFront = picture('sharp')
  expect(await send(rejected.booking)).toMatchObject({ success: true })
  expect(await picturesOf(bookingId)).toMatchObject({ signature: signed?.base64, nric_front: picture('sharp').base64 })

  await signIn(MANAGER)
  expect((await begin('NORMAL', { bookingId })).booking).toMatchObject({
    bookingStatus: BookingStatus.TULM_PENDING_APPROVAL,
    email: 'siti@mail.example',
  })
  await BookingService.SMApproveBooking({ bookingId })

  await signIn(ADVISER)
  expect((await getSubmittedBookingDetails(bookingId, false))?.bookingStatus).toBe(BookingStatus.TULM_SM_APPROVED)
  expect(await arrived()).toHaveLength(1)
})

const REFUSED = { status: 200, body: { success: false, message: 'Busy' } }
const LOST = { headers: { 'Content-Encoding': 'gzip' } } // the server does its work, and nobody can read the answer
const FORGOTTEN = { body: { success: true, data: { bookings: [] } } } // and nothing is kept
const UPLOAD = 'uploadBookingNricSignature'

test.each<[BookingType, string, Omit<AnswerRule, 'path'>]>(
  (['NORMAL', 'FLEET'] as const).flatMap((type) =>
    [UPLOAD, 'syncBookings'].flatMap((path) =>
      [REFUSED, LOST, FORGOTTEN, { status: 0 }].map((rule) => [type, path, rule] as [BookingType, string, typeof rule]),
    ),
  ),
)('a %s booking whose %s fails with %j arrives once with the next try', async (type, path, rule) => {
  await signIn(ADVISER)
  const { booking } = await begin(type)
  const { bookingId, fleetId } = await fill(booking)
  await saveBookingToDraft(booking, BookingFlowStep.SUMMARY_DETAILS)
  if (type === 'FLEET' && path === UPLOAD) await server.answers({ path }) // only the second car's fails
  await server.answers({ path, ...rule })
  expect(await send(booking)).toMatchObject({ success: false, message: expect.stringMatching(/./) })
  expect(deleted).toBe(0)

  const { booking: resumed } = await begin(type, { draftId: bookingId })
  expect(resumed).toMatchObject({ signature: booking.signature, nricBack: booking.nricBack })
  expect(await send(resumed)).toMatchObject({ success: true })
  const rows = await arrived()
  expect(rows).toHaveLength(type === 'FLEET' ? 2 : 1)
  for (const row of rows) {
    expect(row).toMatchObject({ fleetId, bookingStatus: 'TULM_WAIT' })
    expect(Object.keys(await picturesOf(row.bookingId))).toHaveLength(3)
  }
  expect([await getDraftBookingDetails(bookingId), deleted]).toEqual([null, 1])
})

test('a fleet of which the server has kept one car is sent again without a question', async () => {
  await signIn(ADVISER)
  const booking = await fill((await begin('FLEET')).booking)
  const { syncFleetBooking } = SyncService
  vi.spyOn(SyncService, 'syncFleetBooking').mockImplementationOnce(({ bookings, ...request }) => {
    const shrunk = bookings?.map((fleet) => ({ ...fleet, modals: fleet.modals?.slice(1) ?? null }))
    return syncFleetBooking({ ...request, bookings: shrunk ?? null })
  })
  const message = 'The server has not kept this. Please try again.'
  expect([await send(booking), await arrived()]).toMatchObject([{ success: false, message }, [{}]])
  expect(await send(booking)).toMatchObject({ success: true })
  expect(await arrived()).toHaveLength(2)
})

/** The manager does, on another phone. */
async function decide(bookingId: string, bookingStatus: 'TULM_SM_APPROVED' | 'TULM_WAIT') {
  const rows = await server.data<Booking>('bookings')
  const change = (row: Booking) => (row.bookingId === bookingId ? { ...row, bookingStatus } : row)
  await server.setData('bookings', rows.map(change))
}
const approve = (bookingId: string) => decide(bookingId, 'TULM_SM_APPROVED')

test('a draft that outlived its booking’s approval is not sent over it', async () => {
  await signIn(ADVISER)
  const { booking } = await begin('NORMAL')
  const { bookingId } = await fill(booking)
  await saveBookingToDraft(booking, BookingFlowStep.SUMMARY_DETAILS)
  await server.answers({ path: 'syncBookings', ...LOST })
  expect(await send(booking)).toMatchObject({ success: false })
  await SyncBloc.syncNormalBooking()
  expect(await begin('NORMAL', { draftId: bookingId })).toMatchObject({ isEdit: true })

  await approve(bookingId)
  await SyncBloc.syncNormalBooking()
  const open = () => beginBooking('NORMAL', { draftId: bookingId })
  const reason = 'This booking can no longer be changed.'
  await server.answers({ path: 'syncBookings', status: 0 })
  expect(await open()).toMatchObject({ success: false, message: reason }) // nobody knows whether that still holds
  await decide(bookingId, 'TULM_WAIT')
  expect(await open()).toMatchObject({ success: true })

  await approve(bookingId)
  await SyncBloc.syncNormalBooking()
  expect(await open()).toMatchObject({ success: false, message: `${reason} Its draft was removed.` })
  expect([await getDraftBookingDetails(bookingId), deleted]).toEqual([null, 1])
})

test('a draft that was left as it was is not sent over what was made of a later try', async () => {
  await signIn(ADVISER)
  const { booking: draft } = await begin('NORMAL')
  const { bookingId } = await fill(draft)
  await saveBookingToDraft(draft, BookingFlowStep.SUMMARY_DETAILS)
  const { booking, keeper } = await begin('NORMAL', { draftId: bookingId })
  booking.email = 'siti@mail.example'
  await keeper.keep(BookingFlowStep.SUMMARY_DETAILS)
  await server.answers({ path: 'syncBookings', ...LOST })
  expect(await send(booking)).toMatchObject({ success: false })
  await keeper.discard()

  const again = await begin('NORMAL', { draftId: bookingId })
  expect(again.booking.email).toBeNull()
  await approve(bookingId)
  const sending = send(again.booking)
  expect(await press('OK')).toContain('approved meanwhile')
  expect([await sending, await arrived()]).toMatchObject([null, [{ bookingStatus: 'TULM_SM_APPROVED' }]])
})

/** A fleet that was rejected, with one car in place of another. */
async function changedFleet(buyer: BookingCategory = 'PRIVATE') {
  await signIn(ADVISER)
  const { booking } = await begin('FLEET')
  booking.category = categoryFromString(buyer)
  const { fleetId } = await fill(booking)
  await send(booking)
  const [, kept] = (await arrived()).map(({ bookingId }) => bookingId)
  await signIn(MANAGER)
  await BookingService.SMRejectFleetBooking({ fleetId, reason: 'One car is enough' })

  await signIn(ADVISER)
  const rejected = await begin('FLEET', { fleetId: fleetId ?? '' })
  expect(rejected).toMatchObject({ isEdit: true, booking: { fleetVehicles: [{}, {}] } })
  const { fleetVehicles } = rejected.booking
  const added = Object.assign(fleetVehicles[0]?.copy() ?? new VehicleBean(), { id: 'added', bookingId: null })
  rejected.booking.fleetVehicles = [...fleetVehicles.filter(({ bookingId }) => bookingId === kept), added]
  return { booking: rejected.booking, fleetId: fleetId ?? '', kept }
}

test('a rejected fleet loses one car, gets another and goes up as one fleet again', async () => {
  const { booking, fleetId, kept } = await changedFleet()
  expect(await send(booking)).toMatchObject({ success: true })

  await signIn(MANAGER)
  const seen = (await begin('FLEET', { fleetId })).booking.fleetVehicles
  expect(seen.map(({ bookingId }) => bookingId).sort()).toEqual([kept, 'added'].sort())
  expect(Object.keys(await picturesOf('added'))).toEqual(['nric_front', 'nric_back'])
})

/** How the server answers whoever fetches one of a booking's pictures, at first or ever. */
function answerPicture(name: string, answer: Partial<QELHttpResponse>, times = Number.POSITIVE_INFINITY) {
  let left = times
  const { doGET } = QELWeb.prototype
  return vi.spyOn(QELWeb.prototype, 'doGET').mockImplementation(function (this: QELWeb, path, options) {
    const refused = { success: false, message: '', data: null, raw: null, code: 0, ...answer }
    return path.includes(name) && left-- > 0 ? Promise.resolve(refused) : doGET.call(this, path, options)
  } as typeof doGET)
}

test.each([
  [404, undefined, { success: false, message: expect.stringContaining('not all of its pictures') }],
  [404, 2, { success: true }],
  [403, undefined, { success: true }],
  [500, undefined, { success: true }],
])(
  'a picture that cannot be fetched, with status %d, %s times, is missing only when the server goes on to say so',
  async (code, times, result) => {
    await signIn(ADVISER)
    const booking = await fill((await begin('NORMAL')).booking)
    const fetched = answerPicture('signature.png', { code }, times)
    const sent = await send(booking)
    fetched.mockRestore()
    expect(sent).toMatchObject(result)
  },
)

const page = new TextEncoder().encode('<html>Welcome to our network</html>')

test.each<[string, BookingCategory, Partial<QELHttpResponse>, string[] | null]>([
  ['does not answer', 'PRIVATE', { code: 500 }, null],
  ['answers with a web page', 'PRIVATE', { code: 200, file: page }, null],
  ['has none', 'PRIVATE', { code: 404 }, ['nric_front']],
  ['is not asked', 'COMPANY', { code: 500 }, []],
])('a car joins a fleet with the card that the server has, which %s for a %s buyer', async (_, buyer, answer, sent) => {
  const { booking } = await changedFleet(buyer)
  const fetched = answerPicture('nric_back', answer)
  const result = await send(booking)
  fetched.mockRestore()
  expect(result?.success).toBe(sent !== null)
  expect(Object.keys(await picturesOf('added'))).toEqual(sent ?? [])
  expect((await arrived()).some(({ bookingId }) => bookingId === 'added')).toBe(sent !== null)
})

test('who has signed is told when that cannot be checked, not asked to sign again', async () => {
  await signIn(ADVISER)
  const booking = await fill((await begin('NORMAL')).booking)
  await server.answers({ path: 'checkSignature', status: 500, body: 'oops' })
  expect(await processAndSubmitBooking(booking)).toBeNull()
  const notice = dialogStack.dialogs.find(({ options }) => options.modal === false)
  const { container, unmount } = render(notice?.content(notice))
  expect(container.textContent).toBe('Oops, seems like something went wrong')
  unmount()
  expect(await send(booking)).toMatchObject({ success: true })
})

test('a pre-booking becomes a booking once, and goes on where it was left', async () => {
  await signIn(ADVISER)
  const rows = (await SyncServiceDB.getBookingsByStatus(['PRE_BOOKING'])) ?? []
  const preBookingId = rows.find(({ salesPersonId }) => salesPersonId === ADVISER)?.bookingId ?? ''
  const { booking, isEdit } = await begin('NORMAL', { preBookingId })
  expect(isEdit).toBe(false)
  expect(booking).toMatchObject({
    bookingId: preBookingId,
    category: { payload: 'PRIVATE' },
    callingName: expect.stringMatching(/./),
    address: expect.stringMatching(/./),
    ...{ postcode: null, city: null, state: null },
  })
  await fill(booking)
  await saveBookingToDraft(booking, BookingFlowStep.VEHICLE_DETAILS)
  const [draft] = await getDraftBookings()
  expect(draft?.interestedModels).toBe(booking.vehicle.model?.modelGroupDesc)
  const resumed = await begin('NORMAL', { preBookingId })
  expect(resumed).toMatchObject({ isEdit: false, booking: { firstName: 'SITI', nricFront: booking.nricFront } })

  expect(await send(resumed.booking)).toMatchObject({ success: true })
  expect(await arrived()).toMatchObject([{ bookingId: preBookingId, bookingStatus: 'TULM_WAIT' }])
  expect(await beginBooking('NORMAL', { preBookingId })).toMatchObject({ message: 'Pre-booking not found' })
})

test('two fast taps send one booking, however slow the server is', async () => {
  await signIn(ADVISER)
  const booking = await fill((await begin('NORMAL')).booking)
  for (const path of ['checkSignature', UPLOAD, 'syncBookings']) await server.answers({ path, delay: 300 })
  await server.clearRequests()
  const taps = [processAndSubmitBooking(booking), processAndSubmitBooking(booking)]
  await press('Submit')
  expect(await Promise.all(taps)).toEqual([expect.objectContaining({ success: true }), null])
  const paths = (await server.requests()).map(({ path }) => path)
  expect(paths).toEqual(['checkSignature', UPLOAD, 'syncBookings'])
})

test('an adviser signs before the first booking, and it goes on only then', async () => {
  await signIn(OTHER_DEALERS_ADVISER)
  const booking = await fill((await begin('NORMAL')).booking)
  const declined = processAndSubmitBooking(booking)
  await press('Cancel')
  expect(await declined).toBeNull()

  QELNavigator.push('Home')
  for (const result of [null, true]) {
    const sending = processAndSubmitBooking(booking)
    await press('Add Signature')
    await vi.waitFor(() => expect(QELNavigator.top()?.name).toBe('AddUpdateSignature'))
    expect(dialogStack.modal()).toEqual([])
    QELNavigator.popWithResult(result)
    if (result) await press('Submit')
    expect(await sending).toEqual(result && expect.objectContaining({ success: true }))
  }
  expect(await arrived()).toHaveLength(1)
})

test.each([
  ['NORMAL', ['500.00'], 'Do you want to submit this booking?'],
  ['NORMAL', ['0.00'], 'Are you sure to submit this booking with RM0 Booking Fees?'],
  ['FLEET', ['500.00', '1.00'], 'Do you want to submit this booking?'],
  ['FLEET', ['500.00', '0.00'], 'Are you sure to submit this booking with RM0 Booking Fees?'],
] as const)('a %s booking with the fees %j is asked once: %s', async (type, fees, question) => {
  await signIn(ADVISER)
  const booking = await fill((await begin(type)).booking)
  booking.vehicles.forEach(({ vehiclePricing }, index) => {
    vehiclePricing.bookingFeeCash = fees[index] ?? ''
  })
  const sending = processAndSubmitBooking(booking)
  expect(await press('Close')).toContain(question)
  expect([await sending, await arrived()]).toEqual([null, []])
})

test('a new booking needs the customer’s signature, unless they sign later', async () => {
  await signIn(ADVISER)
  const booking = await fill((await begin('NORMAL')).booking)
  booking.signature = null
  expect(await send(booking)).toMatchObject({ success: false, message: 'Please make sure you have signed.' })
  booking.isDigitalSign = true
  expect(await send(booking)).toMatchObject({ success: true })
  expect(Object.keys(await picturesOf(booking.bookingId))).toEqual(['nric_front', 'nric_back'])
})

test('photos are sent as the server takes them, redrawn once for all cars of a fleet', async () => {
  await signIn(ADVISER)
  const booking = await fill((await begin('FLEET')).booking)
  booking.nricFront = { base64: btoa('a photo'), filename: 'front.jpg' }
  const png = picture('redrawn').base64 ?? ''
  redraw.mockResolvedValueOnce(succeeded(base64ToBytes(png))).mockResolvedValue(failed('Too many'))
  expect(await send(booking)).toMatchObject({ success: true })
  for (const { bookingId } of await arrived()) expect(await picturesOf(bookingId)).toMatchObject({ nric_front: png })

  expect(await send(booking)).toMatchObject({ success: false, message: 'Upload NRIC Signature error: Too many' })
})

// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { createElement } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Booking } from '../../server/data/bookings'
import { BookingService } from '../../src/api/BookingService'
import type { BookingBean } from '../../src/bookings/BookingBean'
import { beginBooking } from '../../src/bookings/begin/beginBooking'
import { getSubmittedBookingDetails } from '../../src/bookings/begin/getSubmittedBookingDetails'
import { getDraftBookingDetails, saveBookingToDraft } from '../../src/bookings/drafts/drafts'
import { toNormalBookingRequest } from '../../src/bookings/record/bookingRequests'
import { findChange } from '../../src/bookings/submission/findChange'
import { processAndSubmitBooking } from '../../src/bookings/submission/processAndSubmitBooking'
import { chooseVersion } from '../../src/bookings/submitted/chooseVersion'
import { approveBooking, rejectBooking } from '../../src/bookings/submitted/decideOnBooking'
import { SubmittedBookingScreen } from '../../src/bookings/submitted/SubmittedBookingScreen'
import { BookingFlowStep } from '../../src/model/BookingFlowStep'
import { BookingStatus } from '../../src/model/BookingStatus'
import { CalledOff } from '../../src/qel/core/CalledOff'
import { md5 } from '../../src/qel/core/md5'
import { wait } from '../../src/qel/core/QELCodeUtil'
import { dialogStack } from '../../src/qel/ui/QELDialog'
import { QELNavigator } from '../../src/qel/ui/QELNavigator'
import { fetchLogin, logout } from '../../src/session/AuthenticationBloc'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { ADVISER, MANAGER } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'
import { begin } from './begin'
import { press } from './press'

// Nobody looks at the pictures.
vi.mock('../../src/bookings/papers/openPaper', async (actual) => ({
  ...(await actual<object>()),
  openPaper: async () => ({ success: false }),
}))

const COLLEAGUE = '960811145067'
const UPLOAD = 'uploadBookingNricSignature'

startAppOverServer()
beforeEach(() => QELNavigator.popAllAndPush('Home'))
afterEach(() => expect(dialogStack.modal()).toEqual([]))

/** Somebody else changes a booking on the server. */
async function change(bookingId: string, changes: Partial<Booking>) {
  const rows = await server.data<Booking>('bookings')
  await server.setData(
    'bookings',
    rows.map((row) => (row.bookingId === bookingId ? { ...row, ...changes } : row)),
  )
}

const stored = async (bookingId: string) =>
  (await server.data<Booking>('bookings')).find((row) => row.bookingId === bookingId)

/** Signs in, and gives the id of an adviser's booking for a person that the manager has rejected. */
async function openRejected(user = ADVISER): Promise<string> {
  const own = (await server.data<Booking>('bookings')).find(
    ({ salesPersonId, fleetId, evStatus, bookingStatus, category }) =>
      salesPersonId === ADVISER && !fleetId && !evStatus && bookingStatus === 'TULM_WAIT' && category === 'PRIVATE',
  )
  const bookingId = own?.bookingId ?? ''
  await change(bookingId, { bookingStatus: 'TULM_SM_REJECTED', reason: 'Blurred' })
  await openSession(user)
  await SyncBloc.syncNormalBooking()
  return bookingId
}

async function read(bookingId: string): Promise<BookingBean> {
  const booking = await getSubmittedBookingDetails(bookingId, false)
  if (!booking) throw new Error('The booking is gone')
  return booking
}

const isInFront = (screen: string) => vi.waitFor(() => expect(QELNavigator.top()?.name).toBe(screen))
const leaveForm = vi.fn(async () => QELNavigator.pop())
beforeEach(() => leaveForm.mockClear())

/** Answers the first question, and leaves the next one open. */
async function send(booking: BookingBean, isForm: boolean) {
  await server.clearRequests()
  if (isForm) QELNavigator.push('NewNormalBooking')
  const result = processAndSubmitBooking(booking, isForm ? leaveForm : undefined)
  await press('Submit')
  return { result, paths: async () => (await server.requests()).map(({ path }) => path) }
}

test.each<[what: string, changes: Partial<Booking>, reason: string]>([
  ['approved', { bookingStatus: 'TULM_SM_APPROVED' }, 'approved meanwhile'],
  ['registered', { bookingStatus: 'REG' }, '"Registered"'],
  ['given away', { salesPersonId: COLLEAGUE, assignBy: '1006' }, 'given to somebody else'],
])('what was %s meanwhile is not sent again, by nobody', async (_, changes, reason) => {
  const bookingId = await openRejected()
  const opened = await read(bookingId)
  const { booking: corrected } = await begin('NORMAL', { bookingId })
  corrected.email = 'siti@mail.example'
  await change(bookingId, changes)
  const before = await stored(bookingId)
  for (const isForm of [false, true]) {
    const { result, paths } = await send(isForm ? corrected : opened, isForm)
    expect(await press('OK')).toContain(reason)
    expect(await result).toBeNull()
    expect(await paths()).toEqual(['checkSignature', 'syncBookings'])
    expect(leaveForm).toHaveBeenCalledTimes(Number(isForm))
  }
  expect(await stored(bookingId)).toEqual(before)
  // Whoever left the form sees what holds now.
  await isInFront(changes.salesPersonId ? 'Home' : 'SubmittedBooking')
})

test('a pre-booking that a colleague has got meanwhile is not taken back', async () => {
  await openSession(ADVISER)
  await SyncBloc.syncNormalBooking()
  const rows = await server.data<Booking>('bookings')
  const own = rows.find((row) => row.salesPersonId === ADVISER && row.bookingStatus === 'PRE_BOOKING')
  const preBookingId = own?.bookingId ?? ''
  const { booking } = await begin('NORMAL', { preBookingId })
  QELNavigator.push('PreBookingDetail', { preBookingId })
  await change(preBookingId, { salesPersonId: COLLEAGUE, assignBy: '1006' })
  const { result } = await send(booking, true)
  expect(await press('OK')).toContain('This pre-booking was given to somebody else')
  expect([await result, (await stored(preBookingId))?.salesPersonId]).toEqual([null, COLLEAGUE])
  await isInFront('Home')
})

test('a page shows first what was corrected meanwhile, and then sends that', async () => {
  const bookingId = await openRejected(MANAGER)
  const opened = await read(bookingId)
  await change(bookingId, { email: 'corrected@mail.example' })
  const first = await send(opened, false)
  expect(await press('OK')).toContain('changed meanwhile')
  expect([await first.result, (await stored(bookingId))?.bookingStatus]).toEqual([null, 'TULM_SM_REJECTED'])

  const second = await send(await read(bookingId), false)
  expect(await second.result).toMatchObject({ success: true })
  expect(await stored(bookingId)).toMatchObject({ email: 'corrected@mail.example', bookingStatus: 'TULM_WAIT' })
})

test.each([
  ['Send Mine', 'mine@mail.example', false, 'NewNormalBooking'],
  ['Look First', 'theirs@mail.example', true, 'SubmittedBooking'],
  ['the back key', 'theirs@mail.example', false, 'NewNormalBooking'],
  ['Close', 'theirs@mail.example', false, 'NewNormalBooking'], // an iPhone has no back key
])('in a form the user chooses: %s', async (answer, email, isLeft, screen) => {
  const bookingId = await openRejected()
  const { booking } = await begin('NORMAL', { bookingId })
  booking.email = 'mine@mail.example'
  // The draft remembers from what it was made.
  await saveBookingToDraft(booking, BookingFlowStep.SUMMARY_DETAILS)
  await change(bookingId, { email: 'theirs@mail.example' })
  await SyncBloc.syncNormalBooking()
  const { booking: draft } = await begin('NORMAL', { draftId: bookingId })

  const { result } = await send(draft, true)
  await vi.waitFor(() => expect(dialogStack.top()?.options.label).toBe('Booking Changed'))
  if (answer === 'the back key') dialogStack.back()
  else await press(answer)
  expect(await result).toEqual(answer === 'Send Mine' ? expect.objectContaining({ success: true }) : null)
  expect([(await stored(bookingId))?.email, leaveForm.mock.calls.length]).toEqual([email, Number(isLeft)])
  await isInFront(screen)
})

test.each([
  ['Open Draft', 'DRAFT', true],
  ['Remove Draft', 'BOOKING', false],
  ['the back key', null, true],
  ['Close', null, true],
])('who has looked at what others changed since the own draft chooses: %s', async (answer, version, isKept) => {
  const bookingId = await openRejected()
  const { booking } = await begin('NORMAL', { bookingId })
  await saveBookingToDraft(booking, BookingFlowStep.SUMMARY_DETAILS)
  expect(await chooseVersion(await read(bookingId))).toBe('DRAFT') // nothing has changed

  await change(bookingId, { email: 'theirs@mail.example' })
  await SyncBloc.syncNormalBooking()
  const chosen = chooseVersion(await read(bookingId))
  await vi.waitFor(() => expect(dialogStack.top()?.options.label).toBe('Draft'))
  if (answer === 'the back key') dialogStack.back()
  else await press(answer)
  expect(await chosen).toBe(version)
  expect((await getDraftBookingDetails(bookingId)) !== null).toBe(isKept)
})

/** As drafts of older versions of the app know a booking: with all the fields that are empty in it. */
async function olderState(booking: BookingBean): Promise<string> {
  const { bookingStatus, reason, leadId } = booking
  const passing = ['bookingDate', 'createdDate', 'modifiedDate', 'age', 'bookingNo', 'bookingReferenceNo']
  const car = { ...(await toNormalBookingRequest(booking)), bookingStatus: [bookingStatus.value, reason] }
  const write = (name: string, value: unknown) => (passing.includes(name) ? undefined : value || null)
  return md5(JSON.stringify([leadId, [car]], write).toLowerCase())
}

test('a draft of an older version of the app still knows its booking', async () => {
  const bookingId = await openRejected()
  const { booking } = await begin('NORMAL', { bookingId })
  booking.knownStates = [await olderState(await read(bookingId))]
  await saveBookingToDraft(booking, BookingFlowStep.SUMMARY_DETAILS)
  const { booking: draft } = await begin('NORMAL', { draftId: bookingId })
  expect(await findChange(draft)).toMatchObject({ success: true, data: null })
  expect(await chooseVersion(await read(bookingId))).toBe('DRAFT')
})

test.each(['Look First', 'Send Mine', 'Open Draft'])(
  '"%s" ends the questions about a change, but not about the next',
  async (answer) => {
    const bookingId = await openRejected()
    const { booking } = await begin('NORMAL', { bookingId })
    booking.nricFront = { base64: btoa('\x89PNG'), filename: null }
    await saveBookingToDraft(booking, BookingFlowStep.SUMMARY_DETAILS)
    await change(bookingId, { email: 'theirs@mail.example' })
    await SyncBloc.syncNormalBooking()
    if (answer === 'Open Draft') {
      const chosen = chooseVersion(await read(bookingId))
      await press(answer)
      await chosen
    } else {
      leaveForm.mockImplementationOnce(async () => {
        await saveBookingToDraft(booking, BookingFlowStep.SUMMARY_DETAILS)
      })
      await server.answers({ path: UPLOAD, body: { success: false } })
      const { result } = await send(booking, true)
      await press(answer)
      expect((await result)?.success).not.toBe(true)
    }

    const { booking: draft } = await begin('NORMAL', { draftId: bookingId })
    expect(await findChange(draft)).toMatchObject({ success: true, data: null })
    await change(bookingId, { email: 'later@mail.example' })
    expect((await findChange(draft)).data).toMatchObject({ isFinal: false })
  },
)

test('the draft of a booking that somebody else has got goes, and says so', async () => {
  const bookingId = await openRejected()
  const { booking } = await begin('NORMAL', { bookingId })
  await saveBookingToDraft(booking, BookingFlowStep.SUMMARY_DETAILS)
  await change(bookingId, { salesPersonId: COLLEAGUE, assignBy: '1006' })
  await SyncBloc.syncNormalBooking()
  const message = 'This booking is no longer yours. Its draft was removed.'
  expect(await beginBooking('NORMAL', { draftId: bookingId })).toMatchObject({ success: false, message })
  expect(await getDraftBookingDetails(bookingId)).toBeNull()
})

test('nothing is sent while nobody knows what has become of a booking', async () => {
  const bookingId = await openRejected()
  await server.answers({ path: 'syncBookings', body: { success: false, message: 'Busy' } })
  const { result, paths } = await send(await read(bookingId), false)
  expect(await result).toMatchObject({ success: false, message: 'Nothing was sent. Busy' })
  expect(await paths()).toEqual(['checkSignature', 'syncBookings'])
})

test('a newer date and an own try whose answer was lost are no change, also after the app was ended', async () => {
  const bookingId = await openRejected()
  const { booking } = await begin('NORMAL', { bookingId })
  await saveBookingToDraft(booking, BookingFlowStep.SUMMARY_DETAILS)
  await change(bookingId, { modifiedDate: '2031-01-01 00:00:00', bookingDate: '2031-01-01 00:00:00' })

  await server.answers({ path: 'syncBookings' }) // as it is
  await server.answers({ path: 'syncBookings', headers: { 'Content-Encoding': 'gzip' } }) // nobody can read the answer
  expect(await (await send(booking, true)).result).toMatchObject({ success: false })
  expect((await stored(bookingId))?.bookingStatus).toBe('TULM_WAIT')

  const draft = (await getDraftBookingDetails(bookingId)) as BookingBean
  draft.email = 'later@mail.example'
  expect(await (await send(draft, true)).result).toMatchObject({ success: true })
  expect((await stored(bookingId))?.email).toBe('later@mail.example')
})

test('a booking whose session ends during the upload is not sent, and keeps the next one from nothing', async () => {
  const bookingId = await openRejected()
  const { booking } = await begin('NORMAL', { bookingId })
  booking.nricFront = { base64: btoa('\x89PNG'), filename: null }
  await server.answers({ path: UPLOAD, delay: 1500 })
  const first = await send(booking, true)
  await vi.waitFor(async () => expect(await first.paths()).toContain(UPLOAD))
  const before = await stored(bookingId)
  await Promise.all([expect(first.result).rejects.toThrow(CalledOff), logout()])
  await fetchLogin('Passw0rd', ADVISER)
  QELNavigator.popAllAndPush('Home')
  await wait(1500)
  expect(await stored(bookingId)).toEqual(before)

  const second = await send(await read(bookingId), false)
  expect(await second.result).toMatchObject({ success: true })
})

test.each([
  ['approves', (booking: BookingBean) => approveBooking(booking)],
  ['rejects', (booking: BookingBean) => rejectBooking(booking, 'Too late')],
])('a manager who %s what was corrected meanwhile has to look at it first', async (_, decide) => {
  const services = [vi.spyOn(BookingService, 'SMApproveBooking'), vi.spyOn(BookingService, 'SMRejectBooking')]
  const bookingId = await openRejected(MANAGER)
  const opened = await read(bookingId)
  await change(bookingId, { bookingStatus: 'TULM_WAIT', email: 'corrected@mail.example' })
  const late = decide(opened)
  expect(await press('OK')).toContain('changed meanwhile')
  await late
  expect(services.flatMap(({ mock }) => mock.calls)).toEqual([])

  await server.answers({ path: 'syncBookings' }) // as it is
  await server.answers({ path: 'syncBookings', status: 500 })
  await decide(await read(bookingId))
  const isDecided = async () => (await read(bookingId)).bookingStatus !== BookingStatus.TULM_PENDING_APPROVAL
  await vi.waitFor(async () => expect(await isDecided(), 'on the phone, if only at the second try').toBe(true))
  expect((await stored(bookingId))?.bookingStatus).not.toBe('TULM_WAIT')
  dialogStack.back()
})

/** What stands in the open question's field, after typing a text if there is one. */
function reasonIn(text?: string) {
  const question = dialogStack.top()
  const { container, unmount } = render(question?.content(question))
  const field = container.querySelector('textarea')
  if (field && text) fireEvent.change(field, { target: { value: text } })
  unmount()
  return field?.value
}

test('the reason typed for what was changed meanwhile is still there after a look at it', async () => {
  const bookingId = await openRejected(MANAGER)
  await change(bookingId, { bookingStatus: 'TULM_SM_APPROVED' })
  await SyncBloc.syncNormalBooking()
  QELNavigator.push('SubmittedBooking', { bookingId })
  render(createElement(SubmittedBookingScreen, { bookingId }))
  fireEvent.click(await screen.findByRole('button', { name: 'Edit >' }))
  await press('Mark as Rejected')
  await change(bookingId, { bookingStatus: 'TULM_WAIT', email: 'corrected@mail.example' })
  await press('Save')
  reasonIn('Too late')
  await press('Reject')
  await press('OK')
  expect(QELNavigator.hasUnsaved(), 'the page outlives the session').toBe(true)

  fireEvent.click(await screen.findByRole('button', { name: 'Reject' }))
  expect(reasonIn()).toBe('Too late')
  await press('Reject')
  await vi.waitFor(async () =>
    expect(await stored(bookingId)).toMatchObject({ bookingStatus: 'TULM_SM_REJECTED', reason: 'Too late' }),
  )
  dialogStack.back()
  cleanup()
})

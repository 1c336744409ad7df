// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { BookingService } from '../../src/api/BookingService'
import { PrebookService } from '../../src/api/PrebookService'
import { beginBooking } from '../../src/bookings/begin/beginBooking'
import { saveBookingToDraft } from '../../src/bookings/drafts/drafts'
import type { PreBookingBean } from '../../src/bookings/preBookings/PreBookingBean'
import { FOUND, getCustomerPreBookings, getPreBookings } from '../../src/bookings/preBookings/preBookingLists'
import { toNormalBookingRequest } from '../../src/bookings/record/bookingRequests'
import { database } from '../../src/db/AppDatabase'
import { BookingDBEnt } from '../../src/db/bookings'
import { SyncServiceDB } from '../../src/db/SyncServiceDB'
import { BookingFlowStep } from '../../src/model/BookingFlowStep'
import { ALL_VEHICLES, WITHOUT_EV } from '../../src/model/DashboardEvFilterBean'
import type { PreBookingType } from '../../src/model/PreBookingType'
import { SearchKeywordBean } from '../../src/model/SearchKeywordBean'
import { clearData } from '../../src/session/AuthenticationBloc'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { ADVISER, MANAGER } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'

const AINA = { userId: '1001', name: 'Nur Aina binti Zulkarnain' }

startAppOverServer()

async function signIn(user: string) {
  await clearData()
  await openSession(user)
}

async function listed(type: PreBookingType): Promise<readonly PreBookingBean[]> {
  const list = getPreBookings(type, new SearchKeywordBean(), ALL_VEHICLES)
  await list.refresh()
  return list.items
}

/** Those that a search finds alone: chance may have named two customers alike. */
function namedOnce(rows: readonly PreBookingBean[]) {
  const names = rows.map(({ customerName }) => customerName)
  return rows.filter(({ customerName }) => names.indexOf(customerName) === names.lastIndexOf(customerName))
}

/** The manager's tabs that show a pre-booking, with the adviser's name. */
async function tabsOf(id: string) {
  const found = [...(await listed('UNASSIGNED')), ...(await listed('ASSIGNED'))]
  return found.filter(({ preBookingId }) => preBookingId === id).map((row) => [row.preBookingType, row.assignedTo])
}

async function makeBooking(preBookingId: string) {
  const { data } = await beginBooking('NORMAL', { preBookingId })
  if (!data) throw new Error('The pre-booking is gone')
  await SyncBloc.syncNormalBooking({ newBookings: [await toNormalBookingRequest(data.booking)] })
}

test('on its whole way a pre-booking stands in one of the manager’s tabs', async () => {
  await signIn(MANAGER)
  const [first, second] = await listed('UNASSIGNED')
  const [id, own] = [first?.preBookingId ?? '', second?.preBookingId ?? '']
  expect(await tabsOf(id)).toEqual([['UNASSIGNED', null]])

  await PrebookService.prebookAssign({ salesPersonId: AINA.userId, bookingIdArr: [id] })
  const assigned = [['ASSIGNED', AINA.name]]
  expect(await tabsOf(id)).toEqual(assigned)

  await signIn(ADVISER)
  const isListed = async () => (await listed('ASSIGNED')).some(({ preBookingId }) => preBookingId === id)
  expect(await isListed()).toBe(true)
  await makeBooking(id)
  expect(await isListed()).toBe(false)

  await signIn(MANAGER)
  expect(await tabsOf(id)).toEqual(assigned)
  await BookingService.SMApproveBooking({ bookingId: id })
  expect(await tabsOf(id)).toEqual(assigned)

  // One that the manager makes a booking of herself was never assigned to anybody.
  await makeBooking(own)
  expect(await tabsOf(own)).toEqual([['ASSIGNED', 'Chong Mei Xuan']])
})

/** Begins a booking of the first pre-booking in a list, and keeps it as a draft. */
async function draftOne(type: PreBookingType): Promise<string> {
  const [first] = await listed(type)
  const preBookingId = first?.preBookingId ?? ''
  const { data } = await beginBooking('NORMAL', { preBookingId })
  if (!data) throw new Error('The pre-booking is gone')
  await saveBookingToDraft(data.booking, BookingFlowStep.BOOKING_DETAILS)
  return preBookingId
}

test('who had a pre-booking before it was given to somebody else can make no booking of it', async () => {
  await signIn(ADVISER)
  const preBookingId = await draftOne('ASSIGNED')

  const bookings = await server.data<{ bookingId: string }>('bookings')
  const colleague = { salesPersonId: '960811145067', assignBy: '1006' }
  await server.setData(
    'bookings',
    bookings.map((row) => (row.bookingId === preBookingId ? { ...row, ...colleague } : row)),
  )
  expect((await listed('ASSIGNED')).some((each) => each.preBookingId === preBookingId)).toBe(false)
  expect(await SyncServiceDB.getBookingById(preBookingId)).toEqual([])
  const gone = { success: false, message: 'Pre-booking not found' }
  expect(await beginBooking('NORMAL', { preBookingId })).toMatchObject(gone)

  const openDraft = () => beginBooking('NORMAL', { draftId: preBookingId })
  await server.answers({ path: 'syncBookings', status: 0 })
  expect(await openDraft()).toMatchObject({ success: true }) // who has it now is not known
  expect(await openDraft()).toMatchObject({ success: false, message: expect.stringContaining('draft was removed') })
  expect(await openDraft()).toMatchObject({ success: false, message: 'Draft not found' })
})

test('a manager has no draft any more of a pre-booking that she gave to an adviser', async () => {
  await signIn(MANAGER)
  const preBookingId = await draftOne('UNASSIGNED')
  expect(await beginBooking('NORMAL', { draftId: preBookingId })).toMatchObject({ success: true })
  await PrebookService.prebookAssign({ salesPersonId: AINA.userId, bookingIdArr: [preBookingId] })
  await SyncBloc.syncNormalBooking()
  const opened = await beginBooking('NORMAL', { draftId: preBookingId })
  expect(opened).toMatchObject({ success: false, message: expect.stringContaining('draft was removed') })
})

test('a draft stays when its pre-booking is missing on the device alone', async () => {
  await signIn(ADVISER)
  const preBookingId = await draftOne('ASSIGNED')
  await database().clear(BookingDBEnt)
  expect(await beginBooking('NORMAL', { draftId: preBookingId })).toMatchObject({ success: true })
})

test('what was ticked stays so while a search hides it, but not once somebody has it', async () => {
  await signIn(MANAGER)
  const search = new SearchKeywordBean()
  const list = getCustomerPreBookings(search)
  await list.refresh()
  const [first, second] = namedOnce(list.items)
  if (!first || !second) throw new Error('There is nothing to tick')
  for (const { preBookingId } of [first, second]) list.checkedMap.set(preBookingId, true)
  search.keyword = second.customerName.toUpperCase()
  list.chooseAgain()
  expect(list.items).toEqual([second])
  await list.refresh()
  expect([...list.checkedMap.keys()]).toEqual([first.preBookingId, second.preBookingId])

  await PrebookService.prebookAssign({ salesPersonId: AINA.userId, bookingIdArr: [first.preBookingId] })
  await list.refresh()
  expect([...list.checkedMap.keys()]).toEqual([second.preBookingId])
})

test('a manager can also hand out electric cars that the list does not show', async () => {
  await signIn(MANAGER)
  const electric = namedOnce(await listed('UNASSIGNED')).find(({ isEv }) => isEv)
  const search = new SearchKeywordBean()
  const list = getPreBookings('UNASSIGNED', search, WITHOUT_EV)
  const found = (keyword: string) => {
    search.keyword = keyword
    list.chooseAgain()
    return [list.items.length, list.configMap.get(FOUND)]
  }
  await list.refresh()
  expect(found(electric?.customerName ?? '')).toEqual([0, 1])
  expect(found('nobody')).toEqual([0, 0])
})

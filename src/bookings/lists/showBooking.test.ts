// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest'
import { BookingDBEnt, type ListedBookingDB, ListedBookingDBEnt } from '../../db/bookings'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { failed } from '../../qel/core/DataResult'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { toast } from '../../widgets/dialogs/toast'
import { toastRefusal } from '../../widgets/dialogs/ViewBloc'
import { listBookings } from './ListedBooking'
import { showBooking, showSubmittedBooking } from './showBooking'

vi.mock('../../widgets/dialogs/toast', () => ({ toast: vi.fn() }))
vi.mock('../../widgets/dialogs/ViewBloc', async (actual) => ({ ...(await actual<object>()), toastRefusal: vi.fn() }))

const push = vi.spyOn(QELNavigator, 'push').mockImplementation(() => undefined)
const pushOnce = vi.spyOn(QELNavigator, 'pushOnce').mockResolvedValue(true)
const find = vi.spyOn(SyncServiceDB, 'getBookingById')
afterEach(() => vi.clearAllMocks())

async function tap(fields: Partial<ListedBookingDB>) {
  const row = ListedBookingDBEnt.newInstance({ bookingId: 'b', interestedModels: 'Kilat', ...fields })
  const [booking] = listBookings([row])
  if (booking) await showBooking(booking)
}

test.each<[Partial<ListedBookingDB>, string, object]>([
  [{ bookingStatus: 'DRAFT' }, 'NewNormalBooking', { draftId: 'b' }],
  [{ bookingStatus: 'DRAFT', bookingType: 'Fleet', fleetId: 'f' }, 'NewFleetBooking', { draftId: 'b' }],
])('a draft opens in its form: %j', async (fields, form, origin) => {
  await tap(fields)
  expect(push.mock.calls).toEqual([[form, origin]])
})

test.each<[Partial<ListedBookingDB>, object]>([
  [{ bookingStatus: 'REG' }, { bookingId: 'b' }],
  [{ bookingStatus: 'REG', bookingType: 'Fleet', fleetId: 'f' }, { fleetId: 'f' }],
])('what was sent opens on its page: %j', async (fields, booking) => {
  find.mockResolvedValue([BookingDBEnt.newInstance({ status: '1' })])
  await tap(fields)
  expect(pushOnce.mock.calls).toEqual([['SubmittedBooking', booking]])
})

test('what a customer has begun online opens as that, also among the bookings of a contact', async () => {
  find.mockResolvedValue([BookingDBEnt.newInstance({ status: '1' })])
  await tap({ bookingStatus: 'PRE_BOOKING' })
  expect(push.mock.calls).toEqual([['PreBookingDetail', { preBookingId: 'b' }]])
})

test('a booking that could not be fetched is not called gone', async () => {
  find.mockResolvedValue([])
  await showSubmittedBooking({ bookingId: 'b' }, failed('No internet connection found'))
  expect(toastRefusal).toHaveBeenCalledExactlyOnceWith(failed('No internet connection found'))
  expect(toast).not.toHaveBeenCalled()
})

test('a booking that was deleted meanwhile does not open, and the user hears why', async () => {
  find.mockResolvedValue([BookingDBEnt.newInstance({ status: '0' })])
  await tap({ bookingStatus: 'REG' })
  expect(pushOnce).not.toHaveBeenCalled()
  expect(toast).toHaveBeenCalledExactlyOnceWith('Booking not found')
})

import { expect, test, vi } from 'vitest'
import { UserEnt } from '../../api/User'
import { BookingDBEnt } from '../../db/bookings'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { ALL_VEHICLES, WITHOUT_EV } from '../../model/DashboardEvFilterBean'
import * as UserBloc from '../../user/UserBloc'
import { getPreBookingList } from './getPreBookingList'

const WAITING = { bookingStatus: 'PRE_BOOKING', salesManagerId: 'IC1', salesPersonId: 'IC1' }
const rows = Object.entries({
  fromWebsite: { ...WAITING, assignBy: 'superadmin' },
  undecided: { ...WAITING, bookingStatus: 'pre_booking', assignBy: null },
  electric: { ...WAITING, assignBy: '', evStatus: true },
  ofAnother: { ...WAITING, salesManagerId: 'IC2', salesPersonId: 'IC2' },
  given: { ...WAITING, assignBy: 'U1', salesPersonId: 'IC3' },
  givenByAnother: { ...WAITING, assignBy: 'U2' },
  ownBooking: { bookingStatus: 'TULM_WAIT', salesManagerId: 'IC1', assignBy: '' },
  bookingOfAnother: { bookingStatus: 'TULM_WAIT', salesManagerId: 'IC2', assignBy: '' },
  booked: { bookingStatus: 'NEW', salesManagerId: 'IC1', salesPersonId: 'IC1', assignBy: 'U1' },
}).map(([bookingId, row]) => BookingDBEnt.newInstance({ ...row, bookingId }))

test.each([
  ['a manager has to assign', true, 'UNASSIGNED', ALL_VEHICLES, 'fromWebsite undecided electric'],
  ['a manager has assigned', true, 'ASSIGNED', ALL_VEHICLES, 'given ownBooking booked'],
  ['an adviser has', false, 'UNASSIGNED', ALL_VEHICLES, 'fromWebsite undecided electric givenByAnother'],
  ['an adviser has without electric cars', false, 'UNASSIGNED', WITHOUT_EV, 'fromWebsite undecided givenByAnother'],
] as const)('the pre-bookings that %s', async (_, isManager, type, evFilter, expected) => {
  vi.spyOn(UserBloc, 'isSM').mockReturnValue(isManager)
  vi.spyOn(UserBloc, 'getQuickProfile').mockReturnValue(UserEnt.newInstance({ icNumber: 'IC1', userId: 'U1' }))
  vi.spyOn(SyncServiceDB, 'getOnlineBookings').mockResolvedValue(rows)
  const found = await getPreBookingList(type, evFilter)
  expect(found.map(({ bookingId }) => bookingId).join(' ')).toBe(expected)
})

// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { UserEnt } from '../../api/User'
import { type BookingDB, BookingDBEnt } from '../../db/bookings'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { succeeded } from '../../qel/core/DataResult'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { dialogStack } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { SyncBloc } from '../../sync/SyncBloc'
import * as UserBloc from '../../user/UserBloc'
import * as toasts from '../../widgets/dialogs/toast'
import { PreBookingDetailScreen } from './PreBookingDetailScreen'

const WAITING = { bookingId: 'P1', status: '1', bookingStatus: 'PRE_BOOKING', salesManagerId: 'IC1' }
const ASSIGNED = { ...WAITING, assignBy: 'U1', salesPersonId: 'IC2' }

const open = vi.spyOn(QELNavigator, 'pushForResult')
const close = vi.spyOn(QELNavigator, 'close').mockReturnValue()

beforeEach(() => {
  vi.clearAllMocks()
  QELBusEvent.build()
  const user = UserEnt.newInstance({ userId: 'U1', icNumber: 'IC1' })
  vi.spyOn(UserBloc, 'getQuickProfile').mockReturnValue(user)
  vi.spyOn(UserBloc, 'getLoggedInProfile').mockResolvedValue(user)
  vi.spyOn(UserBloc, 'isTMScreen').mockReturnValue(false)
  vi.spyOn(SyncServiceDB, 'getSAList').mockResolvedValue([])
  vi.spyOn(SyncBloc, 'syncNormalBooking').mockResolvedValue(succeeded())
  vi.spyOn(SyncBloc, 'syncSA').mockResolvedValue(succeeded())
})
afterEach(cleanup)

const store = (row: Partial<BookingDB> | null) =>
  vi.spyOn(SyncServiceDB, 'getBookingById').mockResolvedValue(row ? [BookingDBEnt.newInstance(row)] : [])

async function show(isManager: boolean, row: Partial<BookingDB>) {
  vi.spyOn(UserBloc, 'isSM').mockReturnValue(isManager)
  store(row)
  render(<PreBookingDetailScreen preBookingId="P1" />)
  await screen.findByText('PREBOOK')
}

const REASSIGN = ['ListingSAAssign', { kind: 'pre_booking', items: ['P1'] }] as const
const ASSIGN = ['ListingSAAssign', { ...REASSIGN[1], askAdvisers: expect.any(Function) }] as const
const CONVERT = ['NewNormalBooking', { preBookingId: 'P1' }] as const

test.each([
  ['a manager', true, WAITING, { ASSIGN, 'Convert to Booking': CONVERT }],
  ['a manager who has assigned it', true, ASSIGNED, { 'Re-assign': REASSIGN }],
  ['an adviser', false, ASSIGNED, { 'Convert to Booking': CONVERT }],
  ['a manager whose adviser has booked it', true, { ...ASSIGNED, bookingStatus: 'TULM_WAIT' }, {}],
])('%s leaves the page with what was done, and stays when nothing was', async (_, isManager, row, actions) => {
  await show(isManager, row)
  const offered = screen.getAllByRole('button').map(({ textContent }) => textContent)
  expect(offered.filter((name) => name)).toEqual(Object.keys(actions))
  for (const [name, opened] of Object.entries(actions)) {
    for (const result of [null, true] as const) {
      vi.clearAllMocks()
      open.mockResolvedValue(result)
      await vi.waitFor(() => expect(screen.getByRole('button', { name }).ariaBusy).toBeNull())
      fireEvent.click(screen.getByRole('button', { name }))
      await vi.waitFor(() => expect(open.mock.calls).toEqual([opened]))
      await vi.waitFor(() => expect(screen.getByRole('button', { name }).ariaBusy).toBeNull())
      expect(close).toHaveBeenCalledTimes(result ? 1 : 0)
    }
  }
})

test.each([
  ['is gone', null],
  ['was deleted', { ...ASSIGNED, status: '0' }],
  ['is a booking already', { ...ASSIGNED, bookingStatus: 'TULM_WAIT' }],
])('one that %s opens no form: the page says so and closes', async (_, row) => {
  await show(false, ASSIGNED)
  store(row)
  fireEvent.click(screen.getByRole('button', { name: 'Convert to Booking' }))
  await vi.waitFor(() => expect(close).toHaveBeenCalledOnce())
  expect(open).not.toHaveBeenCalled()
  const notice = dialogStack.dialogs.at(-1)
  render(notice?.content(notice))
  screen.getByText('Pre-booking not found')
})

test('who only follows figures hears that the booking is not theirs to make, and fills in no form', async () => {
  vi.spyOn(UserBloc, 'isTMScreen').mockReturnValue(true)
  const tell = vi.spyOn(toasts, 'toast').mockReturnValue()
  await show(false, ASSIGNED)
  fireEvent.click(screen.getByRole('button', { name: 'Convert to Booking' }))
  await vi.waitFor(() => expect(tell).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('Only its adviser')))
  expect(open).not.toHaveBeenCalled()
  expect(close).not.toHaveBeenCalled()
})

// @vitest-environment jsdom
import { cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { getBookingRows } from '../../bookings/bookingRows'
import { showSubmittedBooking } from '../../bookings/lists/showBooking'
import { BookingDBEnt } from '../../db/bookings'
import { memoryPreferences } from '../../device/memoryPreferences'
import { succeeded } from '../../qel/core/DataResult'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { dialogStack, showQELDialog } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { ScreenContext } from '../../qel/ui/useGoingBack'
import { SyncBloc } from '../../sync/SyncBloc'
import { keepOpenedPush, type PushSubject, takeOpenedPush } from '../../user/openedPush'
import { openProductInformation } from '../openProductInformation'
import { useTappedPush } from './useTappedPush'

vi.mock('../../bookings/bookingRows', () => ({ getBookingRows: vi.fn(async () => []) }))
vi.mock('../../bookings/lists/showBooking', () => ({ showSubmittedBooking: vi.fn() }))
vi.mock('../openProductInformation', () => ({ openProductInformation: vi.fn() }))

const push = vi.spyOn(QELNavigator, 'pushOnce').mockResolvedValue(null)
const showReminders = vi.fn()
const home = () => renderHook(() => useTappedPush(showReminders))

beforeEach(async () => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  vi.spyOn(SyncBloc, 'syncNormalBooking').mockResolvedValue(succeeded())
  vi.spyOn(SyncBloc, 'syncFleetBooking').mockResolvedValue(succeeded())
  await QELSharedPref.build({}, memoryPreferences())
  QELBusEvent.build()
  dialogStack.dialogs.length = 0
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

async function tap(...texts: [PushSubject, ...string[]]) {
  await keepOpenedPush(texts)
  QELBusEvent.get().send({ code: texts[0], data: null, source: 'test' })
  await vi.advanceTimersByTimeAsync(1000)
}

test.each<[texts: [PushSubject, ...string[]], opened: unknown, call: unknown[]]>([
  [['memo'], push, ['Notification']],
  [['announcement'], push, ['Notification', { initialTab: 1 }]],
  [['new video'], openProductInformation, []],
  [['new news'], openProductInformation, [1]],
  [['event'], showReminders, []],
  [['booking', '4711', 'Normal'], showSubmittedBooking, [{ bookingId: '4711' }, succeeded()]],
  [['booking', '4711', 'Your FLEET'], showSubmittedBooking, [{ fleetId: '4711' }, succeeded()]],
])('%j opens what it is about, once: at home, and when it has started the app', async (texts, opened, call) => {
  const { unmount } = home()
  await tap(...texts)
  expect(opened).toHaveBeenCalledExactlyOnceWith(...call)
  unmount()

  dialogStack.dialogs.length = 0
  await tap(...texts)
  home()
  await vi.advanceTimersByTimeAsync(1000)
  expect(vi.mocked(opened as typeof push).mock.calls).toEqual([call, call])
})

test.each([
  ['that the phone has opens after three seconds at most', [BookingDBEnt.newInstance({})], 1],
  ['that is new waits for the server', [], 0],
])('a booking %s', async (_, rows, opened) => {
  vi.mocked(getBookingRows).mockResolvedValueOnce(rows)
  vi.mocked(SyncBloc.syncNormalBooking).mockReturnValue(new Promise(() => {}))
  home()
  await tap('booking', '4711', 'Normal')
  await vi.advanceTimersByTimeAsync(3000)
  expect(showSubmittedBooking).toHaveBeenCalledTimes(opened)
})

test('what the user is at in a dialog ends first, and who signs out meanwhile finds the push at the next visit', async () => {
  const { unmount } = home()
  await vi.advanceTimersByTimeAsync(0)
  const saving = showQELDialog(() => null)
  await tap('memo')
  expect(push).not.toHaveBeenCalled()
  const done = showQELDialog(() => null)
  dialogStack.remove(saving)
  saving.close(null)
  await vi.advanceTimersByTimeAsync(1000)
  expect(push).not.toHaveBeenCalled()

  unmount()
  dialogStack.remove(done)
  done.close(null)
  await vi.advanceTimersByTimeAsync(1000)
  expect(push).not.toHaveBeenCalled()
  expect(takeOpenedPush()).toEqual(['memo'])
})

test.each([
  ['the same user', 1, () => QELNavigator.unlock()],
  ['somebody else', 0, () => QELNavigator.removeLocked()],
])('no push leads past the sign-in, and when %s signs in %i opens', async (_, count, signIn) => {
  QELNavigator.popAllAndPush('Home')
  const screen = QELNavigator.top() ?? null
  renderHook(() => useTappedPush(showReminders), {
    wrapper: ({ children }) => <ScreenContext value={screen}>{children}</ScreenContext>,
  })
  QELNavigator.lock('Login')
  await tap('memo')
  expect(push).not.toHaveBeenCalled()
  signIn()
  await vi.advanceTimersByTimeAsync(1000)
  expect(push).toHaveBeenCalledTimes(count)
})

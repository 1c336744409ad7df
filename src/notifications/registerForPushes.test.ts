// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { UserEnt } from '../api/User'
import { memoryPreferences } from '../device/memoryPreferences'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { QELPush } from '../qel/push/QELPush'
import { registerUserGCM } from '../session/AuthenticationBloc'
import { arePushesAnothers, notePushesAsAnothers } from '../user/pushOwner'
import { getLoggedInProfile } from '../user/UserBloc'
import { registerForPushes } from './registerForPushes'

vi.mock('../session/AuthenticationBloc', () => ({ registerUserGCM: vi.fn() }))
vi.mock('../user/UserBloc', () => ({ getLoggedInProfile: vi.fn(), getQuickProfile: vi.fn() }))
const call = vi.mocked(registerUserGCM)

beforeEach(async () => {
  vi.useFakeTimers()
  await QELSharedPref.build({}, memoryPreferences())
  vi.spyOn(QELPush, 'get').mockReturnValue({ getUserID: async () => 'push-1' } as QELPush)
  vi.mocked(getLoggedInProfile).mockResolvedValue(UserEnt.newInstance({}))
  call.mockReset().mockResolvedValue(false)
})
afterEach(() => {
  vi.useRealTimers()
})

test('a refused device is offered again after growing pauses, and no more once it is accepted', async () => {
  registerForPushes()
  for (const [seconds, calls] of [
    [4, 1],
    [1, 2],
    [9, 2],
    [1, 3],
  ] as const) {
    await vi.advanceTimersByTimeAsync(seconds * 1000)
    expect(call).toHaveBeenCalledTimes(calls)
  }
  call.mockResolvedValue(true)
  await vi.advanceTimersByTimeAsync(3_600_000)
  expect(call).toHaveBeenCalledTimes(4)
})

test('after an answer that got lost, the pushes count as those of the user before', async () => {
  let lose = (_: boolean) => {}
  call.mockReturnValueOnce(new Promise((resolve) => (lose = resolve)))
  registerForPushes()
  await vi.advanceTimersByTimeAsync(0)
  expect(call).toHaveBeenCalled()
  await notePushesAsAnothers()
  expect(arePushesAnothers()).toBe(true)
  call.mockResolvedValue(true)
  lose(false)
  await vi.advanceTimersByTimeAsync(60_000)
})

test('whoever signs in during a call is registered after it, so that the server keeps the later one', async () => {
  let answer = (_: boolean) => {}
  call.mockReturnValueOnce(new Promise((resolve) => (answer = resolve))).mockResolvedValue(true)
  registerForPushes()
  await vi.advanceTimersByTimeAsync(0)
  registerForPushes()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(call).toHaveBeenCalledTimes(1)
  answer(false)
  await vi.advanceTimersByTimeAsync(0)
  expect(call).toHaveBeenCalledTimes(2)
})

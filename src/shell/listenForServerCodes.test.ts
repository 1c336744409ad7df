// @vitest-environment jsdom
import { cleanup, fireEvent, render, renderHook, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { QELBusEvent, type QELBusEventData } from '../qel/core/QELBusEvent'
import { useSafekeeping } from '../qel/ui/putInSafety'
import { dialogStack } from '../qel/ui/QELDialog'
import { QELNavigator, type Route } from '../qel/ui/QELNavigator'
import { hasSession, logout } from '../session/AuthenticationBloc'
import { showBlueAlertDialog } from '../widgets/dialogs/BlueAlertDialog'
import { toastFault } from '../widgets/dialogs/toast'
import { listenForServerCodes } from './listenForServerCodes'

vi.mock('../session/AuthenticationBloc', () => ({ hasSession: vi.fn(), logout: vi.fn() }))

beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(hasSession).mockReturnValue(true)
  vi.mocked(logout).mockImplementation(async () => {
    vi.mocked(hasSession).mockReturnValue(false)
    return true
  })
  QELBusEvent.build()
  listenForServerCodes()
})
afterEach(() => {
  cleanup()
  for (const dialog of [...dialogStack.dialogs]) {
    dialog.dismiss()
    dialogStack.remove(dialog)
  }
  vi.useRealTimers()
})

const notice = () => dialogStack.top()?.options.label

/** The server says so with every answer, and several are on their way. */
async function hear(event: QELBusEventData, time = 0) {
  for (const _ of [1, 2]) QELBusEvent.get().send(event)
  await vi.advanceTimersByTimeAsync(time)
}

const EXPIRED = { code: 'E0010', data: 'Timeout', source: 'test' } as const
const OUTDATED = { code: 'E0400', data: 'Outdated', source: 'test' } as const

test.each<[QELBusEventData, title: string]>([
  [EXPIRED, 'Session Expired'],
  [OUTDATED, 'App Outdated'],
])('$code is told once the open forms are kept by the one who is signed in', async (event, title) => {
  let finish = () => {}
  const keep = vi.fn(() => new Promise<void>((resolve) => (finish = resolve)))
  renderHook(() => useSafekeeping(keep))
  await hear(event)
  expect([keep.mock.calls.length > 0, notice(), hasSession()]).toEqual([true, undefined, true])
  finish()
  await vi.advanceTimersByTimeAsync(5000)
  expect([notice(), dialogStack.modal().length]).toEqual([title, 1])
})

test.each<[string, () => Promise<unknown>]>([
  ['fails', () => Promise.reject(new Error('The device is full'))],
  ['hangs', () => new Promise(() => {})],
])('a form that %s does not hold up the notice for good', async (_, keep) => {
  renderHook(() => useSafekeeping(keep))
  await hear(EXPIRED, 5000)
  expect(notice()).toBe('Session Expired')
})

test.each<[about: string, isKept: boolean, prepare?: (form?: Route) => unknown]>([
  ['in which something is entered', true],
  ['that is untouched', false, (form) => form && Object.assign(form, { hasUnsaved: false })],
  ['whose success is still told', false, (form) => showBlueAlertDialog('Saved!', () => QELNavigator.close(form))],
])('a form %s is kept below the sign-in: %s', async (_, isKept, prepare) => {
  QELNavigator.popAllAndPush('Home')
  QELNavigator.push('ContactUs')
  const form = QELNavigator.top()
  Object.assign(form ?? {}, { hasUnsaved: true })
  prepare?.(form)
  await hear(EXPIRED, 1)
  toastFault('Please enter the title')
  const expiry = dialogStack.top()
  render(expiry?.content(expiry))
  fireEvent.click(screen.getByRole('button', { name: 'Proceed to Login' }))
  await vi.waitFor(() => expect(QELNavigator.top()?.name).toBe('Login'))
  expect(QELNavigator.locked().includes(form as Route)).toBe(isKept)
  expect(dialogStack.dialogs.filter(({ closing }) => !closing)).toEqual([])
})

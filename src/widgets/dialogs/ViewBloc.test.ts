import { afterEach, expect, test, vi } from 'vitest'
import { failed } from '../../qel/core/DataResult'
import { wait } from '../../qel/core/QELCodeUtil'
import { dialogStack } from '../../qel/ui/QELDialog'
import { hasSession } from '../../session/AuthenticationBloc'
import { showRefusal, showSessionExpired, whileLoading } from './ViewBloc'

vi.mock('../../session/AuthenticationBloc', () => ({ hasSession: vi.fn() }))

/** What has been opened and not closed. */
const open = () => dialogStack.dialogs.filter(({ closing }) => !closing)

afterEach(() => {
  for (const dialog of [...dialogStack.dialogs]) {
    dialog.dismiss()
    dialogStack.remove(dialog)
  }
})

test.each([
  ['E0010: Your session has expired', true, 'the notice'],
  ['E0010: Your session has expired', false, 'the refusal'], // nobody was signed in
  ['E0400: This version is too old', false, 'the notice'],
  ['This NRIC is not known', true, 'the refusal'],
])('"%s" with a session: %s, is told by %s', (message, isSignedIn, teller) => {
  vi.mocked(hasSession).mockReturnValue(isSignedIn)
  showRefusal(failed(message))
  expect(open()).toHaveLength(teller === 'the refusal' ? 1 : 0)
})

test('of waits in a row the time counts from the first', async () => {
  vi.useFakeTimers()
  const isSeen = () => dialogStack.top()?.hasCome
  const load = async () => {
    for (const _ of [1, 2, 3]) await whileLoading(() => wait(150))
  }
  load()
  await vi.advanceTimersByTimeAsync(199)
  expect(isSeen()).toBe(false)
  await vi.advanceTimersByTimeAsync(1)
  expect(isSeen()).toBe(true)
  await vi.advanceTimersByTimeAsync(100)
  expect(isSeen(), 'the third').toBe(true)
  vi.useRealTimers()
})

test('nothing is told over the notice of the ended session', () => {
  vi.mocked(hasSession).mockReturnValue(false) // ended with the first answer
  showSessionExpired(() => {})
  showRefusal(failed('E0010: Your session has expired'))
  expect(open()).toHaveLength(1)
})

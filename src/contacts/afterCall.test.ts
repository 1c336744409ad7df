// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { UserEnt } from '../api/User'
import * as UserBloc from '../user/UserBloc'
import { afterCall } from './afterCall'

let visibility = 'visible'
vi.spyOn(document, 'visibilityState', 'get').mockImplementation(() => visibility as DocumentVisibilityState)

function show(state: string) {
  visibility = state
  document.dispatchEvent(new Event('visibilitychange'))
}

test('who comes back from the last call is asked once, the next user of the phone never', () => {
  const user = vi.spyOn(UserBloc, 'getQuickProfile').mockReturnValue(UserEnt.newInstance({ userId: 'caller' }))
  const [first, second, third] = [vi.fn(), vi.fn(), vi.fn()]
  afterCall(first)
  afterCall(second)
  for (const state of ['hidden', 'visible', 'hidden', 'visible']) show(state)
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 1])

  afterCall(third)
  show('hidden')
  user.mockReturnValue(UserEnt.newInstance({ userId: 'other' }))
  show('visible')
  expect(third).not.toHaveBeenCalled()
})

// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { beforeEach, expect, test, vi } from 'vitest'
import { UserEnt } from '../api/User'
import { memoryPreferences } from '../device/memoryPreferences'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { askAnew } from './askAnew'
import { removeLoggedInProfile, saveLoggedInProfile } from './UserBloc'

beforeEach(async () => {
  await QELSharedPref.build({}, memoryPreferences())
  await saveLoggedInProfile(UserEnt.newInstance({ userId: '1001' }))
})

test.each([
  ['is still there', () => {}, 1],
  ['has left', removeLoggedInProfile, 0],
])('without a connection the server is asked once there is one, if the user %s', async (_, meanwhile, times) => {
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  const ask = vi.fn()
  const asked = askAnew(ask)
  await new Promise((resolve) => setTimeout(resolve))
  await meanwhile()
  expect(ask).not.toHaveBeenCalled()
  online.mockRestore()
  dispatchEvent(new Event('online'))
  await asked
  expect(ask).toHaveBeenCalledTimes(times)
})

// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { database } from '../../src/db/AppDatabase'
import { GeneralNotificationDBEnt } from '../../src/db/notifications'
import { registerForPushes } from '../../src/notifications/registerForPushes'
import { handleNotificationOpened, handleNotificationReceived } from '../../src/notifications/setupOneSignal'
import { QELPush } from '../../src/qel/push/QELPush'
import { toQELPushNotification } from '../../src/qel/push/QELPushNotification'
import { fetchLogin, logout } from '../../src/session/AuthenticationBloc'
import { takeOpenedPush } from '../../src/user/openedPush'
import { ADVISER, MANAGER } from '../users'
import { server, startAppOverServer } from './appOverServer'

startAppOverServer()
vi.spyOn(QELPush, 'get').mockReturnValue({ getUserID: async () => 'push-1' } as QELPush)

const owner = async () => (await server.data<{ username: string }>('pushDevices'))[0]?.username
const kept = async () => (await database().getList(GeneralNotificationDBEnt))?.map(({ header }) => header)

async function receive(header: string) {
  await handleNotificationReceived(toQELPushNotification({ additionalData: { header } }))
  await handleNotificationOpened(toQELPushNotification({ additionalData: { type: 'memo' } }))
}

test('until the server has accepted the device for the next user, what comes is for the one before', async () => {
  await fetchLogin('Passw0rd', ADVISER)
  await registerForPushes()
  await receive('For the adviser')
  expect([await owner(), await kept(), takeOpenedPush()]).toEqual([ADVISER, ['For the adviser'], ['memo']])

  await logout()
  await fetchLogin('Passw0rd', MANAGER)
  await server.answers({ path: 'registerGcm', status: 500 })
  const isRegistered = registerForPushes()
  await vi.waitFor(async () => expect((await server.requests()).at(-1)?.path).toBe('registerGcm'))
  await receive('For the adviser')
  expect([await owner(), await kept(), takeOpenedPush()]).toEqual([ADVISER, [], []])

  // The user comes back to the app.
  const comeBack = setInterval(() => document.dispatchEvent(new Event('visibilitychange')), 50)
  await isRegistered
  clearInterval(comeBack)
  await receive('For the manager')
  expect([await owner(), await kept(), takeOpenedPush()]).toEqual([MANAGER, ['For the manager'], ['memo']])
})

// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { removeSessionKey, saveSessionKey, sessionKey } from '../../src/api/SessionKey'
import { UserEnt } from '../../src/api/User'
import { UserService } from '../../src/api/UserService'
import { secureStore } from '../../src/device/SecureStore'
import { fetchLogin, isLoggedIn } from '../../src/session/AuthenticationBloc'
import { getLastLoggedInID, saveLoggedInProfile } from '../../src/user/UserBloc'
import { ApiServer } from './ApiServer'

const ADVISER = '900101145678'
const SURVEY_USER = '990214141155'

let server: ApiServer
beforeAll(async () => {
  server = await ApiServer.start()
})
afterAll(() => server.stop())
beforeEach(async () => {
  await server.reset()
  await removeSessionKey()
  await saveLoggedInProfile(UserEnt.newInstance({ icNumber: ADVISER }))
  await saveSessionKey('the adviser')
})

test('a refused sign-in leaves everything as it was', async () => {
  expect(await fetchLogin('wrong', SURVEY_USER)).toMatchObject({ success: false })
  expect(await isLoggedIn()).toBe(true)
  expect(await sessionKey()).toBe('the adviser')
})

test('a survey user speaks with a key of their own, but nothing of them stays on the device', async () => {
  const result = await fetchLogin('Passw0rd', SURVEY_USER)
  const key = result.data?.user?.token
  expect(key).toBeTruthy()

  await UserService.checkSignature()
  expect((await server.requests()).at(-1)?.headers['x-sessionkey']).toBe(key)
  expect(await secureStore.get('access_token')).toBeNull()
  expect(await isLoggedIn()).toBe(false)
  expect(getLastLoggedInID()).toBe(ADVISER)
})

// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { sessionKey } from '../../src/api/SessionKey'
import { UserService } from '../../src/api/UserService'
import { AppDatabase, database } from '../../src/db/AppDatabase'
import { BookingDraftDBEnt } from '../../src/db/bookings'
import { preferenceStore } from '../../src/device/Preferences'
import { secureStore } from '../../src/device/SecureStore'
import { CalledOff } from '../../src/qel/core/CalledOff'
import { QELSharedPref } from '../../src/qel/core/QELSharedPref'
import { QELDatabase } from '../../src/qel/database/QELDatabase'
import { dialogStack } from '../../src/qel/ui/QELDialog'
import { QELNavigator } from '../../src/qel/ui/QELNavigator'
import {
  clearData,
  fetchLogin,
  hasSession,
  isLoggedIn,
  logout,
  registerUserGCM,
} from '../../src/session/AuthenticationBloc'
import { whileLoading } from '../../src/widgets/dialogs/ViewBloc'
import { ADVISER, MANAGER } from '../users'
import { ApiServer } from './ApiServer'

const PASSWORD = 'Passw0rd'
const SURVEY_USER = '990214141155'

let server: ApiServer
beforeAll(async () => {
  server = await ApiServer.start()
  await QELDatabase.build(AppDatabase)
})
afterAll(() => server.stop())
afterEach(() => vi.restoreAllMocks())
beforeEach(async () => {
  await server.reset()
  await clearData()
  await fetchLogin(PASSWORD, ADVISER)
})

const leaveDraft = () =>
  database().save(BookingDraftDBEnt, BookingDraftDBEnt.newInstance({ previousBookingStep: 'CUSTOMER' }))
const hasDraft = async () => (await database().getList(BookingDraftDBEnt))?.length === 1

test('a refused sign-in leaves everything as it was', async () => {
  await leaveDraft()
  const key = await sessionKey()
  expect(await fetchLogin('wrong', MANAGER)).toMatchObject({ success: false })
  expect(await isLoggedIn()).toBe(true)
  expect(await sessionKey()).toBe(key)
  expect(await hasDraft()).toBe(true)
})

test.each([
  { next: 'a survey user, who never sees them', username: SURVEY_USER, keeps: true },
  {
    next: 'someone who has typed the same number but is called another by the server',
    username: ADVISER,
    changes: { icNumber: '1' },
    keeps: false,
  },
])('drafts stay when the next to sign in is $next: $keeps', async ({ username, changes, keeps }) => {
  await leaveDraft()
  await logout()
  await change(username, changes)
  expect(await fetchLogin(PASSWORD, username)).toMatchObject({ success: true })
  expect(await hasDraft()).toBe(keeps)
})

test('whose drafts they are is known from what an earlier version kept, but not written anywhere to be read', async () => {
  const pref = QELSharedPref.get()
  await leaveDraft()
  await logout()
  await pref.remove('lastUser')
  await pref.save('lastLoggedInID', ADVISER)
  expect(await fetchLogin(PASSWORD, ADVISER)).toMatchObject({ success: true })
  expect(await hasDraft()).toBe(true)
  expect([...(await preferenceStore.loadAll()).values()].join()).not.toContain(ADVISER)
})

test.each([
  { next: 'the same user', username: ADVISER, stays: true },
  { next: 'somebody with a wrong password', username: MANAGER, password: 'wrong', stays: true },
  { next: 'somebody else', username: MANAGER, stays: false },
  { next: 'a survey user', username: SURVEY_USER, stays: false },
])('the form below the sign-in is there after $next: $stays', async ({ username, password = PASSWORD, stays }) => {
  QELNavigator.popAllAndPush('ContactUs')
  await logout()
  QELNavigator.lock('Login')
  const isThere = () => QELNavigator.locked().length > 0
  const atFirstStoring = vi.fn(isThere)
  vi.spyOn(secureStore, 'set').mockImplementationOnce(async () => void atFirstStoring())
  await fetchLogin(password, username)
  for (const { value } of atFirstStoring.mock.results) expect(value).toBe(stays)
  expect(isThere()).toBe(stays)
})

test('two users whom the server does not name are not taken for one', async () => {
  const nameless = { icNumber: null, userId: null }
  await change(ADVISER, nameless)
  await change(MANAGER, nameless)
  await fetchLogin(PASSWORD, ADVISER)
  await leaveDraft()
  await fetchLogin(PASSWORD, MANAGER)
  expect(await hasDraft()).toBe(false)
})

test('a survey user speaks with a key of their own, but nothing of them stays on the device', async () => {
  const result = await fetchLogin(PASSWORD, SURVEY_USER)
  const key = result.data?.user?.token
  expect(key).toBeTruthy()

  await UserService.checkSignature()
  expect((await server.requests()).at(-1)?.headers['x-sessionkey']).toBe(key)
  expect(await secureStore.get('access_token')).toBeNull()
  expect(await isLoggedIn()).toBe(false)

  await logout()
  expect(await sessionKey()).toBe('')
  expect(hasSession()).toBe(false)
})

test('what is waited for in a session is called off with it; signing in and clearing the data go on', async () => {
  const slow = whileLoading(() => new Promise(() => {}))
  await Promise.all([expect(slow).rejects.toThrow(CalledOff), logout()])
  expect(await whileLoading(() => fetchLogin(PASSWORD, MANAGER))).toMatchObject({ success: true })
  expect(await whileLoading(clearData)).toBe(true)
  expect(dialogStack.modal()).toEqual([])
})

test('pushes reach the device for whoever is signed in, and for nobody else', async () => {
  expect(await registerUserGCM('push-1')).toBe(true)
  expect(await server.data('pushDevices')).toMatchObject([{ regId: 'push-1', username: ADVISER }])
  const [login, registration] = (await server.requests()).slice(-2).map(({ body }) => body as Record<string, string>)
  expect(registration).toEqual({ regId: 'push-1', deviceId: login?.deviceId, deviceOs: 'web' })

  await logout()
  expect(await registerUserGCM('push-1')).toBe(false)
})

async function change(username: string, changes = {}) {
  const users = await server.data<{ username: string }>('users')
  await server.setData(
    'users',
    users.map((user) => (user.username === username ? { ...user, ...changes } : user)),
  )
}

// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { QELPush } from '../../src/qel/push/QELPush'
import { QELNavigator } from '../../src/qel/ui/QELNavigator'
import { fetchLogin, logout, openHome } from '../../src/session/AuthenticationBloc'
import { openAfterLogin } from '../../src/shell/signIn/openAfterLogin'
import { ADVISER } from '../users'
import { server, startAppOverServer } from './appOverServer'

startAppOverServer()
beforeEach(() => vi.spyOn(QELPush, 'get').mockReturnValue({ getUserID: async () => 'push-1' } as QELPush))

interface SampleUser {
  readonly username: string
  readonly profile: object
}

/** Changes what the server says of the user. */
async function change(fields: object, profile: object) {
  const users = await server.data<SampleUser>('users')
  const changed = (user: SampleUser) => ({ ...user, ...fields, profile: { ...user.profile, ...profile } })
  await server.setData(
    'users',
    users.map((user) => (user.username === ADVISER ? changed(user) : user)),
  )
}

function openForm() {
  QELNavigator.push('ContactUs')
  const form = QELNavigator.top()
  form?.backListeners.set(1, () => {})
  return form
}

test.each([
  ['the phone number', false, {}, { mobileNumber: '12-3456789' }],
  ['the role', true, {}, { designation: 'Sales Manager' }],
  ['the dealer', true, { dealerCode: 'BS02' }, {}],
  ['a price list', true, { govPriceListCode: 'G2' }, {}],
])('after a change of %s home is built anew once all forms are left: %s', async (_, isAnew, fields, profile) => {
  await fetchLogin('Passw0rd', ADVISER)
  openHome()
  const home = QELNavigator.top()
  const forms = [openForm(), openForm()]
  await change(fields, profile)
  // The second session ends in the same forms.
  for (const _ of [1, 2]) {
    await logout()
    QELNavigator.lock('Login')
    await fetchLogin('Passw0rd', ADVISER)
    await server.clearRequests()
    openAfterLogin()
    await vi.waitFor(async () => {
      const paths = (await server.requests()).map(({ path }) => path)
      expect(paths).toEqual(expect.arrayContaining(['registerGcm', 'syncMasterData']))
    })
  }
  for (const form of forms.reverse()) {
    expect(QELNavigator.top()).toBe(form)
    QELNavigator.close(form)
    await new Promise((resolve) => setTimeout(resolve))
  }
  expect(QELNavigator.top()?.name).toBe('Home')
  expect(QELNavigator.top() !== home).toBe(isAnew)
})

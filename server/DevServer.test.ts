import { connect } from 'node:net'
import { describe, expect, test } from 'vitest'
import { readAccessToken } from '../src/qel/auth/AccessToken'
import { RenewTokenAnswerEnt } from '../src/qel/auth/QELAuth'
import { md5 } from '../src/qel/core/md5'
import { wait } from '../src/qel/core/QELCodeUtil'
import { serverForTests, TestClient } from './TestClient'

const ADVISER = '900101145678'
const NEWCOMER = '000315141166'

const server = serverForTests()
const call: TestClient['call'] = (...request) => server.call(...request)
const signIn = (username: string, password: string) => server.signIn(username, password)

describe('signing in', () => {
  test('gives the user with a session key and without a password', async () => {
    const password = 'D41E98D1EAFA6D6011D3A70F1A5B92F0'
    const answer = await call('POST', '/api/java/login', { username: ADVISER, password, deviceId: null })

    expect(answer).toMatchObject({ status: 200, body: { success: true, message: 'Success' } })
    const { user } = answer.body.data
    expect(user).toMatchObject({ icNumber: ADVISER, isPasswordReset: 1, profile: { designation: 'Sales Advisor' } })
    expect(user.token).toMatch(/^\w{20,}$/)
    for (const secret of ['Passw0rd', password]) expect(JSON.stringify(answer.body)).not.toContain(secret)
  })

  test.each([
    ['a wrong password', { username: ADVISER, password: md5('passw0rd') }],
    ['a password in clear', { username: ADVISER, password: 'Passw0rd' }],
    ['an unknown user', { username: '1', password: md5('Passw0rd') }],
    ['no names', {}],
    ['a list', []],
  ])('is refused with %s', async (_, body) => {
    expect(await call('POST', '/api/java/login', body)).toEqual({
      status: 200,
      body: { success: false, message: 'Invalid NRIC or password', data: null },
    })
  })

  test('works for everybody on the list of sample users', async () => {
    const { body: users } = await call('GET', '/dev/users')
    expect(users.length).toBeGreaterThan(10)
    for (const { username, password, name, role } of users) {
      const { body } = await signIn(username, password)
      expect(body.data.user.profile).toMatchObject({ name, designation: role, icNumber: username })
    }
  })
})

/** A call that only a signed-in user may make. */
const register = (deviceId = 'device-1') =>
  call('POST', '/api/php/registerGcm', { regId: `to ${deviceId}`, deviceId, deviceOs: 'android' })
const expired = { success: false, message: expect.stringContaining('E0010') }

describe('a session key', () => {
  test('opens the calls behind the sign-in until the server forgets it', async () => {
    await server.actAs(ADVISER)
    expect((await register()).body.success).toBe(true)
    expect((await call('GET', '/dev/data/pushDevices')).body).toMatchObject([
      { regId: 'to device-1', username: ADVISER },
    ])

    await call('PUT', '/dev/data/sessions', [])
    expect((await register()).body).toMatchObject(expired)
  })

  test('is asked for', async () => {
    expect((await register()).body).toMatchObject(expired)
    server.headers = { 'x-sessionkey': 'unknown' }
    expect((await register()).body).toMatchObject(expired)
  })
})

describe('passwords', () => {
  /** As a change of password sends them. */
  const paramOf = (next: string, current: string) => Buffer.from(md5(next) + md5(current)).toString('base64')

  test.each([
    ['resetPassword', { newpass: md5('Chosen22') }],
    ['changePassword', { param: paramOf('Chosen22', 'Welcome1') }],
  ])('the first one is replaced by a chosen one with %s, once', async (path, body) => {
    await server.actAs(NEWCOMER, 'Welcome1')
    expect((await signIn(NEWCOMER, 'Welcome1')).body.data.user.isPasswordReset).toBe(0)

    const answer = await call('POST', `/api/php/${path}`, body)

    expect(answer.body.success).toBe(true)
    expect((await signIn(NEWCOMER, 'Welcome1')).body.success).toBe(false)
    expect((await signIn(NEWCOMER, 'Chosen22')).body.data.user.isPasswordReset).toBe(1)
    // The first answer may have been lost. Any other password needs the current one from now on.
    const again = async (password: string) =>
      (await call('POST', '/api/php/resetPassword', { newpass: md5(password) })).body.success
    expect(await again('Chosen22')).toBe(true)
    expect(await again('Chosen33')).toBe(false)
  })

  test('a change ends the sessions and the pushes on all other phones', async () => {
    await server.actAs(NEWCOMER, 'Welcome1')
    await register('a colleague’s')
    const { token } = (await signIn(ADVISER, 'Passw0rd')).body.data.user
    await server.actAs(ADVISER)
    for (const deviceId of ['device-1', 'lost']) await register(deviceId)
    const param = paramOf('Chosen22', 'Passw0rd')
    expect((await call('POST', '/api/php/changePassword', { param })).body.success).toBe(true)
    const { body: devices } = await call('GET', '/dev/data/pushDevices')
    expect(devices.map(({ deviceId }: { deviceId: string }) => deviceId)).toEqual(['a colleague’s', 'device-1'])
    expect((await register()).body.success).toBe(true)
    server.headers = { 'x-sessionkey': token }
    expect((await register()).body).toMatchObject(expired)
  })

  test('a change needs the current one', async () => {
    await server.actAs(ADVISER)
    const change = async (current: string, next: string) => {
      return (await call('POST', '/api/php/changePassword', { param: paramOf(next, current) })).body.success
    }

    expect(await change('Wrong', 'Chosen22')).toBe(false)
    expect(await change('Passw0rd', 'Chosen22')).toBe(true)
    expect(await change('Chosen22', 'Chosen33')).toBe(true)
    expect((await signIn(ADVISER, 'Chosen33')).body.success).toBe(true)
  })
})

test('a token is renewed for its user, but not without a session', async () => {
  const renew = (accessToken: string | null) =>
    call('POST', '/api/auth/auth/renewAccessToken', { accessToken, grantType: 'refresh_token', refreshToken: 'r' })
  const expired = `e30.${Buffer.from('{"sub":"José 陈","exp":1}').toString('base64url')}.sign`

  const { status, body } = await renew(expired)
  expect(status).toBe(200)
  expect(readAccessToken(body.accessToken)).toMatchObject({ userId: 'José 陈', isExpired: false })
  expect(RenewTokenAnswerEnt.toJson(RenewTokenAnswerEnt.toEntity(body))).toEqual(body)
  expect(await renew(null)).toMatchObject({ status: 401 })
})

describe('the list of requests', () => {
  test('tells what was sent to which API, oldest first', async () => {
    await call('POST', '/api/java/public/campaigns/a%2Fb/survey/submit', { name: 'José 陈' }, { 'X-DeviceOs': 'ios' })
    await call('GET', '/api/php/quotations?title=a+b%26c&id=1&id=2&none=')
    await call('POST', '/api/auth/push/registerNew', null)

    const { body } = await call('GET', '/dev/requests')
    expect(body).toMatchObject([
      {
        api: 'java',
        method: 'POST',
        path: 'public/campaigns/a%2Fb/survey/submit',
        query: {},
        headers: { 'x-deviceos': 'ios' },
        body: { name: 'José 陈' },
      },
      {
        api: 'php',
        method: 'GET',
        path: 'quotations',
        query: { title: 'a b&c', id: ['1', '2'], none: '' },
        body: null,
      },
      { api: 'auth', method: 'POST', path: 'push/registerNew', body: null },
    ])
    expect(Math.abs(Date.parse(body[0].at) - Date.now())).toBeLessThan(60_000)

    await call('DELETE', '/dev/requests')
    expect((await call('GET', '/dev/requests')).body).toEqual([])
  })

  test('describes the parts of an upload', async () => {
    const form = new FormData()
    form.append('bookingId', '陈7')
    form.append('sig', new File([new Uint8Array([0, 255, 13, 10, 0])], 'sig.png', { type: 'image/png' }))
    await fetch(`${server.origin}/api/php/changeSignature`, { method: 'POST', body: form })

    expect((await call('GET', '/dev/requests')).body[0].body).toEqual([
      { name: 'bookingId', filename: null, contentType: null, size: 4, text: '陈7' },
      { name: 'sig', filename: 'sig.png', contentType: 'image/png', size: 5 },
    ])
  })
})

describe('a rule', () => {
  const rule = async (given: object) => expect((await call('POST', '/dev/answers', given)).status).toBe(200)
  const login = () => signIn(ADVISER, 'Passw0rd')

  test('answers the next matching requests in place of the server', async () => {
    await rule({ api: 'java', method: 'post', path: 'login', times: 2, status: 503, body: '<h1>Closed</h1>' })
    await rule({ path: 'login', headers: { 'Content-Type': 'application/json' }, body: { success: false } })

    expect(await call('POST', '/api/php/login')).toEqual({ status: 200, body: { success: false } })
    await rule({ path: 'login', body: [1] })
    expect(await login()).toEqual({ status: 503, body: '<h1>Closed</h1>' })
    expect(await login()).toEqual({ status: 503, body: '<h1>Closed</h1>' })
    expect(await login()).toEqual({ status: 200, body: [1] })
    expect((await login()).body.success).toBe(true)
  })

  test('with a delay alone holds back the real answer, and only that one', async () => {
    await rule({ path: 'login', delay: 1000 })
    const order: string[] = []
    const started = performance.now()
    const slow = login().then((answer) => {
      order.push('slow')
      return answer
    })
    while ((await call('GET', '/dev/requests')).body.length === 0);
    await login()
    order.push('fast')

    expect((await slow).body.data.user.icNumber).toBe(ADVISER)
    expect(order).toEqual(['fast', 'slow'])
    expect(performance.now() - started).toBeGreaterThan(990)
  })

  test('with status 0 breaks the connection', async () => {
    await rule({ path: 'login', status: 0 })
    await expect(login()).rejects.toThrow('fetch failed')
    expect((await login()).body.success).toBe(true)
  })

  test('is gone after a reset', async () => {
    await rule({ path: 'login', status: 500, times: 9 })
    await call('POST', '/dev/reset')
    expect((await login()).body.success).toBe(true)
  })
})

describe('the data', () => {
  test('can be replaced and comes back with a reset', async () => {
    const { body: users } = await call('GET', '/dev/data/users')
    const renamed = { ...users[0], username: 'A123', password: 'new' }

    expect((await call('PUT', '/dev/data/users', [renamed])).status).toBe(200)
    expect((await signIn(ADVISER, 'Passw0rd')).body.success).toBe(false)
    expect((await signIn('a123', 'new')).body.success).toBe(true)

    await call('POST', '/dev/reset')
    expect((await call('GET', '/dev/data/users')).body).toEqual(users)
    expect((await call('GET', '/dev/data/sessions')).body).toEqual([])
  })

  test('of a user is what they sign in with: a change ends their sessions, and nobody else’s', async () => {
    const [changed, other] = [ADVISER, '850303142222']
    for (const user of [changed, other]) await signIn(user, 'Passw0rd')
    const { body: users } = await call('GET', '/dev/data/users')
    const isMeant = ({ username }: { username: string }) => username === changed
    const moved = users.map((user: { username: string }) => (isMeant(user) ? { ...user, priceListCode: 'PL02' } : user))
    await call('PUT', '/dev/data/users', moved)
    expect((await call('GET', '/dev/data/sessions')).body).toMatchObject([{ username: other }])
  })

  test('belongs to one server alone', async () => {
    const other = await new TestClient().start()
    await call('PUT', '/dev/data/users', [])
    expect((await other.call('GET', '/dev/users')).body.length).toBeGreaterThan(0)
    other.stop()
  })
})

test.each([
  ['POST', '/dev/answers', undefined, 400, 'JSON object'],
  ['POST', '/dev/answers', [], 400, 'JSON object'],
  ['POST', '/dev/answers', { status: 500 }, 400, '"path"'],
  ['POST', '/dev/answers', { path: 7 }, 400, '"path"'],
  ['POST', '/dev/answers', { path: 'login', api: 'perl' }, 400, '"api"'],
  ['POST', '/dev/answers', { path: 'login', times: 0 }, 400, '"times"'],
  ['POST', '/dev/answers', { path: 'login', delay: '5' }, 400, '"delay"'],
  ['POST', '/dev/answers', { path: 'login', delay: 2 ** 31 }, 400, '"delay"'],
  ['POST', '/dev/answers', { path: 'login', status: 99 }, 400, '"status"'],
  ['POST', '/dev/answers', { path: 'login', headers: { 'a b': 'c' } }, 400, '"headers"'],
  ['POST', '/dev/answers', { path: 'login', headers: { a: 'c\nd' } }, 400, '"headers"'],
  ['POST', '/dev/answers', { path: 'login', dealy: 5 }, 400, '"dealy"'],
  ['PUT', '/dev/data/users', undefined, 400, 'list'],
  ['PUT', '/dev/data/users', { username: 'a' }, 400, 'list'],
  ['PUT', '/dev/data/users', [null], 400, 'Row 0'],
  ['PUT', '/dev/data/users', [{ username: 'a' }, { username: 'a' }], 400, 'Two rows'],
  ['GET', '/dev/data/constructor', undefined, 404, 'users'],
  ['GET', '/dev/nothing', undefined, 404, '/dev/nothing'],
  ['DELETE', '/dev/users', undefined, 405, 'GET'],
  ['GET', '/api/php/nothing', undefined, 404, 'nothing'],
  ['GET', '/api/java/login', undefined, 404, 'login'],
  ['GET', '/api/perl/login', undefined, 404, 'perl'],
])('%s %s %j is refused with %i and a message about %s', async (method, path, body, status, message) => {
  expect(await call(method, path, body)).toMatchObject({
    status,
    body: { success: false, message: expect.stringContaining(message) },
  })
})

test('half a JSON text is refused, and the list of requests shows it', async () => {
  const headers = { 'content-type': 'application/json' }
  const answer = await fetch(`${server.origin}/api/java/login`, { method: 'POST', headers, body: '{"username":' })
  expect(answer.status).toBe(400)
  expect(await answer.json()).toMatchObject({ success: false })
  expect((await call('GET', '/dev/requests')).body[0].body).toBe('{"username":')
})

test('a client that leaves midway does no harm', async () => {
  await call('POST', '/dev/answers', { path: 'login', delay: 50 })
  for (const length of [2, 1000]) {
    const client = connect(server.port, '127.0.0.1')
    client.write(`POST /api/java/login HTTP/1.1\r\nHost: x\r\nContent-Length: ${length}\r\n\r\n{}`)
    await wait(20)
    client.destroy()
  }
  await wait(100)
  expect((await signIn(ADVISER, 'Passw0rd')).body.success).toBe(true)
})

test('every other address is left to the next', async () => {
  for (const path of ['/', '/index.html', '/apiary', '/developers', '/src/api/x.ts?a=/api/php/']) {
    expect((await call('GET', path)).body).toBe('left to the next')
  }
})

// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { once } from 'node:events'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { json } from 'node:stream/consumers'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { secureStore } from '../../device/SecureStore'
import { QELSharedPref } from '../core/QELSharedPref'
import { QELAuth } from './QELAuth'

let server: Server
let baseURL: string
let renewal: { status: number; body: unknown }
let received: { path: string; token: string | undefined; body: unknown }[]

beforeAll(async () => {
  server = createServer(async (request, response) => {
    response.setHeader('Access-Control-Allow-Origin', '*')
    response.setHeader('Access-Control-Allow-Headers', '*, Authorization')
    if (request.method === 'OPTIONS') return response.end()
    const path = request.url ?? ''
    received.push({ path, token: request.headers.authorization, body: await json(request).catch(() => null) })
    const { status, body } = path === '/auth/renewAccessToken' ? renewal : { status: 200, body: {} }
    response.writeHead(status).end(typeof body === 'string' ? body : JSON.stringify(body))
  })
  await once(server.listen(0, '127.0.0.1'), 'listening')
  baseURL = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  await QELSharedPref.build()
})
afterAll(() => {
  server.closeAllConnections()
  server.close()
})

const seconds = (fromNow: number) => Math.floor(Date.now() / 1000) + fromNow
const token = (claims: object) => `e30.${Buffer.from(JSON.stringify(claims)).toString('base64url')}.sign`
const expired = token({ sub: 'José 陈??>>', exp: seconds(-60) })
const fresh = token({ sub: 'José 陈??>>', exp: seconds(3600), iat: seconds(-5) })

async function start(stored: string | null): Promise<QELAuth> {
  await (stored === null ? secureStore.remove('brovlet_access_token') : secureStore.set('brovlet_access_token', stored))
  return new QELAuth({ baseURL, appVersion: '2.5.1' })
}

beforeEach(async () => {
  received = []
  renewal = { status: 200, body: { accessToken: fresh, expiresIn: 3600 } }
  await secureStore.set('brovlet_refresh_token', 'refresh')
})

test('requests that find the token expired share one renewal and go on with the new one', async () => {
  const auth = await start(expired)
  const results = await Promise.all([auth.web.doGET('news'), auth.web.doGET('news'), auth.web.doGET('news')])
  expect(results.every(({ success }) => success)).toBe(true)
  const news = { path: '/news', token: `Bearer ${fresh}` }
  expect(received).toMatchObject([
    {
      path: '/auth/renewAccessToken',
      body: { accessToken: expired, grantType: 'refresh_token', refreshToken: 'refresh' },
    },
    news,
    news,
    news,
  ])

  const restarted = new QELAuth({ baseURL, appVersion: '2.5.1' })
  expect(await restarted.getAccessToken()).toEqual({ text: fresh, userId: 'José 陈??>>', isExpired: false })
  expect(await secureStore.get('brovlet_refresh_token')).toBe('refresh')
})

test.each([
  ['refused', 401, { message: 'No' }],
  ['answered without a token', 200, { refreshToken: 'other' }],
  ['answered with a text that is no token', 200, { accessToken: 'soon', refreshToken: 'other' }],
  ['answered with a web page', 200, '<h1>Hi</h1>'],
])('a renewal that is %s stops the request and changes nothing', async (_, status, body) => {
  renewal = { status, body }
  const auth = await start(expired)
  expect(await auth.web.doGET('news')).toMatchObject({
    success: false,
    code: 1090,
    message: 'Your session has expired, please login again',
  })
  expect(received.map(({ path }) => path)).toEqual(['/auth/renewAccessToken'])
  expect((await auth.getAccessToken())?.text).toBe(expired)
  expect(await secureStore.get('brovlet_refresh_token')).toBe('refresh')
})

test.each([
  ['no token', null, 'news', undefined],
  ['a text that is no token', 'e30.%%%.sign', 'news', undefined],
  ['a token without an end', token({ sub: '1' }), 'news', `Bearer ${token({ sub: '1' })}`],
  ['an expired token on the way to signing in', expired, 'auth/login', `Bearer ${expired}`],
])('%s is not renewed', async (_, stored, path, sent) => {
  await (await start(stored)).web.doGET(path)
  expect(received).toMatchObject([{ path: `/${path}`, token: sent }])
})

test('a token from the future counts as expired', async () => {
  const auth = await start(token({ iat: seconds(60) }))
  expect((await auth.getAccessToken())?.isExpired).toBe(true)
})

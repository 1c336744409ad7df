// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { once } from 'node:events'
import { readFile } from 'node:fs/promises'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import type { ApiRequest } from '../../server/ApiRequest'
import { createDevServer } from '../../server/DevServer'
import { php } from '../../src/api/AppWebService'
import { AuthenticationService } from '../../src/api/AuthenticationService'
import { LoginRequestEnt } from '../../src/api/account'
import { removeSessionKey, saveSessionKey } from '../../src/api/SessionKey'
import { md5 } from '../../src/qel/core/md5'
import { QELBusEvent, type QELBusEventData } from '../../src/qel/core/QELBusEvent'
import { BuildType, loadConfigs } from '../../src/qel/core/QELGlobalConfig'
import { QELSharedPref } from '../../src/qel/core/QELSharedPref'

declare const jsdom: { reconfigure(settings: { url: string }): void }

let server: Server
let origin: string
let announced: QELBusEventData[]

beforeAll(async () => {
  const devServer = createDevServer()
  server = createServer((request, response) => {
    // The page moves to the server below, but jsdom goes on to take it for a foreign one.
    response.setHeader('Access-Control-Allow-Origin', '*')
    response.setHeader('Access-Control-Allow-Headers', '*')
    if (request.method === 'OPTIONS') response.end()
    else devServer(request, response, () => response.end())
  })
  await once(server.listen(0, '127.0.0.1'), 'listening')
  origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  jsdom.reconfigure({ url: `${origin}/` })

  const configs = vi.spyOn(globalThis, 'fetch')
  configs.mockImplementation(async (path) => new Response(await readFile(`public/${path}`, 'utf8')))
  await loadConfigs(BuildType.DEV)
  configs.mockRestore()
  await QELSharedPref.build()
})
afterAll(() => {
  server.closeAllConnections()
  server.close()
})

beforeEach(async () => {
  await fetch(`${origin}/dev/reset`, { method: 'POST' })
  await fetch(`${origin}/dev/requests`, { method: 'DELETE' })
  await removeSessionKey()
  announced = []
  QELBusEvent.build().listen({ onBusEventReceived: (event) => announced.push(event) })
})
afterEach(() => vi.restoreAllMocks())

async function answerNext(path: string, status: number, body: unknown) {
  await fetch(`${origin}/dev/answers`, { method: 'POST', body: JSON.stringify({ path, status, body }) })
}

async function requests(): Promise<ApiRequest[]> {
  return (await fetch(`${origin}/dev/requests`)).json()
}

const login = (password = 'Passw0rd') =>
  AuthenticationService.login(
    LoginRequestEnt.newInstance({ username: '900101145678', password: md5(password), deviceId: 'phone1' }),
  )

describe('signing in', () => {
  test('brings the user, and never speaks for who was signed in before', async () => {
    await saveSessionKey('former')
    const result = await login()
    expect(result).toMatchObject({ success: true, data: { user: { icNumber: '900101145678' } } })
    expect(result.data?.user?.token).toBeTruthy()

    const [request] = await requests()
    expect(request).toMatchObject({
      api: 'java',
      path: 'login',
      headers: { 'x-apiversion': '2.0', 'x-appversion': 'v2.5.1', 'x-deviceos': 'android' },
    })
    expect(request?.headers).not.toHaveProperty('x-sessionkey')
    expect(JSON.stringify(request?.body)).toBe(
      '{"username":"900101145678","password":"D41E98D1EAFA6D6011D3A70F1A5B92F0","deviceId":"phone1"}',
    )
  })

  test.each([
    ['a refusal with a failing status', 401, { success: false, message: 'Wrong password' }, 'Wrong password'],
    ['a refusal with status 200', 200, { success: false, message: 'Wrong password' }, 'Wrong password'],
    ['a success with a failing status', 500, { success: true, message: 'Hello' }, 'Hello'],
    ['a web page', 200, '<h1>Welcome to this hotel</h1>', 'Please try again'],
    ['a failure of the server', 500, 'Oops', 'Please try again'],
  ])('%s is told in one message', async (_, status, body, message) => {
    await answerNext('login', status, body)
    expect(await login()).toMatchObject({ success: false, message })
  })
})

test('the stored session key travels with the next request', async () => {
  await saveSessionKey('mine')
  await php.post('checkSignature')
  await removeSessionKey()
  await php.post('checkSignature')
  expect((await requests()).map(({ headers }) => headers['x-sessionkey'])).toEqual(['mine', undefined])
})

test('an upload fails when its answer says so', async () => {
  const form = new FormData()
  await answerNext('changeSignature', 200, { success: false, message: 'The picture is too large' })
  expect(await php.upload('changeSignature', form)).toMatchObject({
    success: false,
    message: 'The picture is too large',
  })
  await answerNext('changeSignature', 200, { success: true, message: 'Saved' })
  expect(await php.upload('changeSignature', form)).toMatchObject({ success: true, message: 'Saved' })
})

describe('codes of the server', () => {
  const expired = { success: false, message: 'Sorry (E0010), E0400' }

  test.each([
    ['a refused request', 401, () => php.get('checkSignature')],
    ['an upload', 200, () => php.upload('checkSignature', new FormData())],
  ])('are announced after %s', async (_, status, call) => {
    await saveSessionKey('mine')
    await answerNext('checkSignature', status, expired)
    expect(await call()).toMatchObject(expired)
    expect(announced).toEqual([])
    await vi.waitFor(() => expect(announced).toHaveLength(2))
    expect(announced).toEqual([
      { code: 'E0010', data: 'Timeout', source: 'AppWebService' },
      { code: 'E0400', data: 'Outdated', source: 'AppWebService' },
    ])
  })

  test('a late end of the former session leaves the next user signed in', async () => {
    await saveSessionKey('former')
    await answerNext('checkSignature', 401, expired)
    await php.get('checkSignature')
    await saveSessionKey('next')
    await vi.waitFor(() => expect(announced).not.toEqual([]))
    expect(announced.map(({ code }) => code)).toEqual(['E0400'])
  })
})

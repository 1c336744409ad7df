// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { getPaper, php } from '../../src/api/AppWebService'
import { AuthenticationService } from '../../src/api/AuthenticationService'
import { LoginRequestEnt } from '../../src/api/account'
import { BookingService } from '../../src/api/BookingService'
import { LeadService } from '../../src/api/LeadService'
import { QuotationService } from '../../src/api/QuotationService'
import { removeSessionKey, saveSessionKey } from '../../src/api/SessionKey'
import { md5 } from '../../src/qel/core/md5'
import { QELBusEvent, type QELBusEventData } from '../../src/qel/core/QELBusEvent'
import { ApiServer } from './ApiServer'

let server: ApiServer
let announced: QELBusEventData[]

beforeAll(async () => {
  server = await ApiServer.start()
})
afterAll(() => server.stop())

beforeEach(async () => {
  await server.reset()
  await removeSessionKey()
  announced = []
  QELBusEvent.build().listen({ onBusEventReceived: (event) => announced.push(event) })
})
afterEach(() => vi.restoreAllMocks())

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

    const [request] = await server.requests()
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
    await server.answers({ path: 'login', status: status, body: body })
    expect(await login()).toMatchObject({ success: false, message })
  })
})

test('the stored session key travels with the next request', async () => {
  await saveSessionKey('mine')
  await php.post('checkSignature')
  await removeSessionKey()
  await php.post('checkSignature')
  expect((await server.requests()).map(({ headers }) => headers['x-sessionkey'])).toEqual(['mine', undefined])
})

test('a picture is asked for with the session key, but of the app’s own server alone', async () => {
  const key = (await login()).data?.user?.token ?? ''
  await saveSessionKey(key)
  const sent = vi.spyOn(XMLHttpRequest.prototype, 'setRequestHeader')
  const path = '/api/images/bookings/b/signature.png'
  for (const [address, isOwn] of [[path, true] as const, [`http://127.0.0.1:9${path}`, false] as const]) {
    sent.mockClear()
    await getPaper(address)
    expect(sent).toHaveBeenCalled()
    expect(sent.mock.calls.some((header) => header.includes(key))).toBe(isOwn)
  }
})

test('an upload fails when its answer says so', async () => {
  const form = new FormData()
  await server.answers({
    path: 'changeSignature',
    status: 200,
    body: { success: false, message: 'The picture is too large' },
  })
  expect(await php.upload('changeSignature', form)).toMatchObject({
    success: false,
    message: 'The picture is too large',
  })
  await server.answers({ path: 'changeSignature', status: 200, body: { success: true, message: 'Saved' } })
  expect(await php.upload('changeSignature', form)).toMatchObject({ success: true, message: 'Saved' })
})

test.each([
  ['maintenance', 503, '', 'Please try again'],
  ['a page about maintenance', 503, '<h1>Back soon</h1>', 'Please try again'],
  ['maintenance with a reason', 503, { success: false, message: 'Back at noon' }, 'Back at noon'],
  ['a refusal without a reason', 200, { success: false }, 'Please try again'],
  ['a missing page', 404, '', "Oops, this page you're looking for is not found"],
  ['a failure of the server', 500, '', 'Oops, seems like something went wrong'],
])('%s is told in words for the user, of a change and of an upload', async (_, status, body, message) => {
  await server.answers({ path: 'changeSignature', status, body, times: 2 })
  expect(await php.post('changeSignature', null, { tellsConnection: true })).toMatchObject({ success: false, message })
  expect(await php.upload('changeSignature', new FormData())).toMatchObject({ success: false, message })
})

const assignment = { salesPersonId: '1001', leadId: ['1'] }

test.each([
  ['CSM/approveQuotation', () => QuotationService.approveQuotation({ quotationId: '1' })],
  ['CSM/rejectQuotation', () => QuotationService.rejectFleetQuotation({ quotationIds: ['1'], rejectReason: 'No' })],
  ['sm/approveBooking', () => BookingService.SMApproveBooking({ bookingId: '1' })],
  ['leads/assign', () => LeadService.leadAssign(assignment)],
])('a refusal inside a success is a refusal: %s', async (path, decide) => {
  const message = 'Assigned successfully'
  for (const [inner, told] of [
    [{ success: false, message: 'Somebody was faster' }, 'Somebody was faster'],
    [{ success: false }, 'Please try again'],
  ] as const) {
    await server.answers({ path, body: { success: true, message, data: inner } })
    expect(await decide()).toMatchObject({ success: false, message: told })
  }
  await server.answers({ path, body: { success: true, message, data: { success: true, message: 'Done' } } })
  expect(await decide()).toMatchObject({ success: true, message })
})

describe('codes of the server', () => {
  const expired = { success: false, message: 'Sorry (E0010), E0400' }

  test.each([
    ['a refused request', 401, expired, () => php.get('checkSignature')],
    ['a refusal inside a success', 200, { success: true, data: expired }, () => php.get('checkSignature')],
    ['an upload', 200, expired, () => php.upload('checkSignature', new FormData())],
  ])('are announced after %s', async (_, status, body, call) => {
    await saveSessionKey('mine')
    await server.answers({ path: 'checkSignature', status, body })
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
    await server.answers({ path: 'checkSignature', status: 401, body: expired })
    await php.get('checkSignature')
    await saveSessionKey('next')
    await vi.waitFor(() => expect(announced).not.toEqual([]))
    expect(announced.map(({ code }) => code)).toEqual(['E0400'])
  })
})

// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { memoryPreferences } from '../../device/memoryPreferences'
import type { PushFacility, PushListeners } from '../../device/Push'

const device = vi.hoisted(() => ({
  start: vi.fn(),
  getId: vi.fn(),
  isAllowed: vi.fn(),
  askPermission: vi.fn(),
  clear: vi.fn(),
}))
const server = vi.hoisted(() => ({ answer: vi.fn() }))
vi.mock('../../device/Push', () => ({ pushFacility: async (): Promise<PushFacility> => device }))
vi.mock('../../device/HttpClient', () => ({ sendHttp: server.answer }))

const noAnswer = (): Promise<never> => new Promise(() => {})
const failing = async (): Promise<never> => {
  throw new Error('No services')
}
const settings = {
  baseURL: 'https://auth.example/',
  oneSignalAppId: 'app-id',
  notificationOpenedListener: vi.fn(),
  notificationReceivedListener: vi.fn(),
  userIDChangedListener: vi.fn(),
}
const answered = (success: boolean) => ({ status: 200, text: '', json: { success } })
let stored: Map<string, string>

beforeEach(() => {
  vi.resetAllMocks()
  vi.useFakeTimers()
  stored = new Map()
  device.getId.mockResolvedValue(null)
  device.isAllowed.mockResolvedValue(true)
  server.answer.mockResolvedValue(answered(true))
  return () => vi.useRealTimers()
})

/** Begins as after a restart of the app. */
async function build() {
  vi.resetModules()
  const [{ QELPush }, { QELSharedPref }] = await Promise.all([import('./QELPush'), import('../core/QELSharedPref')])
  await QELSharedPref.build({}, memoryPreferences(stored))
  return QELPush
}

async function start() {
  const push = (await build()).build(settings)
  push.connect()
  await vi.advanceTimersByTimeAsync(0)
  const listeners: PushListeners | undefined = device.start.mock.lastCall?.[1]
  return { push, listeners }
}

const faults: [what: string, Partial<PushFacility>][] = [
  ['does not know whether it may', { isAllowed: noAnswer }],
  ['fails', { isAllowed: failing, getId: failing, clear: failing }],
  ['cannot be started', { start: failing, getId: noAnswer, isAllowed: failing }],
  ['loses the answer', { isAllowed: async () => false, askPermission: noAnswer }],
]
test.each(faults)('whoever asks for the id goes on with a provider that %s', async (_, facility) => {
  stored.set('QELPushUserID', '"phone-1"')
  for (const [name, fault] of Object.entries(facility)) device[name as keyof PushFacility].mockImplementation(fault)
  const id = (await start()).push.getUserID()
  await vi.advanceTimersByTimeAsync(1000)
  expect(await id).toBe('phone-1')
})

test('the provider is left alone until the app connects, and the user is asked once', async () => {
  device.getId.mockResolvedValue('phone-1')
  device.isAllowed.mockResolvedValue(false)
  const push = (await build()).build(settings)
  expect(await push.getUserID()).toBe('')
  for (const call of Object.values(device)) expect(call).not.toHaveBeenCalled()

  push.connect()
  push.connect()
  await vi.advanceTimersByTimeAsync(0)
  expect(device.start).toHaveBeenCalledOnce()
  expect(device.askPermission).toHaveBeenCalledOnce()
  expect(settings.userIDChangedListener).toHaveBeenCalledExactlyOnceWith('phone-1')
})

test("another user's notifications go when the provider is there, also if the app ends before", async () => {
  const QELPush = await build()
  QELPush.build(settings)
  QELPush.clear()
  device.clear.mockImplementationOnce(failing)
  await start()
  expect(device.clear).toHaveBeenCalledTimes(1)
  await start()
  expect(device.clear).toHaveBeenCalledTimes(2)
  await start() // what has come since is the user's own
  expect(device.clear).toHaveBeenCalledTimes(2)
})

test('a device registers until the server has accepted its id, and then no more', async () => {
  device.getId.mockResolvedValue('phone-1')
  server.answer.mockRejectedValueOnce(new Error('No connection'))
  await start()
  expect(settings.userIDChangedListener).toHaveBeenCalledExactlyOnceWith('phone-1')

  server.answer.mockResolvedValueOnce(answered(false))
  await start()
  expect(server.answer).toHaveBeenCalledTimes(2)
  document.dispatchEvent(new Event('visibilitychange')) // the user comes back
  await vi.advanceTimersByTimeAsync(0)
  const [{ url, body }] = server.answer.mock.lastCall ?? []
  expect(url).toBe('https://auth.example/push/registerNew')
  expect(JSON.parse(body)).toMatchObject({ userId: null, providerDeviceToken: 'phone-1', deviceOs: 'Web' })

  const calls = server.answer.mock.calls.length
  device.getId.mockResolvedValue('PHONE-1')
  const { listeners, push } = await start()
  listeners?.onIdChange(null, null)
  await vi.advanceTimersByTimeAsync(0)
  expect(server.answer).toHaveBeenCalledTimes(calls)
  expect(settings.userIDChangedListener).toHaveBeenCalledOnce()

  listeners?.onIdChange('phone-2', 'phone-1')
  await vi.advanceTimersByTimeAsync(0)
  expect(server.answer).toHaveBeenCalledTimes(calls + 1)
  device.getId.mockImplementation(failing)
  expect(await push.getUserID()).toBe('phone-2')
})

test.each([
  [{}, { header: '', body: '', data: {}, meta: null }],
  [
    { title: 'Hello', body: 'You', largeIcon: 'car', additionalData: { type: 'memo', extra: 7 } },
    { header: 'Hello', body: 'You', largeIcon: 'car', data: { type: 'memo', extra: 7 }, meta: null },
  ],
  [
    { additionalData: { meta: '{"recipientId":"1001"}' } },
    { data: { meta: '{"recipientId":"1001"}' }, meta: { recipientId: '1001', type: null, actionType: null } },
  ],
])('a notification is handed on whole: %j', async (notification, expected) => {
  const { listeners } = await start()
  listeners?.onReceived(notification)
  expect(settings.notificationReceivedListener).toHaveBeenCalledExactlyOnceWith(expect.objectContaining(expected))
})

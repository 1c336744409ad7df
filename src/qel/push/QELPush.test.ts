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
async function start() {
  vi.resetModules()
  const [{ QELPush }, { QELSharedPref }] = await Promise.all([import('./QELPush'), import('../core/QELSharedPref')])
  await QELSharedPref.build({}, memoryPreferences(stored))
  const push = QELPush.build(settings)
  await vi.advanceTimersByTimeAsync(0)
  const listeners: PushListeners | undefined = device.start.mock.lastCall?.[1]
  return { push, listeners }
}

/** Whether the app may show its first screen after a time. */
async function mayGoOn(push: Awaited<ReturnType<typeof start>>['push'], after: number) {
  let isAnswered = false
  push.waitForAnswer().then(() => {
    isAnswered = true
  })
  await vi.advanceTimersByTimeAsync(after)
  return isAnswered
}

const faults: [what: string, after: number, Partial<PushFacility>][] = [
  ['does not know whether it may', 0, { isAllowed: noAnswer }],
  ['fails', 0, { isAllowed: failing, getId: failing }],
  ['cannot be started', 0, { start: failing, getId: noAnswer, isAllowed: failing }],
  ['loses the answer', 20_000, { isAllowed: async () => false, askPermission: noAnswer }],
]
test.each(faults)('the app starts with a provider that %s, after %i ms', async (_, after, facility) => {
  for (const [name, fault] of Object.entries(facility)) device[name as keyof PushFacility].mockImplementation(fault)
  expect(await mayGoOn((await start()).push, after)).toBe(true)
})

test("the first screen waits for the user's answer, whatever it is", async () => {
  let refuse = (_: boolean) => {}
  device.isAllowed.mockResolvedValue(false)
  device.askPermission.mockReturnValue(
    new Promise((resolve) => {
      refuse = resolve
    }),
  )
  const { push, listeners } = await start()
  expect(await mayGoOn(push, 5000)).toBe(false)
  // What was tapped to start the app is heard of meanwhile.
  listeners?.onOpened({ title: 'Hello' })
  expect(settings.notificationOpenedListener).toHaveBeenCalledOnce()
  refuse(false)
  expect(await mayGoOn(push, 0)).toBe(true)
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

// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { pushPhone } from './PushPhone'

/** The phone's side of the provider's library: how it was called, and the way back of each call. */
const calls: { action: string; values: unknown[] | undefined; answer: (value: unknown) => void }[] = []
const cordova = {
  exec: (answer: (value: unknown) => void, _: unknown, plugin: string, action: string, values?: unknown[]) => {
    expect(plugin).toBe('OneSignalPush')
    calls.push({ action, values, answer })
  },
}
const answer = (action: string, value: unknown) => calls.find((call) => call.action === action)?.answer(value)

beforeEach(() => {
  Object.assign(window, { cordova })
})

test("the provider's notifications and ids come from the phone", async () => {
  const listeners = { onReceived: vi.fn(), onOpened: vi.fn(), onIdChange: vi.fn() }
  pushPhone.start('app-id', listeners)
  expect(calls[0]).toMatchObject({ action: 'setLogLevel', values: [0] })
  expect(calls[1]).toMatchObject({ action: 'init', values: ['app-id'] })

  const notification = { notificationId: '1', title: 'Hello', additionalData: { type: 'memo' }, rawPayload: '{}' }
  answer('addForegroundLifecycleListener', notification)
  expect(listeners.onReceived).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ title: 'Hello' }))
  expect(calls.at(-1)).toMatchObject({ action: 'proceedWithWillDisplay', values: ['1'] }) // the phone shows it as well

  answer('addNotificationClickListener', { notification, result: {} })
  expect(listeners.onOpened).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ additionalData: { type: 'memo' } }),
  )

  answer('addPushSubscriptionObserver', { previous: {}, current: { id: 'phone-1' } })
  expect(listeners.onIdChange).toHaveBeenCalledExactlyOnceWith('phone-1', null)

  const id = pushPhone.getId()
  answer('getPushSubscriptionId', 'phone-1')
  expect(await id).toBe('phone-1')
  const asked = pushPhone.askPermission()
  expect(calls.at(-1)).toMatchObject({ action: 'requestPermission', values: [true] })
  answer('requestPermission', false)
  expect(await asked).toBe(false)
  pushPhone.clear()
  expect(calls.at(-1)).toMatchObject({ action: 'clearAllNotifications' })
})

import { expect, test, vi } from 'vitest'
import { comesOnline } from './Connectivity'

type Listener = (status: { connected: boolean }) => unknown

const phone = vi.hoisted(() => ({ listeners: [] as Listener[] }))
vi.mock('./platform', () => ({ onPhone: true }))
vi.mock('@capacitor/network', () => ({
  Network: {
    addListener: async (_: string, listener: Listener) => {
      phone.listeners.push(listener)
      return { remove: async () => phone.listeners.splice(phone.listeners.indexOf(listener), 1) }
    },
  },
}))

test('the phone is listened to until it has a network, and no longer', async () => {
  const ended = vi.fn()
  const waiting = comesOnline().then(ended)
  await vi.waitFor(() => expect(phone.listeners).toHaveLength(1))
  await phone.listeners[0]?.({ connected: false })
  expect(ended).not.toHaveBeenCalled()
  await phone.listeners[0]?.({ connected: true })
  await waiting
  expect(phone.listeners).toEqual([])
})

// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { followTextSize } from './TextSize'

const phone = vi.hoisted(() => ({ onPhone: true, addListener: vi.fn(), getPreferred: vi.fn(), set: vi.fn() }))
vi.mock('./platform', () => phone)
vi.mock('@capacitor/app', () => ({ App: phone }))
vi.mock('@capacitor/text-zoom', () => ({ TextZoom: phone }))

const scale = () => document.documentElement.style.getPropertyValue('--text-scale')

test('text is as large as the user has chosen, at the start and at each return, up to twice its own size', async () => {
  phone.getPreferred.mockResolvedValue({ value: 1.5 })
  await followTextSize()
  expect(scale()).toBe('1.5')
  expect(phone.set, 'not enlarged by Android as well').toHaveBeenCalledExactlyOnceWith({ value: 1 })

  const [event, changed] = phone.addListener.mock.lastCall ?? []
  expect(event).toBe('appStateChange')
  phone.getPreferred.mockResolvedValue({ value: 3.1 })
  await changed({ isActive: false })
  expect(scale()).toBe('1.5')
  await changed({ isActive: true })
  expect(scale()).toBe('2')
})

import { expect, test, vi } from 'vitest'
import { followTextSize } from './TextSize'

const phone = vi.hoisted(() => ({ onPhone: true, addListener: vi.fn(), getPreferred: vi.fn(), set: vi.fn() }))
vi.mock('./platform', () => phone)
vi.mock('@capacitor/app', () => ({ App: phone }))
vi.mock('@capacitor/text-zoom', () => ({ TextZoom: phone }))

test('the text has the size that the user has chosen, at the start and at each return, up to twice its own', async () => {
  phone.getPreferred.mockResolvedValue({ value: 1.5 })
  await followTextSize()
  expect(phone.set).toHaveBeenCalledExactlyOnceWith({ value: 1.5 })

  const [event, changed] = phone.addListener.mock.lastCall ?? []
  expect(event).toBe('appStateChange')
  phone.getPreferred.mockResolvedValue({ value: 3.1 })
  changed({ isActive: false })
  await changed({ isActive: true })
  expect(phone.set.mock.calls.slice(1)).toEqual([[{ value: 2 }]])
})

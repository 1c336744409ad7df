// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { setStatusBar } from './StatusBar'

const phone = vi.hoisted(() => ({ onPhone: true, setStyle: vi.fn() }))
vi.mock('./platform', () => phone)
vi.mock('@capacitor/core', async (original) => ({ ...(await original<object>()), SystemBars: phone }))

test.each([
  [false, 'DARK'],
  [true, 'LIGHT'],
])('the signs of the upper bar alone follow the screen: dark %s', async (darkIcons, style) => {
  await setStatusBar('red', darkIcons)
  expect(phone.setStyle).toHaveBeenLastCalledWith({ style, bar: 'StatusBar' })
  expect(document.documentElement.style.getPropertyValue('--status-bar-color')).toBe('red')
})

// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'

beforeEach(() => vi.resetModules())

const start = async () => (await import('./DeviceInformation')).getDeviceInfo

test('a browser keeps its id over a restart', async () => {
  const first = await (await start())()
  vi.resetModules()
  const second = await (await start())()
  expect(first?.uuid).toMatch(/^[\da-f-]{36}$/)
  expect(second?.uuid).toBe(first?.uuid)
})

test('a phone that does not tell at first is asked again', async () => {
  const getInfo = vi
    .fn()
    .mockRejectedValueOnce(new Error('busy'))
    .mockResolvedValue({ model: 'Tablet 5 平板', osVersion: '14', androidSDKVersion: 34 })
  vi.doMock('./platform', () => ({ onPhone: true, platformName: 'android' }))
  vi.doMock('@capacitor/device', () => ({ Device: { getInfo, getId: async () => ({ identifier: 'a1' }) } }))
  const getDeviceInfo = await start()
  expect(await getDeviceInfo()).toBeNull()
  expect(await getDeviceInfo()).toEqual({ model: 'Tablet 5', platform: 'Android', version: '34', uuid: 'a1' })
})

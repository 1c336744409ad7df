import 'fake-indexeddb/auto'
import { beforeEach, expect, test, vi } from 'vitest'
import { memoryPreferences } from '../device/memoryPreferences'

beforeEach(() => vi.resetModules())

/** Starts the app's part that keeps the key, with what the preferences hold at that moment. */
async function start(preferences: Map<string, string>) {
  const { QELSharedPref } = await import('../qel/core/QELSharedPref')
  await QELSharedPref.build({}, memoryPreferences(preferences))
  return import('./SessionKey')
}

test('a key from the plain preferences moves into the key store', async () => {
  const preferences = new Map([['access_token', '"old"']])
  expect(await (await start(preferences)).sessionKey()).toBe('old')
  expect(preferences.size).toBe(0)

  vi.resetModules()
  const again = await start(preferences)
  expect(await again.sessionKey()).toBe('old')
  await again.removeSessionKey()

  vi.resetModules()
  expect(await (await start(preferences)).sessionKey()).toBe('')
})

test('a key saved while the old one still moves is the one that stays', async () => {
  const preferences = new Map([['access_token', '"old"']])
  const { sessionKey, saveSessionKey } = await start(preferences)
  await Promise.all([sessionKey(), saveSessionKey('fresh')])
  expect(await sessionKey()).toBe('fresh')

  vi.resetModules()
  expect(await (await start(preferences)).sessionKey()).toBe('fresh')
})

test('a key store that cannot be read once signs nobody out', async () => {
  await (await start(new Map())).saveSessionKey('kept')
  vi.resetModules()
  const { sessionKey } = await start(new Map())
  const { secureStore } = await import('../device/SecureStore')
  vi.spyOn(secureStore, 'get').mockRejectedValueOnce(new Error('locked'))
  await expect(sessionKey()).rejects.toThrow('Please try again')
  expect(await sessionKey()).toBe('kept')
})

test('a key that is only held speaks for its user, and is gone after a restart', async () => {
  const { sessionKey, holdSessionKey, removeSessionKey } = await start(new Map())
  await removeSessionKey()
  holdSessionKey('survey')
  expect(await sessionKey()).toBe('survey')

  vi.resetModules()
  expect(await (await start(new Map())).sessionKey()).toBe('')
})

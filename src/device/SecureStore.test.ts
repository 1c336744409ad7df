import 'fake-indexeddb/auto'
import { beforeEach, describe, expect, test, vi } from 'vitest'

beforeEach(() => vi.resetModules())

async function start() {
  return (await import('./SecureStore')).secureStore
}

describe('in a browser', () => {
  test('a text survives a restart and cannot be read from the database', async () => {
    const text = 'a session key of 陈'
    await (await start()).set('token', text)

    vi.resetModules()
    expect(await (await start()).get('token')).toBe(text)

    const stored = await everythingStored()
    const sealingKey = stored.find((entry) => entry instanceof CryptoKey)
    expect(sealingKey?.extractable).toBe(false)
    const bytes = stored.flatMap((entry) => ('data' in entry ? [Buffer.from(entry.data).toString()] : []))
    expect(bytes).toHaveLength(1)
    expect(bytes[0]).not.toContain('session')
  })

  test('what is removed right after it was stored is gone', async () => {
    const store = await start()
    await Promise.all([store.set('token', 'old'), store.remove('token')])
    expect(await store.get('token')).toBeNull()
  })
})

test('on a phone, a slow removal leaves what was stored after it', async () => {
  const items = new Map<string, string>()
  vi.doMock('./platform', () => ({ onPhone: true }))
  vi.doMock('@aparajita/capacitor-secure-storage', () => ({
    SecureStorage: {
      getItem: async (key: string) => items.get(key) ?? null,
      setItem: async (key: string, text: string) => void items.set(key, text),
      removeItem: async (key: string) => {
        await new Promise((resolve) => setTimeout(resolve, 20))
        items.delete(key)
      },
    },
  }))
  const store = await start()
  await store.set('token', 'old')
  await Promise.all([store.remove('token'), store.set('token', 'fresh')])
  expect(await store.get('token')).toBe('fresh')
})

function everythingStored(): Promise<(CryptoKey | { data: ArrayBuffer })[]> {
  return new Promise((resolve, reject) => {
    const opening = indexedDB.open('tulm.keys')
    opening.onerror = () => reject(opening.error)
    opening.onsuccess = () => {
      const reading = opening.result.transaction('entries').objectStore('entries').getAll()
      reading.onsuccess = () => resolve(reading.result)
    }
  })
}

import 'fake-indexeddb/auto'
import { Capacitor } from '@capacitor/core'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'

interface Entry {
  readonly prefixedKey: string
  readonly data: string
}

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

describe('on an iPhone', () => {
  const items = new Map<string, string>()
  const native = {
    internalGetItem: async ({ prefixedKey }: Entry) => ({ data: items.get(prefixedKey) ?? null }),
    internalSetItem: vi.fn(async ({ prefixedKey, data }: Entry) => void items.set(prefixedKey, data)),
    internalRemoveItem: async ({ prefixedKey }: Entry) => {
      await new Promise((resolve) => setTimeout(resolve, 20))
      return { success: items.delete(prefixedKey) }
    },
  }

  beforeEach(() => {
    items.clear()
    vi.stubGlobal('webkit', { messageHandlers: { bridge: {} } })
    Object.assign(Capacitor, {
      PluginHeaders: [
        { name: 'SecureStorage', methods: Object.keys(native).map((name) => ({ name, rtype: 'promise' })) },
      ],
      nativePromise: (_: string, name: keyof typeof native, options: Entry) => native[name](options),
    })
  })
  afterEach(() => vi.unstubAllGlobals())

  test('a slow removal takes what was stored before it, and leaves what came after', async () => {
    const store = await start()
    await store.set('token', 'old')
    const found = [store.remove('token'), store.get('token'), store.set('token', 'fresh'), store.get('token')]
    expect(await Promise.all(found)).toEqual([undefined, null, undefined, 'fresh'])
  })

  test('a store that has failed once works again', async () => {
    const store = await start()
    native.internalSetItem.mockRejectedValueOnce(new Error('The keychain is busy'))
    await expect(store.set('token', 'lost')).rejects.toThrow('busy')
    await store.set('token', 'fresh')
    expect(await store.get('token')).toBe('fresh')
  })

  test('what is stored does not go along to the next phone, and can be read while this one is locked', async () => {
    await (await start()).set('token', 'secret')
    const { KeychainAccess } = await import('@aparajita/capacitor-secure-storage')
    expect(native.internalSetItem).toHaveBeenLastCalledWith(
      expect.objectContaining({ data: 'secret', access: KeychainAccess.afterFirstUnlockThisDeviceOnly }),
    )
  })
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

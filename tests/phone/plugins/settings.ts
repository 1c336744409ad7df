import type { NativePlugin } from './NativePlugin'

/** After PreferencesPlugin. */
export const preferences = (stored: Map<string, string>): NativePlugin => ({
  keys: () => ({ keys: [...stored.keys()] }),
  get: ({ key }: { key: string }) => ({ value: stored.get(key) ?? null }),
  set: ({ key, value = '' }: { key: string; value?: string }) => void stored.set(key, value),
  remove: ({ key }: { key: string }) => void stored.delete(key),
})

interface Key {
  prefixedKey: string
  data?: string
}

/** After SecureStorage. */
export const secureStorage = (stored: Map<string, string>): NativePlugin => ({
  internalGetItem: ({ prefixedKey }: Key) => ({ data: stored.get(prefixedKey) ?? null }),
  internalSetItem: ({ prefixedKey, data }: Key) => {
    if (data === undefined) throw new Error('The data is in an invalid format')
    stored.set(prefixedKey, data)
  },
  internalRemoveItem: ({ prefixedKey }: Key) => ({ success: stored.delete(prefixedKey) }),
})

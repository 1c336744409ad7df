import { onPhone } from './platform'

interface Store {
  get(key: string): Promise<string | null>
  set(key: string, text: string): Promise<void>
  remove(key: string): Promise<void>
}

const phoneStore: Store = {
  async get(key) {
    const { SecureStorage } = await import('@aparajita/capacitor-secure-storage')
    return SecureStorage.getItem(key)
  },
  async set(key, text) {
    const { KeychainAccess, SecureStorage } = await import('@aparajita/capacitor-secure-storage')
    // An iPhone's backup would else take it along to the next phone. While locked, the phone may still load the page
    // anew: without the keys it would find nobody signed in.
    await SecureStorage.setDefaultKeychainAccess(KeychainAccess.afterFirstUnlockThisDeviceOnly)
    await SecureStorage.setItem(key, text)
  },
  async remove(key) {
    const { SecureStorage } = await import('@aparajita/capacitor-secure-storage')
    await SecureStorage.removeItem(key)
  },
}

interface Sealed {
  readonly iv: Uint8Array<ArrayBuffer>
  readonly data: ArrayBuffer
}

const SEALING_KEY = '*'
const AES = 'AES-GCM'

/** Texts sealed with a key that the page can use but nobody can read out. */
const browserStore: Store = {
  async get(key) {
    const sealed = await inDatabase<Sealed | undefined>('readonly', (entries) => entries.get(key))
    if (!sealed) return null
    const bytes = await crypto.subtle.decrypt({ name: AES, iv: sealed.iv }, await sealingKey(), sealed.data)
    return new TextDecoder().decode(bytes)
  },
  async set(key, text) {
    const iv = crypto.getRandomValues(new Uint8Array(12))
    const data = await crypto.subtle.encrypt({ name: AES, iv }, await sealingKey(), new TextEncoder().encode(text))
    await inDatabase('readwrite', (entries) => entries.put({ iv, data } satisfies Sealed, key))
  },
  async remove(key) {
    await inDatabase('readwrite', (entries) => entries.delete(key))
  },
}

async function sealingKey(): Promise<CryptoKey> {
  const key = await inDatabase<CryptoKey | undefined>('readonly', (entries) => entries.get(SEALING_KEY))
  if (key) return key
  const fresh = await crypto.subtle.generateKey({ name: AES, length: 256 }, false, ['encrypt', 'decrypt'])
  await inDatabase('readwrite', (entries) => entries.put(fresh, SEALING_KEY))
  return fresh
}

async function inDatabase<T>(mode: IDBTransactionMode, step: (entries: IDBObjectStore) => IDBRequest): Promise<T> {
  const database = await openDatabase()
  try {
    const transaction = database.transaction('entries', mode)
    const request = step(transaction.objectStore('entries'))
    return await new Promise((resolve, reject) => {
      transaction.oncomplete = () => resolve(request.result)
      transaction.onabort = () => reject(transaction.error)
    })
  } finally {
    database.close()
  }
}

function openDatabase(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const opening = indexedDB.open('tulm.keys', 1)
    opening.onupgradeneeded = () => opening.result.createObjectStore('entries')
    opening.onsuccess = () => resolve(opening.result)
    opening.onerror = () => reject(opening.error)
  })
}

const store = onPhone ? phoneStore : browserStore
let last: Promise<unknown> = Promise.resolve()

/** Steps run one after another, so that a slow removal cannot delete what was stored after it. */
function inTurn<T>(step: () => Promise<T>): Promise<T> {
  const turn = last.then(step)
  last = turn.catch(() => {})
  return turn
}

/** The device's store for keys and tokens. */
export const secureStore: Store = {
  get: (key) => inTurn(() => store.get(key)),
  set: (key, text) => inTurn(() => store.set(key, text)),
  remove: (key) => inTurn(() => store.remove(key)),
}

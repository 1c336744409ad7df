import { base64ToBytes, bytesToBase64 } from '../device/base64'
import { secureStore } from '../device/SecureStore'
import { errorText, logQEL } from '../qel/core/logQEL'
import { QELSharedPref } from '../qel/core/QELSharedPref'

/** Texts that lie in the preferences encrypted, with a key from the key store. */
const KEY = 'profile_key'
const AES = 'AES-GCM'
const IV_LENGTH = 12

/** For when a user signs in: the phone is unlocked then, and a key that is not there was never made. */
export async function saveSealed(name: string, text: string): Promise<void> {
  await seal(name, text, (await findKey()) ?? (await makeKey()))
}

/** Null when there is no such text, or when it can no longer be read. Fails when the key store does. */
export async function readSealed(name: string): Promise<string | null> {
  const sealed = QELSharedPref.get().getString(name)
  const key = sealed && (await findKey())
  if (!key) return null
  try {
    const bytes = base64ToBytes(sealed)
    const iv = bytes.slice(0, IV_LENGTH)
    const data = await crypto.subtle.decrypt({ name: AES, iv }, key, bytes.slice(IV_LENGTH))
    return new TextDecoder().decode(data)
  } catch (error) {
    logQEL('sealedPreferences', `${name} cannot be read : ${errorText(error)}`)
    return null
  }
}

/** Seals what an earlier version of the app has kept in clear. Without a key that waits for the next sign-in. */
export async function sealPlain(plainName: string, name: string): Promise<void> {
  const pref = QELSharedPref.get()
  const text = pref.getString(plainName)
  const key = text && (await findKey())
  if (!key) return
  // Where both are left, the sealed one is the newer.
  if (!pref.getString(name)) await seal(name, text, key)
  await pref.remove(plainName)
}

async function seal(name: string, text: string, key: CryptoKey): Promise<void> {
  const iv = crypto.getRandomValues(new Uint8Array(IV_LENGTH))
  const data = await crypto.subtle.encrypt({ name: AES, iv }, key, new TextEncoder().encode(text))
  await QELSharedPref.get().save(name, bytesToBase64(new Uint8Array([...iv, ...new Uint8Array(data)])))
}

/** Until it is first unlocked, an iPhone says that there is no key. Another one would cost all that is sealed. */
async function findKey(): Promise<CryptoKey | null> {
  const text = await secureStore.get(KEY)
  return text ? importKey(text) : null
}

async function makeKey(): Promise<CryptoKey> {
  const text = bytesToBase64(crypto.getRandomValues(new Uint8Array(32)))
  await secureStore.set(KEY, text)
  return importKey(text)
}

function importKey(text: string): Promise<CryptoKey> {
  return crypto.subtle.importKey('raw', base64ToBytes(text), AES, false, ['encrypt', 'decrypt'])
}

import { type User, UserEnt } from '../api/User'
import { base64ToBytes, bytesToBase64 } from '../device/base64'
import { secureStore } from '../device/SecureStore'
import { errorText, logQEL } from '../qel/core/logQEL'
import { QELSharedPref } from '../qel/core/QELSharedPref'

/**
 * The signed-in user's record as it is kept on the device. It carries the session and merchant keys,
 * so it lies in the preferences encrypted, with a key from the key store.
 */
const PROFILE = 'loggedInProfile'
const KEY = 'profile_key'
const AES = 'AES-GCM'
const IV_LENGTH = 12

export async function saveProfile(user: User): Promise<void> {
  const iv = crypto.getRandomValues(new Uint8Array(IV_LENGTH))
  const text = new TextEncoder().encode(JSON.stringify(UserEnt.toJson(user)))
  const data = await crypto.subtle.encrypt({ name: AES, iv }, await profileKey(), text)
  await QELSharedPref.get().save(PROFILE, bytesToBase64(new Uint8Array([...iv, ...new Uint8Array(data)])))
}

/** Null when nobody is signed in, or when the record can no longer be read. */
export async function loadProfile(): Promise<User | null> {
  const text = QELSharedPref.get().getString(PROFILE)
  if (!text) return null
  try {
    const bytes = base64ToBytes(text)
    const iv = bytes.slice(0, IV_LENGTH)
    const data = await crypto.subtle.decrypt({ name: AES, iv }, await profileKey(), bytes.slice(IV_LENGTH))
    return UserEnt.toEntity(JSON.parse(new TextDecoder().decode(data)))
  } catch (error) {
    logQEL('UserBloc', `The signed-in user cannot be read : ${errorText(error)}`)
    return null
  }
}

export function removeProfile(): Promise<void> {
  return QELSharedPref.get().remove(PROFILE)
}

async function profileKey(): Promise<CryptoKey> {
  let text = await secureStore.get(KEY)
  if (!text) {
    text = bytesToBase64(crypto.getRandomValues(new Uint8Array(32)))
    await secureStore.set(KEY, text)
  }
  return crypto.subtle.importKey('raw', base64ToBytes(text), AES, false, ['encrypt', 'decrypt'])
}

import { secureStore } from '../device/SecureStore'
import { loadSecret } from '../qel/core/loadSecret'
import { errorText, logQEL } from '../qel/core/logQEL'
import { QELSharedPref } from '../qel/core/QELSharedPref'

const NAME = 'access_token'

/** Kept in memory too: every request carries the key. */
let current: Promise<string> | null = null

/** The key that tells the server who is signed in, empty when nobody is. Fails when the key store does. */
export function sessionKey(): Promise<string> {
  current ??= load()
  return current
}

export async function saveSessionKey(key: string): Promise<void> {
  current = Promise.resolve(key)
  await Promise.all([secureStore.set(NAME, key), QELSharedPref.get().remove(NAME)])
}

/** Speaks for a user who only fills in a survey. The key is gone with the next start, and nobody counts as signed in. */
export function holdSessionKey(key: string): void {
  current = Promise.resolve(key)
}

export async function removeSessionKey(): Promise<void> {
  current = Promise.resolve('')
  await Promise.all([secureStore.remove(NAME), QELSharedPref.get().remove(NAME)])
}

function load(): Promise<string> {
  const reading = loadSecret(NAME).then(
    (key) => key ?? '',
    (error) => {
      logQEL('SessionKey', `The key store cannot be read : ${errorText(error)}`)
      // A request without the key would end the session. The next one reads it anew.
      if (current === reading) current = null
      throw new Error('Please try again')
    },
  )
  return reading
}

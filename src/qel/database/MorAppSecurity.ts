import { databaseFiles } from '../../device/DatabaseFiles'
import { secureStore } from '../../device/SecureStore'
import { decryptFile, encryptFile } from '../core/aesCrypt'
import { logQEL } from '../core/logQEL'

const TAG = 'MorAppSecurity'
const KEY_NAME = 'caiqqadxq'
const KEY_LENGTH = 32
const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'

// A copy is made in full before the other is removed, so that the app may be ended after any step.

/** Restores a database from its encrypted copy, if there is one. */
export async function secureOpenFile(name: string): Promise<void> {
  const encrypted = await databaseFiles.read(`${name}.aes`)
  if (!encrypted) return
  // Where both are left, the plain one is never the older.
  if (!(await databaseFiles.read(name))) {
    const plain = await decryptFile(encrypted, await getSecureKey())
    if (plain) {
      await databaseFiles.write(name, plain)
    } else {
      const kept = `${name}.${Date.now()}.aes`
      logQEL(TAG, `${name} cannot be decrypted and is kept as ${kept}`)
      await databaseFiles.write(kept, encrypted)
    }
  }
  await databaseFiles.remove(`${name}.aes`)
}

/** Puts an encrypted copy in the place of a closed database. */
export async function secureCloseFile(name: string): Promise<void> {
  logQEL(TAG, 'invoke to secureCloseFile')
  const plain = await databaseFiles.read(name)
  if (!plain) return
  await databaseFiles.write(`${name}.aes`, await encryptFile(plain, await getSecureKey()))
  await databaseFiles.remove(name)
  logQEL(TAG, 'complete secureCloseFile')
}

/** The password of the encrypted copies. Each installation makes its own. */
async function getSecureKey(): Promise<string> {
  const stored = await secureStore.get(KEY_NAME)
  if (stored !== null) return stored
  const made = getRandomString()
  await secureStore.set(KEY_NAME, made)
  return made
}

function getRandomString(): string {
  let text = ''
  while (text.length < KEY_LENGTH) {
    const [byte = 0] = crypto.getRandomValues(new Uint8Array(1))
    // With the highest bytes, the first letters would be likelier than the others.
    if (byte < 256 - (256 % LETTERS.length)) text += LETTERS[byte % LETTERS.length]
  }
  return text
}

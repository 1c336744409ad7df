import { secureStore } from '../../device/SecureStore'
import { QELSharedPref } from './QELSharedPref'

/** A text of the key store. Earlier versions of the app kept some in the plain preferences, from where they move. */
export async function loadSecret(name: string): Promise<string | null> {
  const plain = QELSharedPref.get().getString(name)
  if (plain) {
    await secureStore.set(name, plain)
    await QELSharedPref.get().remove(name)
  }
  return secureStore.get(name)
}

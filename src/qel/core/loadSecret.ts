import { secureStore } from '../../device/SecureStore'
import { QELSharedPref } from './QELSharedPref'

/** A text of the key store. */
export async function loadSecret(name: string): Promise<string | null> {
  await hideSecret(name)
  return secureStore.get(name)
}

/** Moves a text to the key store that an earlier version of the app has left in the plain preferences. */
export async function hideSecret(name: string): Promise<void> {
  const plain = QELSharedPref.get().getString(name)
  if (!plain) return
  await secureStore.set(name, plain)
  await QELSharedPref.get().remove(name)
}

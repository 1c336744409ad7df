import { CapacitorCookies } from '@capacitor/core'
import { onPhone } from './platform'

/** Servers set cookies by themselves, as do gateways before them, and a phone sends them along whoever is at it by then. */
export async function clearCookies(): Promise<void> {
  // Nobody is kept signed in by cookies that stay: the next sign-in tries again.
  if (onPhone) await CapacitorCookies.clearAllCookies().catch(() => {})
}

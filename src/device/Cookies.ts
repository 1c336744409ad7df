import { CapacitorCookies } from '@capacitor/core'
import { onPhone } from './platform'

/** Servers set cookies by themselves, as do gateways before them, and a phone sends them along whoever is at it by then. */
export async function clearCookies(): Promise<void> {
  if (onPhone) await CapacitorCookies.clearAllCookies()
}

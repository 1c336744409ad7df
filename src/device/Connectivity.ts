import { onPhone } from './platform'

/** Whether the device has a network at all; the server may still be out of reach. */
export async function isOnline(): Promise<boolean> {
  if (!onPhone) return navigator.onLine
  const { Network } = await import('@capacitor/network')
  return (await Network.getStatus()).connected
}

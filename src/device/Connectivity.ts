import { onPhone } from './platform'

/** Whether the device has a network at all; the server may still be out of reach. */
export async function isOnline(): Promise<boolean> {
  if (!onPhone) return navigator.onLine
  const { Network } = await import('@capacitor/network')
  return (await Network.getStatus()).connected
}

/** Waits until the device gets a network again. */
export async function comesOnline(): Promise<void> {
  if (!onPhone) return new Promise((resolve) => addEventListener('online', () => resolve(), { once: true }))
  const { Network } = await import('@capacitor/network')
  await new Promise<void>((resolve) => {
    const listening = Network.addListener('networkStatusChange', async ({ connected }) => {
      if (!connected) return
      resolve()
      await (await listening).remove()
    })
  })
}

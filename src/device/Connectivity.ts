import { onPhone } from './platform'

/** Whether the device has a network at all; the server may still be out of reach. */
export async function isOnline(): Promise<boolean> {
  if (!onPhone) return navigator.onLine
  const { Network } = await import('@capacitor/network')
  return (await Network.getStatus()).connected
}

/** Tells whenever the network comes or goes. The returned function stops that. */
export function onConnectivityChange(callback: (online: boolean) => void): () => void {
  if (onPhone) {
    const listener = import('@capacitor/network').then(({ Network }) =>
      Network.addListener('networkStatusChange', ({ connected }) => callback(connected)),
    )
    return () => void listener.then((handle) => handle.remove())
  }
  const tell = () => callback(navigator.onLine)
  window.addEventListener('online', tell)
  window.addEventListener('offline', tell)
  return () => {
    window.removeEventListener('online', tell)
    window.removeEventListener('offline', tell)
  }
}

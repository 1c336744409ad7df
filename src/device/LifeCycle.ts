import { onStepBack } from './History'
import { onPhone } from './platform'

/** Tells when the app comes to the front (true) or leaves it (false). The returned function ends that. */
export function onActiveChange(listener: (active: boolean) => void): () => void {
  const changed = () => listener(document.visibilityState === 'visible')
  document.addEventListener('visibilitychange', changed)
  return () => document.removeEventListener('visibilitychange', changed)
}

/**
 * Hands the phone's back key and the browser's back button to the app. The listener answers whether
 * it closed something; if not, the app is left.
 */
export function onBackKey(listener: () => boolean): void {
  onStepBack(listener)
  if (!onPhone) return
  import('@capacitor/app').then(({ App }) => {
    App.addListener('backButton', () => {
      if (!listener()) App.minimizeApp()
    })
  })
}

import { onEdgeSwipe } from './EdgeSwipe'
import { onStepBack } from './History'
import { platformName } from './platform'

/** Tells when the app comes to the front (true) or leaves it (false). The returned function ends that. */
export function onActiveChange(listener: (active: boolean) => void): () => void {
  const changed = () => listener(document.visibilityState === 'visible')
  document.addEventListener('visibilitychange', changed)
  return () => document.removeEventListener('visibilitychange', changed)
}

/**
 * Hands the phone's back key and the browser's back button to the app. The listener answers whether
 * it closed something; if not, the app is left. An iPhone has a swipe in their stead, and leaves no app by it.
 */
export function onBackKey(listener: () => boolean): void {
  onStepBack(listener)
  if (platformName === 'ios') onEdgeSwipe(listener)
  if (platformName !== 'android') return
  import('@capacitor/app').then(({ App }) => {
    App.addListener('backButton', () => {
      if (!listener()) App.minimizeApp()
    })
  })
}

// By its class: the package's default export is another thing in a build than in a test.
import { LogLevel, OneSignalPlugin } from 'onesignal-cordova-plugin'
import type { PushFacility } from './Push'

const provider = new OneSignalPlugin()

/** The push provider. What its library calls a push subscription is this device. */
export const pushPhone: PushFacility = {
  start(appId, { onReceived, onOpened, onIdChange }) {
    provider.Debug.setLogLevel(import.meta.env.MODE === 'dev' ? LogLevel.Verbose : LogLevel.None)
    // The phone's side takes listeners only once it has the app's id.
    provider.initialize(appId)
    provider.Notifications.addEventListener('foregroundWillDisplay', (event) => onReceived(event.getNotification()))
    provider.Notifications.addEventListener('click', ({ notification }) => onOpened(notification))
    provider.User.pushSubscription.addEventListener('change', ({ current, previous }) =>
      onIdChange(current.id ?? null, previous.id ?? null),
    )
  },

  getId: () => provider.User.pushSubscription.getIdAsync(),
  isAllowed: () => provider.Notifications.getPermissionAsync(),
  // Who has refused before is led to the phone's settings.
  askPermission: () => provider.Notifications.requestPermission(true),
  clear: () => provider.Notifications.clearAll(),
}

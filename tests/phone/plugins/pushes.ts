/** An older plugin's answers. It may tell of something as often as it likes. */
export type CordovaPlugin = Record<string, (args: readonly unknown[], tell: (value: unknown) => void) => void>

/** What the push provider and the phone know, also while the app is closed. */
export interface Pushes {
  isAllowed: boolean
  /** The titles of what the phone shows above all apps. */
  shown: string[]
  /** A notification that was tapped, of which the app has not heard yet. */
  tapped: object | null
}

/** After OneSignalPush, which does nothing before it has the app's id. */
export function oneSignal(pushes: Pushes): CordovaPlugin {
  let isStarted = false
  const started = (answer: CordovaPlugin[string]): CordovaPlugin[string] => {
    return (args, tell) => {
      if (!isStarted) throw new Error('Must call initWithContext before use')
      answer(args, tell)
    }
  }
  return {
    setLogLevel: () => {},
    init: ([appId], tell) => {
      isStarted = /^[0-9a-f-]{36}$/.test(`${appId}`)
      tell(isStarted)
    },
    addForegroundLifecycleListener: started(() => {}),
    addNotificationClickListener: started((_, tell) => {
      if (pushes.tapped) tell({ notification: pushes.tapped, result: {} })
      pushes.tapped = null
    }),
    addPushSubscriptionObserver: started(() => {}),
    addPermissionObserver: started(() => {}),
    getPushSubscriptionId: started((_, tell) => tell('push-1')),
    getPushSubscriptionToken: started((_, tell) => tell('token-1')),
    getPushSubscriptionOptedIn: started((_, tell) => tell(pushes.isAllowed)),
    getPermissionInternal: started((_, tell) => tell(pushes.isAllowed)),
    requestPermission: started((_, tell) => {
      pushes.isAllowed = true
      tell(true)
    }),
    clearAllNotifications: started(() => {
      pushes.shown = []
    }),
  }
}

import { onPhone } from './platform'

/** A notification as the push provider hands it over. */
export interface ProviderNotification {
  readonly title?: string
  readonly body?: string
  readonly smallIcon?: string
  readonly largeIcon?: string
  readonly launchURL?: string
  readonly additionalData?: object
}

export interface PushListeners {
  /** A notification has come while the app is in front. */
  readonly onReceived: (notification: ProviderNotification) => unknown
  /** The user has tapped a notification, which may have started the app. */
  readonly onOpened: (notification: ProviderNotification) => unknown
  /** The provider knows this device under another id, or under none any more. */
  readonly onIdChange: (id: string | null, before: string | null) => unknown
}

/** Any of its answers may fail, or never come: a phone can lack the provider's services. */
export interface PushFacility {
  start(appId: string, listeners: PushListeners): unknown
  /** Under which id the provider reaches this device. */
  getId(): Promise<string | null>
  isAllowed(): Promise<boolean>
  /** Ends with the user's answer. */
  askPermission(): Promise<unknown>
  /** Takes away the notifications that the phone still shows. */
  clear(): unknown
}

export function pushFacility(): Promise<PushFacility> {
  // The development server's pushes are in no build for phones.
  if (import.meta.env.MODE === 'dev' && !onPhone) return import('./PushBrowser').then((file) => file.pushBrowser)
  return import('./PushPhone').then((file) => file.pushPhone)
}

import { logQEL } from '../qel/core/logQEL'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { appConfig } from '../qel/core/QELGlobalConfig'
import { isNullOrEmpty, match, toText } from '../qel/core/QELStringUtil'
import { QELPush } from '../qel/push/QELPush'
import type { QELPushNotification } from '../qel/push/QELPushNotification'
import { syncGeneralNotification } from '../sync/notificationSync'
import { keepOpenedPush, type PushSubject } from '../user/openedPush'
import { arePushesAnothers } from '../user/pushOwner'
import { registerForPushes } from './registerForPushes'

/** Has pushes reach the app, from when home connects to their provider. */
export function setupOneSignal(): void {
  const { baseURL, oneSignalAppId } = appConfig()
  QELPush.build({
    baseURL,
    oneSignalAppId,
    notificationOpenedListener: handleNotificationOpened,
    notificationReceivedListener: handleNotificationReceived,
    userIDChangedListener: registerForPushes,
  })
}

/** These are notices of the server's, which the next synchronisation brings. */
const SYNCHRONISED = ['new memo', 'new announcement']

/** One has come while the app is in front. */
export async function handleNotificationReceived(push: QELPushNotification): Promise<void> {
  if (arePushesAnothers()) return
  const isKept = !SYNCHRONISED.some((title) => match(title, push.header))
  const { header, body, data } = push
  // What the sender says to the app comes before what the phone has shown.
  const texts = { header: toText(data?.header) || header, body: toText(data?.body) || body }
  if (isKept && !(await syncGeneralNotification({ data: { ...data, ...texts } }))) {
    logQEL('NotificationBloc', 'A notification could not be kept')
  }
  QELBusEvent.get().send({ code: 'NotiRead', data: 0, source: 'NotificationBloc' })
}

/** The word that the kind of a push contains. The first that fits counts. */
const WORDS: Record<PushSubject, string> = {
  'new video': 'video',
  'new news': 'news',
  memo: 'memo',
  announcement: 'announcement',
  booking: 'booking',
  event: 'event',
}

/** The user has tapped one: the home screen opens what it is about, now or when it next shows. */
export async function handleNotificationOpened({ header, data }: QELPushNotification): Promise<void> {
  if (arePushesAnothers()) return
  const kind = toText(data?.type) || toText(data?.header) || toText(header)
  const subject = (Object.keys(WORDS) as PushSubject[]).find((each) => kind.toLowerCase().includes(WORDS[each]))
  if (!subject) return

  const about = subject === 'booking' ? [toText(data?.extra), toText(data?.body)] : []
  if (about.some(isNullOrEmpty)) return // it does not say which booking
  await keepOpenedPush([subject, ...about])
  QELBusEvent.get().send({ code: subject, data: about.length > 0 ? about : null, source: 'Notification Bloc' })
}

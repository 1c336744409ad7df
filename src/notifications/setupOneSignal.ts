import { logQEL } from '../qel/core/logQEL'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { appConfig } from '../qel/core/QELGlobalConfig'
import { isNullOrEmpty, match, toText } from '../qel/core/QELStringUtil'
import { QELPush } from '../qel/push/QELPush'
import type { QELPushNotification } from '../qel/push/QELPushNotification'
import { isLoggedIn, registerUserGCM } from '../session/AuthenticationBloc'
import { syncGeneralNotification } from '../sync/notificationSync'
import { keepOpenedPush, type PushSubject } from '../user/openedPush'

/** Has pushes reach the app. */
export function setupOneSignal(): QELPush {
  const { baseURL, oneSignalAppId } = appConfig()
  return QELPush.build({
    baseURL,
    oneSignalAppId,
    notificationOpenedListener: handleNotificationOpened,
    notificationReceivedListener: handleNotificationReceived,
    userIDChangedListener: registerUser,
  })
}

/** Tells the server on which device the signed-in user is reached. */
export async function registerForPushes(): Promise<void> {
  await registerUser(await QELPush.get().getUserID())
}

async function registerUser(pushUserId: string): Promise<void> {
  if (pushUserId && (await isLoggedIn())) await registerUserGCM(pushUserId)
}

/** These are notices of the server's, which the next synchronisation brings. */
const SYNCHRONISED = ['new memo', 'new announcement']

/** One has come while the app is in front. */
export async function handleNotificationReceived(push: QELPushNotification): Promise<void> {
  const isKept = !SYNCHRONISED.some((title) => match(title, push.header))
  if (isKept && !(await syncGeneralNotification({ data: push.data ?? {} }))) {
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
  const kind = toText(data?.type) || toText(data?.header) || toText(header)
  const subject = (Object.keys(WORDS) as PushSubject[]).find((each) => kind.toLowerCase().includes(WORDS[each]))
  if (!subject) return

  const about = subject === 'booking' ? [toText(data?.extra), toText(data?.body)] : []
  if (about.some(isNullOrEmpty)) return // it does not say which booking
  await keepOpenedPush([subject, ...about])
  QELBusEvent.get().send({ code: subject, data: about.length > 0 ? about : null, source: 'Notification Bloc' })
}

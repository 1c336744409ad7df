import type { ProviderNotification } from '../../device/Push'
import { MAP, OBJECT, type RecordOf, record, STRING } from '../core/QELEnt'

export const QELPushMetaEnt = record('QELPushMeta', { type: STRING, recipientId: STRING, actionType: STRING })

export const QELPushNotificationEnt = record('QELPushNotification', {
  header: STRING,
  body: STRING,
  smallIcon: STRING,
  largeIcon: STRING,
  launchUrl: STRING,
  meta: OBJECT(QELPushMetaEnt),
  data: MAP, // what the sender has added for the app
})
export interface QELPushNotification extends RecordOf<typeof QELPushNotificationEnt> {}

export function toQELPushNotification(notification: ProviderNotification): QELPushNotification {
  const { title, body, smallIcon, largeIcon, launchURL, additionalData } = notification
  const data: { readonly meta?: unknown } = additionalData ?? {}
  return QELPushNotificationEnt.toEntity({
    header: title ?? '',
    body: body ?? '',
    smallIcon,
    largeIcon,
    launchUrl: launchURL,
    meta: data.meta,
    data,
  })
}

import { Paperclip } from 'lucide-react'
import { openWeb } from '../device/Links'
import { QELButton } from '../qel/ui/QELButton'
import { useSyncedRecord } from '../sync/useSyncedRecord'
import { AppScreen } from '../widgets/bars/AppScreen'
import layout from '../widgets/layout.module.css'
import { getNotificationList, processAttachment } from './NotificationBloc'
import { NotificationContent } from './NotificationContent'
import styles from './NotificationDetailScreen.module.css'
import type { NotificationType } from './NotificationListBean'

export function NotificationDetailScreen({ type, id }: { type: NotificationType; id: string }) {
  const notification = useSyncedRecord({
    read: async () => (await getNotificationList(type)).find((item) => item.id === id) ?? null,
    // The list that leads here has just asked the server.
    synchronise: async () => {},
  })
  return (
    <AppScreen screenCode="NotificationDetail" light title="Notification Detail">
      <main className={layout.page}>
        {notification && (
          <dl className={`${layout.card} ${layout.dividedColumn} ${layout.details} ${styles.notification}`}>
            <div>
              <dt>Title</dt>
              <dd className={styles.title}>{notification.title || '-'}</dd>
            </div>
            <div>
              <dt>Content</dt>
              <dd>
                <NotificationContent html={notification.content} />
              </dd>
            </div>
            <div>
              <dt>Date And Time</dt>
              <dd className={styles.time}>{notification.dateTimeText || '-'}</dd>
            </div>
            {type === 'memo' && (
              <div>
                <dt>Attachment</dt>
                {notification.attachments.map((name) => (
                  <dd key={name}>
                    <QELButton className={styles.attachment} onPress={() => openWeb(processAttachment(id, name))}>
                      <Paperclip size={18} />
                      {name}
                    </QELButton>
                  </dd>
                ))}
              </div>
            )}
          </dl>
        )}
      </main>
    </AppScreen>
  )
}

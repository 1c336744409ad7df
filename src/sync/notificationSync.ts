import { SyncService } from '../api/SyncService'
import type { EventSync, NotificationSync } from '../api/synchronisation'
import { database } from '../db/AppDatabase'
import { EventDBEnt } from '../db/calendar'
import { AnnouncementDBEnt, GeneralNotificationDBEnt, MemoDBEnt } from '../db/notifications'
import { randomUUID, toText } from '../qel/core/QELStringUtil'
import { equals, isNull, or } from '../qel/database/QELDBQuery'
import { keepReadMarks } from './keepReadMarks'
import type { Clear, SyncGroup, SyncOptions } from './SyncGroup'
import { synchronise } from './synchronise'

const NOTIFICATIONS: SyncGroup<NotificationSync, SyncOptions> = {
  load: (lastSyncDate) => SyncService.syncNotifications({ lastSyncDate }),
  tables: {
    memos: { table: MemoDBEnt, complete: keepReadMarks(MemoDBEnt, 'memoId') },
    announcements: { table: AnnouncementDBEnt, complete: keepReadMarks(AnnouncementDBEnt, 'announcementId') },
  },
  texts: { failed: 'Failed to sync notifications' },
}

const EVENTS: SyncGroup<EventSync, SyncOptions> = {
  load: SyncService.syncEvents,
  tables: { events: EventDBEnt },
  texts: { none: 'No events to sync', done: 'Sync events successful', failed: 'Failed to sync events' },
}

/** Memos and announcements. */
export const syncNotifications = ({ clear }: Clear = {}) => synchronise(NOTIFICATIONS, { clear })
export const syncEvents = ({ clear }: Clear = {}) => synchronise(EVENTS, { clear })

/** Keeps a push message that came while the app was open. */
export function syncGeneralNotification(push: { readonly data: Readonly<Record<string, unknown>> }): Promise<boolean> {
  const { type, header, body, extra } = push.data
  const row = GeneralNotificationDBEnt.newInstance({
    id: randomUUID(),
    type: toText(type),
    header: toText(header),
    body: toText(body),
    extra: toText(extra),
    dateTime: new Date(),
  })
  return database().save(GeneralNotificationDBEnt, row)
}

/** How many of the messages on the device the user has not opened yet. */
export async function getTotalNewNotifications(): Promise<number> {
  const unread = or<'isRead'>(equals('isRead', false), isNull('isRead'))
  const found = await Promise.all([
    database().getList(MemoDBEnt, { where: unread }),
    database().getList(AnnouncementDBEnt, { where: unread }),
    database().getList(GeneralNotificationDBEnt, { where: unread }),
  ])
  return found.reduce((total, rows) => total + (rows?.length ?? 0), 0)
}

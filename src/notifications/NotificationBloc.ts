import { AnnouncementDBEnt, GeneralNotificationDBEnt, MemoDBEnt } from '../db/notifications'
import { readRows } from '../db/readRows'
import { SyncServiceDB } from '../db/SyncServiceDB'
import { isFound } from '../model/isFound'
import type { SearchKeywordBean } from '../model/SearchKeywordBean'
import { succeeded } from '../qel/core/DataResult'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { dateToString } from '../qel/core/QELDTUtil'
import { configField } from '../qel/core/QELGlobalConfig'
import { SyncBloc } from '../sync/SyncBloc'
import { SyncedListBloc } from '../sync/SyncedListBloc'
import {
  getGroupedNotificationList,
  type NotificationItemBean,
  type NotificationListBean,
  type NotificationType,
} from './NotificationListBean'

/** Where each type lies on the device, and how it is marked as read. */
const SOURCES = {
  memo: {
    table: MemoDBEnt,
    setRead: SyncServiceDB.setMemoRead,
    read: async () =>
      (await readRows(SyncServiceDB.getMemo())).map(({ memoId, createdDate, ...row }) =>
        toItem('memo', { ...row, id: memoId, dateTime: createdDate }),
      ),
  },
  announcement: {
    table: AnnouncementDBEnt,
    setRead: SyncServiceDB.setAnnouncementRead,
    read: async () =>
      (await readRows(SyncServiceDB.getAnnouncement())).map(({ announcementId, createdDate, ...row }) =>
        toItem('announcement', { ...row, id: announcementId, dateTime: createdDate }),
      ),
  },
  general: {
    table: GeneralNotificationDBEnt,
    setRead: SyncServiceDB.setGeneralRead,
    read: async () =>
      (await readRows(SyncServiceDB.getGeneralNotifications())).map(({ header, body, ...row }) =>
        toItem('general', { ...row, title: header, content: body }),
      ),
  },
}

interface Row {
  readonly id: string | null
  readonly title: string | null
  readonly content: string | null
  readonly dateTime: Date | null
  readonly attachments?: readonly string[] | null
  readonly isRead: boolean | null
}

function toItem(type: NotificationType, row: Row): NotificationItemBean {
  return {
    type,
    id: row.id ?? '',
    title: row.title ?? '',
    content: row.content ?? '',
    dateTime: row.dateTime,
    dateTimeText: dateToString(row.dateTime, 'HH:mm dd MMM yyyy') ?? '',
    attachments: row.attachments ?? [],
    isRead: row.isRead === true,
  }
}

/** All of a type that the device has. */
export function getNotificationList(type: NotificationType): Promise<NotificationItemBean[]> {
  return SOURCES[type].read()
}

/** A tab of the notification centre. What is searched for is looked up in the titles. */
export function getNotificationsByType(type: NotificationType, search: SearchKeywordBean) {
  return new SyncedListBloc<NotificationListBean, NotificationItemBean>({
    tables: [SOURCES[type].table],
    news: ['NotiRead'],
    read: () => getNotificationList(type),
    choose: (items) => getGroupedNotificationList(items.filter(({ title }) => isFound(search, title))),
    // The others are the device's own.
    synchronise: type === 'general' ? async () => succeeded() : SyncBloc.syncNotifications,
  })
}

/** The bell and the lists hear of it. */
export async function setNotificationRead(type: NotificationType, id: string): Promise<boolean> {
  const isStored = await SOURCES[type].setRead(id)
  QELBusEvent.get().send({ code: 'NotiRead', data: 0, source: 'NotificationBloc' })
  return isStored
}

/** Where an attachment lies. File names hold blanks, brackets and "&". */
export function processAttachment(folder: string, fileName: string): string {
  return `${configField('baseUrlAttachment')}${encodeURIComponent(folder)}/${encodeURIComponent(fileName)}`
}

import { AnnouncementEnt, MemoEnt } from '../api/notifications'
import { BOOLEAN, DATE, initially, type RecordOf, STRING } from '../qel/core/QELEnt'
import { key, table } from '../qel/database/QELDBEntityMapper'
import { columnsOf } from './columnsOf'

const isRead = initially(BOOLEAN, false)

export const MemoDBEnt = table('Memo', columnsOf(MemoEnt, 'memoId'))
export interface MemoDB extends RecordOf<typeof MemoDBEnt> {}

export const AnnouncementDBEnt = table('Announcement', { ...columnsOf(AnnouncementEnt, 'announcementId'), isRead })
export interface AnnouncementDB extends RecordOf<typeof AnnouncementDBEnt> {}

/** A push message that this device received. */
export const GeneralNotificationDBEnt = table('GeneralNotification', {
  id: key(STRING),
  isRead,
  type: STRING,
  header: STRING,
  body: STRING,
  extra: STRING,
  dateTime: DATE, // when it came
})
export interface GeneralNotificationDB extends RecordOf<typeof GeneralNotificationDBEnt> {}

import { dateToString } from '../qel/core/QELDTUtil'
import { and, atLeast, equals, lessThan, or } from '../qel/database/QELDBQuery'
import { database } from './AppDatabase'
import { type EventDB, EventDBEnt } from './calendar'
import {
  type AnnouncementDB,
  AnnouncementDBEnt,
  type GeneralNotificationDB,
  GeneralNotificationDBEnt,
  type MemoDB,
  MemoDBEnt,
} from './notifications'

export function getMemo(): Promise<MemoDB[] | null> {
  return database().getList(MemoDBEnt, { orderBy: 'createdDate', order: 'DESC' })
}

export function getAnnouncement(): Promise<AnnouncementDB[] | null> {
  return database().getList(AnnouncementDBEnt, { orderBy: 'createdDate', order: 'DESC' })
}

export function getGeneralNotifications(): Promise<GeneralNotificationDB[] | null> {
  return database().getList(GeneralNotificationDBEnt, { orderBy: 'dateTime', order: 'DESC' })
}

export function setMemoRead(memoId: string | null): Promise<boolean> {
  return database().updatePartial(MemoDBEnt, { isRead: true }, equals('memoId', memoId))
}

export function setAnnouncementRead(announcementId: string | null): Promise<boolean> {
  return database().updatePartial(AnnouncementDBEnt, { isRead: true }, equals('announcementId', announcementId))
}

export function setGeneralRead(id: string | null): Promise<boolean> {
  return database().updatePartial(GeneralNotificationDBEnt, { isRead: true }, equals('id', id))
}

/** The events of which at least a day lies in the month. Without a month or year, all events. */
export function getEvents(month?: number | null, year?: number | null): Promise<EventDB[] | null> {
  return database().getList(EventDBEnt, {
    where: month && year ? touches(month, year) : undefined,
    orderBy: 'startDate',
  })
}

export function getEventById(campaignId: string | null): Promise<EventDB | null> {
  return database().getOne(EventDBEnt, equals('campaignId', campaignId))
}

/** An event's dates are texts that begin with the day. */
function touches(month: number, year: number) {
  const firstDay = dateToString(new Date(year, month - 1), 'yyyy-MM-dd')
  const nextMonth = dateToString(new Date(year, month), 'yyyy-MM-dd')
  // An event that names no end belongs to the month in which it starts.
  return and(lessThan('startDate', nextMonth), or(atLeast('startDate', firstDay), atLeast('endDate', firstDay)))
}

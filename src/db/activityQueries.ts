import { startOfDay } from 'date-fns'
import { and, atLeast, equals, lessThan } from '../qel/database/QELDBQuery'
import type { QELQueryOrder } from '../qel/database/QELDBTransaction'
import { database } from './AppDatabase'
import { type DeviceCalendarReminderDB, DeviceCalendarReminderDBEnt } from './calendar'
import { inMonth, isActive } from './conditions'
import { type LeadActivityDB, LeadActivityDBEnt, type ListedLeadActivityDB, ListedLeadActivityDBEnt } from './contacts'

const RECENT = 5

/** The activities of a day and of all later ones, newest first. */
export function getAllLeadActivities(from: Date, limit?: number): Promise<ListedLeadActivityDB[] | null> {
  const where = and(atLeast('activityDate', startOfDay(from)), isActive)
  return database().getList(ListedLeadActivityDBEnt, { where, orderBy: 'activityDate', order: 'DESC', limit })
}

export function getLeadActivitiesForMonth(month: number, year: number): Promise<ListedLeadActivityDB[] | null> {
  const where = and(inMonth('activityDate', month, year), isActive)
  return database().getList(ListedLeadActivityDBEnt, { where, orderBy: 'activityDate' })
}

export function getLeadActivitiesForLead(
  leadId: string | null,
  order: QELQueryOrder = 'ASC',
): Promise<LeadActivityDB[] | null> {
  const where = and(equals('leadId', leadId), isActive)
  return database().getList(LeadActivityDBEnt, { where, orderBy: 'activityDate', order })
}

/** The five activities that come next, the nearest first. Where fewer lie ahead, the latest past ones follow. */
export async function getRecentReminders(now: Date): Promise<LeadActivityDB[] | null> {
  const ahead = await database().getList(LeadActivityDBEnt, {
    where: and(atLeast('activityDate', now), isActive),
    orderBy: 'activityDate',
    limit: RECENT,
  })
  if (!ahead || ahead.length === RECENT) return ahead
  const past = await database().getList(LeadActivityDBEnt, {
    where: and(lessThan('activityDate', now), isActive),
    orderBy: 'activityDate',
    order: 'DESC',
    limit: RECENT - ahead.length,
  })
  return past && [...ahead, ...past]
}

export function getLeadActivityById(leadActivityId: string | null): Promise<LeadActivityDB | null> {
  return database().getOne(LeadActivityDBEnt, and(equals('leadActivityId', leadActivityId), isActive))
}

export function deleteLeadActivityById(leadActivityId: string | null): Promise<boolean> {
  return database().delete(LeadActivityDBEnt, equals('leadActivityId', leadActivityId))
}

export function saveDeviceCalendar(reminder: DeviceCalendarReminderDB): Promise<boolean> {
  return database().save(DeviceCalendarReminderDBEnt, reminder)
}

/** Finds an activity's event in the phone's own calendar. */
export function getDeviceCalendar(reminderId: string | null): Promise<DeviceCalendarReminderDB | null> {
  return database().getOne(DeviceCalendarReminderDBEnt, equals('reminderId', reminderId))
}

export function deleteDeviceCalendar(reminderId: string | null): Promise<boolean> {
  return database().delete(DeviceCalendarReminderDBEnt, equals('reminderId', reminderId))
}

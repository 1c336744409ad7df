import { startOfDay } from 'date-fns'
import { and, atLeast, equals } from '../qel/database/QELDBQuery'
import type { QELQueryOrder } from '../qel/database/QELDBTransaction'
import { database } from './AppDatabase'
import { type DeviceCalendarReminderDB, DeviceCalendarReminderDBEnt } from './calendar'
import { inMonth, isActive } from './conditions'
import { type LeadActivityDB, LeadActivityDBEnt } from './contacts'

/** The activities of a day and of all later ones, newest first. */
export function getAllLeadActivities(from: Date): Promise<LeadActivityDB[] | null> {
  const where = and(atLeast('activityDate', startOfDay(from)), isActive)
  return database().getList(LeadActivityDBEnt, { where, orderBy: 'activityDate', order: 'DESC' })
}

export function getLeadActivitiesForMonth(month: number, year: number): Promise<LeadActivityDB[] | null> {
  const where = and(inMonth('activityDate', month, year), isActive)
  return database().getList(LeadActivityDBEnt, { where, orderBy: 'activityDate' })
}

export function getLeadActivitiesForLead(
  leadId: string | null,
  order: QELQueryOrder = 'ASC',
): Promise<LeadActivityDB[] | null> {
  const where = and(equals('leadId', leadId), isActive)
  return database().getList(LeadActivityDBEnt, { where, orderBy: 'activityDate', order })
}

/** The five activities with the latest dates, planned ones included. */
export function getRecentReminders(): Promise<LeadActivityDB[] | null> {
  return database().getList(LeadActivityDBEnt, { where: isActive, orderBy: 'activityDate', order: 'DESC', limit: 5 })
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

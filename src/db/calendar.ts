import { EventEnt } from '../api/notifications'
import { type RecordOf, STRING } from '../qel/core/QELEnt'
import { table } from '../qel/database/QELDBEntityMapper'
import { columnsOf } from './columnsOf'

export const EventDBEnt = table('Event', columnsOf(EventEnt, 'campaignId'))
export interface EventDB extends RecordOf<typeof EventDBEnt> {}

/** Leads from a reminder to the event that stands for it in the phone's own calendar. */
export const DeviceCalendarReminderDBEnt = table('DeviceCalendarReminder', {
  id: STRING,
  reminderId: STRING, // the activity's id
  calendarEventId: STRING,
})
export interface DeviceCalendarReminderDB extends RecordOf<typeof DeviceCalendarReminderDBEnt> {}

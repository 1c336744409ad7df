import { onPhone } from './platform'

export interface CalendarEvent {
  readonly title: string
  readonly description: string
  readonly start: Date
  readonly end: Date
}

/** One of the calendars that the user keeps or follows on the device. */
interface DeviceCalendar {
  readonly id: string
  /** False for those that only tell something, such as holidays. */
  readonly isWritable: boolean
  /** Takes new events unless the user says otherwise. */
  readonly isDefault: boolean
}

export interface CalendarFacility {
  /** Asks the user if need be. */
  requestAccess(): Promise<boolean>
  getCalendars(): Promise<readonly DeviceCalendar[]>
  /** Answers the id of the event. */
  createEvent(calendarId: string, event: CalendarEvent): Promise<string | null>
  deleteEvent(eventId: string): Promise<void>
}

function facility(): Promise<CalendarFacility> {
  if (onPhone) return import('./CalendarPhone').then((file) => file.calendarPhone)
  return import('./CalendarBrowser').then((file) => file.calendarBrowser)
}

/** Puts an event into the user's calendar and answers its id; null without access, or without a calendar to write into. */
export async function saveCalendarEvent(event: CalendarEvent): Promise<string | null> {
  const device = await facility()
  if (!(await device.requestAccess())) return null
  const calendars = (await device.getCalendars()).filter(({ isWritable }) => isWritable)
  const calendar = calendars.find(({ isDefault }) => isDefault) ?? calendars[0]
  return calendar ? device.createEvent(calendar.id, event) : null
}

/** Takes an event out of whichever calendar it lies in; false without access. */
export async function removeCalendarEvent(eventId: string): Promise<boolean> {
  const device = await facility()
  if (!(await device.requestAccess())) return false
  await device.deleteEvent(eventId)
  return true
}

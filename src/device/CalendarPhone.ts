import { CapacitorCalendar, EventAvailability } from '@ebarooni/capacitor-calendar'
import type { CalendarFacility } from './Calendar'

/** The phone's own calendars. */
export const calendarPhone: CalendarFacility = {
  // Who has allowed it is not asked again.
  async requestAccess() {
    return (await CapacitorCalendar.requestFullCalendarAccess()).result === 'granted'
  },

  async getCalendars() {
    const [all, usual] = await Promise.all([CapacitorCalendar.listCalendars(), CapacitorCalendar.getDefaultCalendar()])
    return all.result.map(({ id, allowsContentModifications }) => {
      const isDefault = id === usual.result?.id
      // Android does not tell; there the default one is the user's own.
      return { id, isDefault, isWritable: isDefault || allowsContentModifications !== false }
    })
  },

  async createEvent(calendarId, { title, description, start, end }) {
    const { id } = await CapacitorCalendar.createEvent({
      calendarId,
      title,
      description,
      startDate: start.getTime(),
      endDate: end.getTime(),
      isAllDay: false,
      availability: EventAvailability.BUSY,
    })
    return id
  },

  async deleteEvent(id) {
    await CapacitorCalendar.deleteEvent({ id })
  },
}

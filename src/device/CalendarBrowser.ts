import type { CalendarEvent, CalendarFacility } from './Calendar'

export interface BrowserCalendarEvent extends CalendarEvent {
  readonly id: string
  readonly calendarId: string
}

interface Stored {
  /** Null until the user was asked. */
  access: boolean | null
  events: BrowserCalendarEvent[]
}

const PLACE = 'calendar'

/** Phones have calendars that nobody can write into as well, often as the first ones. */
export const BROWSER_CALENDARS = [
  { id: 'holidays', name: 'Holidays in Malaysia', isWritable: false, isDefault: false },
  { id: 'own', name: 'My Calendar', isWritable: true, isDefault: true },
]

/** The calendar in place of a phone's: calendar.html shows it. */
export const calendarBrowser: CalendarFacility = {
  async requestAccess() {
    const { access } = readCalendar()
    if (access !== null) return access
    const isAllowed = window.confirm('“TULM+” would like to access your calendar.')
    allowCalendar(isAllowed)
    return isAllowed
  },

  async getCalendars() {
    return BROWSER_CALENDARS
  },

  async createEvent(calendarId, event) {
    const id = crypto.randomUUID()
    change((stored) => stored.events.push({ ...event, id, calendarId }))
    return id
  },

  async deleteEvent(id) {
    change((stored) => {
      stored.events = stored.events.filter((event) => event.id !== id)
    })
  },
}

export function readCalendar(): Stored {
  const stored = JSON.parse(localStorage.getItem(PLACE) ?? '{"access":null,"events":[]}')
  const events = stored.events.map((event: BrowserCalendarEvent) => ({
    ...event,
    start: new Date(event.start),
    end: new Date(event.end),
  }))
  return { ...stored, events }
}

/** Answers for the user, who can also change their mind. */
export function allowCalendar(access: boolean): void {
  change((stored) => {
    stored.access = access
  })
}

function change(step: (stored: Stored) => unknown): void {
  const stored = readCalendar()
  step(stored)
  localStorage.setItem(PLACE, JSON.stringify(stored))
}

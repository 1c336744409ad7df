import { startOfDay } from 'date-fns'
import type { EventDB } from '../../db/calendar'
import type { ListedLeadActivityDB } from '../../db/contacts'
import { dateToString, stringToDate } from '../../qel/core/QELDTUtil'

/** Something on a day: an activity with a contact, or the event of a campaign. */
export interface ReminderBean {
  readonly type: 'leadActivity' | 'event'
  /** The activity's id, or the campaign's. */
  readonly id: string
  readonly title: string
  readonly subtitle: string | null
  /** An event is there from midnight on. */
  readonly dateTime: Date
  /** The last day of an event, or the time of an activity. */
  readonly until: Date
  /** Empty for an event. */
  readonly timeText: string
  readonly dateText: string
  /** Empty for an event. */
  readonly leadId: string
}

/** Null for an activity of no known day. */
export function fromLeadActivityDB(row: ListedLeadActivityDB, subtitle: string | null): ReminderBean | null {
  const { leadActivityId, leadId, activity, activityDate } = row
  if (!activityDate) return null
  return {
    type: 'leadActivity',
    id: leadActivityId ?? '',
    title: activity ?? '',
    subtitle,
    dateTime: activityDate,
    until: activityDate,
    // Of thousands only a few are shown.
    get timeText() {
      return dateToString(activityDate, 'HH:mm') ?? ''
    },
    get dateText() {
      return happeningOn(activityDate)
    },
    leadId: leadId ?? '',
  }
}

/** Null for an event of no known day. */
export function fromEventDB({ campaignId, title, venue, startDate, endDate }: EventDB): ReminderBean | null {
  const start = dayOf(startDate)
  if (!start) return null
  const end = dayOf(endDate) ?? start
  return {
    type: 'event',
    id: campaignId ?? '',
    title: title ?? '',
    subtitle: venue,
    dateTime: start,
    until: end,
    timeText: '',
    dateText: Number(end) === Number(start) ? happeningOn(start) : `From ${write(start)} until ${write(end)}`,
    leadId: '',
  }
}

const write = (date: Date) => dateToString(date, 'dd MMM yyyy')
const happeningOn = (date: Date) => `Happening on ${write(date)}`

function dayOf(text: string | null): Date | null {
  const date = text ? stringToDate(text) : null
  return date && startOfDay(date)
}

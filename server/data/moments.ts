import { addHours, differenceInCalendarDays, format, subDays } from 'date-fns'
import { TIME } from '../times'
import type { Random } from './random'

/**
 * A moment of work some days ago. Today's lie shortly before now: they have happened, also early in the morning and on
 * the first of a month, when the dashboards would otherwise be empty.
 */
export function momentAgo(days: number, random: Random): Date {
  const now = new Date()
  const midnight = new Date(now)
  midnight.setHours(0, 0, 0, 0)
  if (days <= 0)
    return new Date(midnight.getTime() + (now.getTime() - midnight.getTime()) * (0.7 + 0.25 * random.next()))

  const moment = subDays(midnight, days)
  moment.setHours(random.int(9, 18), random.int(0, 59))
  return moment
}

/** Some hours later, or the next morning when that is at night; but not in the future. */
export function hoursLater(moment: Date, hours: number): Date {
  const later = addHours(moment, hours)
  const hour = later.getHours()
  const atWork = addHours(later, hour < 9 ? 9 : hour > 18 ? 14 : 0)
  return atWork < new Date() ? atWork : moment
}

export const write = (moment: Date) => format(moment, TIME)

/** How many days ago a written moment was. */
export const daysSince = (time: string | null) => differenceInCalendarDays(new Date(), new Date(time ?? ''))

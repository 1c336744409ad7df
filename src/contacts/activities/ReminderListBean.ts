import { startOfDay } from 'date-fns'
import { dateToString } from '../../qel/core/QELDTUtil'
import type { ReminderBean } from './ReminderBean'

/** The reminders of a day, earliest first. */
export interface ReminderListBean {
  readonly kind: 'ReminderListBean'
  readonly title: string
  readonly reminders: readonly ReminderBean[]
}

/** Groups reminders by day; the days begin with the earliest, or with the newest. */
export function getGroupedReminderList(
  reminders: readonly ReminderBean[],
  order: 'ASC' | 'DESC' = 'ASC',
): ReminderListBean[] {
  const days = new Map<number, ReminderBean[]>()
  for (const reminder of [...reminders].sort((one, other) => Number(one.dateTime) - Number(other.dateTime))) {
    const date = Number(startOfDay(reminder.dateTime))
    const day = days.get(date)
    if (day) day.push(reminder)
    else days.set(date, [reminder])
  }
  const groups = [...days].map(([date, reminders]) => {
    const title = dateToString(new Date(date), 'EEE, dd MMM yyyy') ?? ''
    return { kind: 'ReminderListBean', title, reminders } as const
  })
  return order === 'ASC' ? groups : groups.reverse()
}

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
  const days = new Map<string, ReminderBean[]>()
  for (const reminder of [...reminders].sort((one, other) => Number(one.dateTime) - Number(other.dateTime))) {
    const title = dateToString(reminder.dateTime, 'EEE, dd MMM yyyy') ?? ''
    const day = days.get(title)
    if (day) day.push(reminder)
    else days.set(title, [reminder])
  }
  const groups = [...days].map(([title, ofDay]) => ({ kind: 'ReminderListBean', title, reminders: ofDay }) as const)
  return order === 'ASC' ? groups : groups.reverse()
}

import { makeAutoObservable } from 'mobx'
import type { LeadActivityDB } from '../../db/contacts'
import {
  getLeadActivityReminderSelections,
  getLeadActivitySelections,
  getLeadActivityTypeSelections,
} from '../../masterdata/activityLists'
import { keepEntry } from '../../masterdata/findEntry'
import { AppDateSelectionBean } from '../../model/AppDateSelectionBean'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { AppTimeSelectionBean } from '../../model/AppTimeSelectionBean'
import { randomUUID } from '../../qel/core/QELStringUtil'
import type { UserContactBean } from '../UserContactBean'

export const activities = getLeadActivitySelections()
export const activityTypes = getLeadActivityTypeSelections()
export const reminders = getLeadActivityReminderSelections()

/** An activity as it is filled in. */
export class NewActivityBean {
  /** The same at every try to save it, so that a lost answer makes no second one. */
  readonly id: string = randomUUID()
  contact: UserContactBean | null
  activity: AppDropdownSelectionBean | null = activities[0] ?? null
  activityType: AppDropdownSelectionBean | null = activityTypes[0] ?? null
  date: AppDateSelectionBean | null = null
  time: AppTimeSelectionBean | null = null
  remindMe: AppDropdownSelectionBean | null = reminders[0] ?? null

  constructor(contact: UserContactBean | null = null, stored: Partial<NewActivityBean> = {}) {
    this.contact = contact
    Object.assign(this, stored)
    makeAutoObservable(this)
  }

  get combinedDateTime(): Date | null {
    const day = this.date?.date
    const time = this.time?.time
    return day && time ? new Date(day.getFullYear(), day.getMonth(), day.getDate(), time.hour, time.minute) : null
  }
}

export const dayOf = (date: Date) => new AppDateSelectionBean({ format: 'EEEE, dd MMM yyyy', date })

/** A stored activity in its form. What is on no list any more stays as it is. */
export function toNewActivityBean(row: LeadActivityDB, contact: UserContactBean): NewActivityBean {
  const { leadActivityId, activity, activityType, activityDate, reminder } = row
  const time = activityDate && { hour: activityDate.getHours(), minute: activityDate.getMinutes() }
  return new NewActivityBean(contact, {
    id: leadActivityId ?? '',
    activity: keepEntry(activities, activity),
    activityType: keepEntry(activityTypes, activityType),
    date: activityDate && dayOf(activityDate),
    time: time && new AppTimeSelectionBean({ time }),
    remindMe: keepEntry(reminders, reminder) ?? reminders[0] ?? null,
  })
}

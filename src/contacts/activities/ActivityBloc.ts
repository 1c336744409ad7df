import { addHours, isPast, subMinutes } from 'date-fns'
import { LeadActivityEnt } from '../../api/leadHistory'
import { DeviceCalendarReminderDBEnt } from '../../db/calendar'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { removeCalendarEvent, saveCalendarEvent } from '../../device/Calendar'
import { type DataResult, succeeded } from '../../qel/core/DataResult'
import { errorText, logQEL } from '../../qel/core/logQEL'
import { randomUUID } from '../../qel/core/QELStringUtil'
import { SyncBloc } from '../../sync/SyncBloc'
import { getQuickProfile } from '../../user/UserBloc'
import { toast } from '../../widgets/dialogs/toast'
import type { NewActivityBean } from './NewActivityBean'

/** Sends the activity to the server, and then puts it into the device's calendar, as far as that allows. */
export async function saveNewActivity(bean: NewActivityBean): Promise<DataResult> {
  const [user, now] = [getQuickProfile(), new Date()]
  const activity = LeadActivityEnt.newInstance({
    leadActivityId: bean.id,
    leadId: bean.contact?.id,
    salesPersonId: user?.userId,
    activity: bean.activity?.value,
    activityType: bean.activityType?.value,
    completed: '1',
    activityDate: bean.combinedDateTime,
    createdDate: now,
    modifiedDate: now,
    syncDate: now,
    status: '1',
    reminder: bean.remindMe?.value,
  })
  const result = await SyncBloc.syncLeadActivities({ newActivities: [activity] })
  // Another user's calendar is not to name the contact.
  const isHere = user === getQuickProfile()
  if (result.success && isHere) {
    const outcome = await changeCalendar(() => saveActivityReminder(bean))
    const start = startOf(bean)
    // Once it is too late, the calendar could not help either.
    const reason = start && isPast(start) ? 'the time for it is over.' : REASONS[outcome]
    if (reason && bean.remindMe?.value) toast(`This phone will not remind you: ${reason}`)
  }
  return result
}

/** Takes the activity from the server, the device and the device's calendar. */
export async function deleteActivity(activityId: string): Promise<DataResult> {
  const row = await SyncServiceDB.getLeadActivityById(activityId)
  if (!row) return succeeded(null, 'Activity not found')
  const deleted = LeadActivityEnt.newInstance({ ...row, status: '0' })
  const result = await SyncBloc.syncLeadActivities({ newActivities: [deleted] })
  if (result.success) {
    await SyncServiceDB.deleteLeadActivityById(activityId)
    const outcome = await changeCalendar(() => removeReminderFromCalendar(activityId))
    // What fails with access is mostly an event that the user has removed from the calendar.
    if (outcome === 'NO_ACCESS') toast("The activity stays in this phone's calendar: the app has no access to it.")
  }
  return result
}

const MINUTES_BEFORE: Record<string, number> = { '15m': 15, '30m': 30, '45m': 45, '1h': 60, '1d': 24 * 60 }

/** When the phone is to remind of the activity. */
function startOf({ remindMe, combinedDateTime }: NewActivityBean): Date | null {
  return combinedDateTime && subMinutes(combinedDateTime, MINUTES_BEFORE[remindMe?.value ?? ''] ?? 0)
}

/** The event begins when the phone is to remind of the activity, and ends an hour after it. False without access. */
async function saveActivityReminder(bean: NewActivityBean): Promise<boolean> {
  const { id, contact, activity, combinedDateTime } = bean
  const start = startOf(bean)
  if (!combinedDateTime || !start) return true
  const name = contact?.name ?? ''
  const calendarEventId = await saveCalendarEvent({
    title: `TULM ${activity?.title} - ${name}`,
    description: name,
    start,
    end: addHours(combinedDateTime, 1),
  })
  if (!calendarEventId) return false
  const link = DeviceCalendarReminderDBEnt.newInstance({ id: randomUUID(), reminderId: id, calendarEventId })
  await SyncServiceDB.saveDeviceCalendar(link)
  return true
}

/** False without access: an event that stays keeps its link. */
async function removeReminderFromCalendar(activityId: string): Promise<boolean> {
  const link = await SyncServiceDB.getDeviceCalendar(activityId)
  if (!link?.calendarEventId) return true
  if (!(await removeCalendarEvent(link.calendarEventId))) return false
  await SyncServiceDB.deleteDeviceCalendar(activityId)
  return true
}

const REASONS = {
  DONE: null,
  NO_ACCESS: 'the app has no access to its calendar.',
  FAILED: 'its calendar could not be changed.',
}

/** The server has the activity by now: a failure here must not have the user enter it again. */
async function changeCalendar(step: () => Promise<boolean>): Promise<keyof typeof REASONS> {
  try {
    return (await step()) ? 'DONE' : 'NO_ACCESS'
  } catch (error) {
    logQEL('ActivityBloc', `The calendar could not be changed : ${errorText(error)}`)
    return 'FAILED'
  }
}

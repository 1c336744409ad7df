import { addHours, subMinutes } from 'date-fns'
import { LeadActivityEnt } from '../../api/leadHistory'
import { DeviceCalendarReminderDBEnt } from '../../db/calendar'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { removeCalendarEvent, saveCalendarEvent } from '../../device/Calendar'
import { type DataResult, succeeded } from '../../qel/core/DataResult'
import { errorText, logQEL } from '../../qel/core/logQEL'
import { randomUUID } from '../../qel/core/QELStringUtil'
import { SyncBloc } from '../../sync/SyncBloc'
import { getQuickProfile } from '../../user/UserBloc'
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
  if (result.success && isHere) await unlessCalendarFails(() => saveActivityReminder(bean))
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
    await unlessCalendarFails(() => removeReminderFromCalendar(activityId))
  }
  return result
}

const MINUTES_BEFORE: Record<string, number> = { '15m': 15, '30m': 30, '45m': 45, '1h': 60, '1d': 24 * 60 }

/** The event begins when the phone is to remind of the activity, and ends an hour after it. */
async function saveActivityReminder({ id, contact, activity, remindMe, combinedDateTime }: NewActivityBean) {
  if (!combinedDateTime) return
  const name = contact?.name ?? ''
  const calendarEventId = await saveCalendarEvent({
    title: `TULM ${activity?.title} - ${name}`,
    description: name,
    start: subMinutes(combinedDateTime, MINUTES_BEFORE[remindMe?.value ?? ''] ?? 0),
    end: addHours(combinedDateTime, 1),
  })
  if (!calendarEventId) return
  const link = DeviceCalendarReminderDBEnt.newInstance({ id: randomUUID(), reminderId: id, calendarEventId })
  await SyncServiceDB.saveDeviceCalendar(link)
}

/** An event that stays, as without access, keeps its link. */
async function removeReminderFromCalendar(activityId: string) {
  const link = await SyncServiceDB.getDeviceCalendar(activityId)
  if (link?.calendarEventId && (await removeCalendarEvent(link.calendarEventId))) {
    await SyncServiceDB.deleteDeviceCalendar(activityId)
  }
}

/** The server has the activity by now: a failure here must not have the user enter it again. */
async function unlessCalendarFails(step: () => Promise<void>): Promise<void> {
  try {
    await step()
  } catch (error) {
    logQEL('ActivityBloc', `The calendar could not be changed : ${errorText(error)}`)
  }
}

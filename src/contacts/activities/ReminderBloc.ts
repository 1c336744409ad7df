import { startOfToday, subDays } from 'date-fns'
import { LeadActivityDBEnt, type ListedLeadActivityDB } from '../../db/contacts'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { delay } from '../../qel/core/QELCodeUtil'
import { inStep } from '../../sync/inStep'
import { SyncBloc } from '../../sync/SyncBloc'
import { SyncedListBloc } from '../../sync/SyncedListBloc'
import { contactTables } from '../contactTables'
import { synchroniseContacts } from '../synchroniseContacts'
import { findUserContacts } from '../userContacts'
import { getThisMonth, isSameMonth } from './MonthSearchBean'
import { fromEventDB, fromLeadActivityDB, type ReminderBean } from './ReminderBean'
import { getGroupedReminderList, type ReminderListBean } from './ReminderListBean'

const HISTORY_DAYS = 150
/** Of thousands of activities so many are there at once. The others follow when the screen has come in. */
const SCREENFULS = 30
const COMING_IN = 500

// The readers ask the device alone; the lists synchronise behind what they show.

/** What a month brings: campaign events and the activities of all contacts. January is 1. */
export async function getReminderList(month: number, year: number): Promise<ReminderBean[]> {
  const [events, activities] = await Promise.all([
    readRows(SyncServiceDB.getEvents(month, year)),
    readRows(SyncServiceDB.getLeadActivitiesForMonth(month, year)),
  ])
  const reminders = events.flatMap((event) => fromEventDB(event) ?? [])
  return [
    ...(isSameMonth({ month, year }, getThisMonth()) ? reminders.map(underToday) : reminders),
    ...(await withContactNames(activities)),
  ]
}

/** An event stands under its first day, which may be weeks back while it goes on. */
function underToday(event: ReminderBean): ReminderBean {
  const today = startOfToday()
  return event.dateTime < today && event.until >= today ? { ...event, dateTime: today } : event
}

/** What the user has to do next. */
export async function getUpcomingReminders(): Promise<ReminderBean[]> {
  return withContactNames(await readRows(SyncServiceDB.getRecentReminders(new Date())))
}

/** The activities of all contacts, from some months ago on; with a limit the newest of them. */
export async function getAllActivityHistories(limit?: number): Promise<ReminderBean[]> {
  const from = subDays(new Date(), HISTORY_DAYS)
  return withContactNames(await readRows(SyncServiceDB.getAllLeadActivities(from, limit)))
}

/** All activities of one contact. */
export async function getReminderListForContact(leadId: string): Promise<ReminderBean[]> {
  const rows = await readRows(SyncServiceDB.getLeadActivitiesForLead(leadId))
  return rows.flatMap((row) => fromLeadActivityDB(row, row.activityType) ?? [])
}

/** What was done and planned, the newest day first: with one contact, or with all. */
export function getActivityHistory(leadId?: string) {
  const history: SyncedListBloc<ReminderListBean> = new SyncedListBloc({
    tables: [LeadActivityDBEnt, ...contactTables()],
    read: async () => {
      const limit = history.loaded ? undefined : SCREENFULS
      const activities = leadId ? getReminderListForContact(leadId) : getAllActivityHistories(limit)
      return getGroupedReminderList(await activities, 'DESC')
    },
    choose: (days) => days,
    synchronise: () => inStep(SyncBloc.syncLeadActivities(), synchroniseContacts()),
  })
  if (!leadId) {
    history.onLoadComplete = () => {
      history.onLoadComplete = null
      delay(COMING_IN, () => history.onSynced())
    }
  }
  return history
}

/** Leaves out activities whose contact the device does not know. */
async function withContactNames(rows: readonly ListedLeadActivityDB[]): Promise<ReminderBean[]> {
  const contacts = await findUserContacts(rows.map(({ leadId }) => leadId))
  return rows.flatMap((row) => {
    const name = contacts.get(row.leadId)?.name
    return (name && fromLeadActivityDB(row, name)) || []
  })
}

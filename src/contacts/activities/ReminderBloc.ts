import { subDays } from 'date-fns'
import {
  CorporateLeadCustomerDBEnt,
  type LeadActivityDB,
  LeadActivityDBEnt,
  LeadCustomerDBEnt,
} from '../../db/contacts'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { inStep } from '../../sync/inStep'
import { SyncBloc } from '../../sync/SyncBloc'
import { SyncedListBloc } from '../../sync/SyncedListBloc'
import { synchroniseContacts } from '../synchroniseContacts'
import { findUserContacts } from '../userContacts'
import { fromEventDB, fromLeadActivityDB, type ReminderBean } from './ReminderBean'
import { getGroupedReminderList, type ReminderListBean } from './ReminderListBean'

const HISTORY_DAYS = 150
const CONTACTS = [LeadCustomerDBEnt, CorporateLeadCustomerDBEnt]

// The readers ask the device alone; the lists synchronise behind what they show.

/** What a month brings: campaign events and the activities of all contacts. January is 1. */
export async function getReminderList(month: number, year: number): Promise<ReminderBean[]> {
  const [events, activities] = await Promise.all([
    readRows(SyncServiceDB.getEvents(month, year)),
    readRows(SyncServiceDB.getLeadActivitiesForMonth(month, year)),
  ])
  return [...events.flatMap((event) => fromEventDB(event) ?? []), ...(await withContactNames(activities))]
}

/** What the user has to do next. */
export async function getUpcomingReminders(): Promise<ReminderBean[]> {
  return withContactNames(await readRows(SyncServiceDB.getRecentReminders(new Date())))
}

/** The activities of all contacts, from some months ago on. */
export async function getAllActivityHistories(): Promise<ReminderBean[]> {
  return withContactNames(await readRows(SyncServiceDB.getAllLeadActivities(subDays(new Date(), HISTORY_DAYS))))
}

/** All activities of one contact. */
export async function getReminderListForContact(leadId: string): Promise<ReminderBean[]> {
  const rows = await readRows(SyncServiceDB.getLeadActivitiesForLead(leadId))
  return rows.flatMap((row) => fromLeadActivityDB(row, row.activityType) ?? [])
}

/** What was done and planned, the newest day first: with one contact, or with all. */
export function getActivityHistory(leadId?: string) {
  return new SyncedListBloc<ReminderListBean>({
    tables: [LeadActivityDBEnt, ...CONTACTS],
    read: async () => {
      const activities = leadId ? getReminderListForContact(leadId) : getAllActivityHistories()
      return getGroupedReminderList(await activities, 'DESC')
    },
    choose: (days) => days,
    synchronise: () => inStep(SyncBloc.syncLeadActivities(), synchroniseContacts()),
  })
}

/** Leaves out activities whose contact the device does not know. */
async function withContactNames(rows: readonly LeadActivityDB[]): Promise<ReminderBean[]> {
  const contacts = await findUserContacts(rows.map(({ leadId }) => leadId))
  return rows.flatMap((row) => {
    const name = contacts.get(row.leadId)?.name
    return (name && fromLeadActivityDB(row, name)) || []
  })
}

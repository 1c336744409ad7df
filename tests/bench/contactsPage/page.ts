import { getReminderGroups } from '../../../src/contacts/activities/MonthReminders'
import { getLeadsProspectsContacts } from '../../../src/contacts/list/getLeadsProspectsContacts'
import { getDashboardLeadCount, getDashboardMonthList } from '../../../src/dashboards/home/DashboardBloc'
import { AppDatabase } from '../../../src/db/AppDatabase'
import { SyncServiceDB } from '../../../src/db/SyncServiceDB'
import { ALL_VEHICLES } from '../../../src/model/DashboardEvFilterBean'
import type { DashboardMonthBean } from '../../../src/model/DashboardMonthBean'
import { SearchKeywordBean } from '../../../src/model/SearchKeywordBean'
import { QELBusEvent } from '../../../src/qel/core/QELBusEvent'
import { BuildType, loadConfigs } from '../../../src/qel/core/QELGlobalConfig'
import { QELSharedPref } from '../../../src/qel/core/QELSharedPref'
import { QELDatabase } from '../../../src/qel/database/QELDatabase'
import { fetchLogin } from '../../../src/session/AuthenticationBloc'
import { SyncBloc } from '../../../src/sync/SyncBloc'
import { time } from '../bare'

async function signIn(username: string) {
  QELBusEvent.build()
  await QELSharedPref.build()
  await loadConfigs(BuildType.DEV)
  await QELDatabase.build(AppDatabase)
  for (const { success, message } of [
    await fetchLogin('Passw0rd', username),
    await SyncBloc.syncAllMasterData(),
    await SyncBloc.syncLeadCustomers(),
    await SyncBloc.syncCorporateCustomers(),
    await SyncBloc.syncLeadActivities(),
    await SyncBloc.syncEvents(),
  ]) {
    if (!success) throw new Error(message ?? '')
  }
}

/** Milliseconds that reading the table takes, opening the list of contacts, and searching in it. */
async function measure() {
  const search = new SearchKeywordBean<never>()
  const list = getLeadsProspectsContacts(search, { customerType: 'CONTACT' })
  const read = await time(() => SyncServiceDB.getLeadCustomers())
  const open = await time(() => list.reload())
  search.keyword = 'si'
  search.filter = 'HOT'
  const found = await time(async () => list.chooseAgain())
  if (list.items.length === 0) throw new Error('Nobody was found')
  await list.refresh() // what goes on behind the list must not slow the next run
  return { read, open, found }
}

/** Milliseconds that a month of reminders takes as its tab shows it. */
async function openReminders() {
  const list = getReminderGroups()
  const open = await time(() => list.readAgain())
  if (list.items.flatMap(({ reminders }) => reminders).length < 1000) throw new Error('The month is not full')
  return open
}

/** Milliseconds that the month's new leads take, as the home page counts them. */
async function countLeads() {
  let count = 0
  const taken = await time(async () => {
    count = await getDashboardLeadCount(ALL_VEHICLES, getDashboardMonthList(new Date())[0] as DashboardMonthBean)
  })
  if (count === 0) throw new Error('The month has no leads')
  return taken
}

const readContacts = () => time(() => SyncServiceDB.getLeadCustomers())

Object.assign(window, { signIn, measure, openReminders, countLeads, readContacts })

import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { AppDatabase, database } from '../../db/AppDatabase'
import { EventDBEnt } from '../../db/calendar'
import { memoryPreferences } from '../../device/memoryPreferences'
import { succeeded } from '../../qel/core/DataResult'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { QELDatabase } from '../../qel/database/QELDatabase'
import { SyncBloc } from '../../sync/SyncBloc'
import { getReminderGroups } from './MonthReminders'

const syncEvents = vi.spyOn(SyncBloc, 'syncEvents').mockResolvedValue(succeeded())
for (const sync of ['syncLeadActivities', 'syncLeadCustomers'] as const) {
  vi.spyOn(SyncBloc, sync).mockResolvedValue(succeeded())
}

beforeAll(async () => {
  await QELSharedPref.build({}, memoryPreferences())
  await QELDatabase.build(AppDatabase)
  await database().transaction((rows) =>
    rows.saveList(
      EventDBEnt,
      ['2027-01-20', '2027-02-03', '2027-03-09'].map((day) =>
        EventDBEnt.newInstance({ campaignId: day, startDate: day, endDate: day }),
      ),
    ),
  )
})
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 0, 31, 18) })
  syncEvents.mockClear()
})
afterEach(() => vi.useRealTimers())

const shown = (list: ReturnType<typeof getReminderGroups>) =>
  list.items.flatMap(({ reminders }) => reminders.map(({ id }) => id))

test('each month is there at once, and asked for behind it', async () => {
  const list = getReminderGroups()
  await list.reload()
  expect([shown(list), syncEvents.mock.calls.length]).toEqual([['2027-01-20'], 1])
  await list.showMonth({ month: 3, year: 2027 })
  expect([shown(list), syncEvents.mock.calls.length]).toEqual([['2027-03-09'], 2])
})

test('who comes back in another month finds that one, unless they have chosen a month', async () => {
  const list = getReminderGroups()
  await list.reload()
  vi.setSystemTime(new Date(2027, 1, 1, 8))
  await list.askAgain()
  expect([shown(list), list.month]).toEqual([['2027-02-03'], { month: 2, year: 2027 }])

  await list.showMonth({ month: 1, year: 2027 })
  vi.setSystemTime(new Date(2027, 2, 1, 8))
  await list.askAgain()
  expect(shown(list)).toEqual(['2027-01-20'])
  await list.showMonth({ month: 3, year: 2027 })
  vi.setSystemTime(new Date(2027, 3, 1, 8))
  await list.askAgain()
  expect(list.month).toEqual({ month: 4, year: 2027 })
})

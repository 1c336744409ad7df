import { addDays, startOfDay } from 'date-fns'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { AppDatabase, database } from '../../db/AppDatabase'
import { EventDBEnt } from '../../db/calendar'
import { CorporateLeadCustomerDBEnt, LeadActivityDBEnt, LeadCustomerDBEnt } from '../../db/contacts'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { memoryPreferences } from '../../device/memoryPreferences'
import { succeeded } from '../../qel/core/DataResult'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { QELDatabase } from '../../qel/database/QELDatabase'
import { SyncBloc } from '../../sync/SyncBloc'
import { getActivityHistory, getAllActivityHistories, getReminderList, getReminderListForContact } from './ReminderBloc'
import { getGroupedReminderList } from './ReminderListBean'

const TODAY = new Date(2027, 5, 5, 12)

beforeAll(async () => {
  await QELSharedPref.build({}, memoryPreferences())
  await QELDatabase.build(AppDatabase)
  const activities = [
    ['afternoon', 'person', new Date(2027, 5, 5, 14)],
    ['morning', 'company', new Date(2027, 5, 5, 9, 30)],
    ['of a nameless contact', 'nameless', new Date(2027, 5, 5, 10)],
    ['of nobody', null, new Date(2027, 5, 5, 10)],
    ['of a stranger', 'stranger', new Date(2027, 5, 5, 10)],
    ['deleted', 'person', new Date(2027, 5, 5, 11), '0'],
    ['without a date', 'person', null],
    ['next week', 'person', new Date(2027, 5, 12, 8)],
    ['150 days ago', 'person', startOfDay(addDays(TODAY, -150))],
    ['151 days ago', 'person', addDays(startOfDay(addDays(TODAY, -150)), -0.001)],
  ] as const
  await database().transaction(async (rows) => {
    await rows.saveList(LeadCustomerDBEnt, [
      LeadCustomerDBEnt.newInstance({ leadId: 'person', firstName: 'Siti', lastName: 'Aminah', status: '0' }),
      LeadCustomerDBEnt.newInstance({ leadId: 'nameless', status: '1' }),
    ])
    await rows.saveList(CorporateLeadCustomerDBEnt, [
      CorporateLeadCustomerDBEnt.newInstance({ leadId: 'company', companyName: 'BAYU FOODS', status: '1' }),
    ])
    await rows.saveList(
      LeadActivityDBEnt,
      activities.map(([leadActivityId, leadId, activityDate, status = '1']) =>
        LeadActivityDBEnt.newInstance({ leadActivityId, leadId, activityDate, status, activityType: 'Plan' }),
      ),
    )
    await rows.saveList(
      EventDBEnt,
      [
        ['fair', '2027-06-05', '2027-06-07'],
        ['one day', '2027-06-03', '2027-06-03'],
        ['open end', '2027-06-04', null],
        ['some day', 'soon', null],
        ['campaign', '2027-08-20', '2027-10-02'],
        ['over', '2027-08-31', '2027-09-19'],
        ['last day', '2027-09-10', '2027-09-20'],
        ['first day', '2027-09-20', '2027-09-25'],
        ['later', '2027-09-21', '2027-10-21'],
      ].map(([campaignId, startDate, endDate]) => EventDBEnt.newInstance({ campaignId, startDate, endDate })),
    )
  })
})
afterEach(() => vi.useRealTimers())

test('a month has its events and the activities of known contacts, by day and time', async () => {
  const days = getGroupedReminderList(await getReminderList(6, 2027))
  expect(days.map(({ title, reminders }) => [title, ...reminders.map(({ id }) => id)])).toEqual([
    ['Thu, 03 Jun 2027', 'one day'],
    ['Fri, 04 Jun 2027', 'open end'],
    ['Sat, 05 Jun 2027', 'fair', 'morning', 'afternoon'],
    ['Sat, 12 Jun 2027', 'next week'],
  ])
  const texts = days.flatMap(({ reminders }) => reminders.map(({ dateText }) => dateText))
  expect(texts.slice(0, 4)).toEqual([
    'Happening on 03 Jun 2027',
    'Happening on 04 Jun 2027',
    'From 05 Jun 2027 until 07 Jun 2027',
    'Happening on 05 Jun 2027',
  ])
  expect(days[2]?.reminders.map(({ subtitle, timeText }) => [subtitle, timeText])).toEqual([
    [null, ''],
    ['BAYU FOODS', '09:30'],
    ['Siti Aminah', '14:00'],
  ])
})

test.each([
  ['present', new Date(2027, 8, 20, 18), ['31 over', '20 campaign', '20 last day', '20 first day', '21 later']],
  ['next', new Date(2027, 7, 25), ['20 campaign', '31 over', '10 last day', '20 first day', '21 later']],
])(
  'in the %s month an event stands under today while it goes on, or else under its first day',
  async (_, now, shown) => {
    vi.useFakeTimers({ toFake: ['Date'], now })
    const days = getGroupedReminderList(await getReminderList(9, 2027))
    const events = days.flatMap(({ title, reminders }) => reminders.map(({ id }) => `${title.slice(5, 7)} ${id}`))
    expect(events).toEqual(shown)
  },
)

test('the history goes 150 days back, one contact has all of its own', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: TODAY })
  const all = getGroupedReminderList(await getAllActivityHistories(), 'DESC')
  const ids = (days: typeof all) => days.flatMap(({ reminders }) => reminders.map(({ id }) => id))
  expect(ids(all)).toEqual(['next week', 'morning', 'afternoon', '150 days ago'])

  const own = getGroupedReminderList(await getReminderListForContact('person'), 'DESC')
  expect(ids(own)).toEqual(['next week', 'afternoon', '150 days ago', '151 days ago'])
  expect(own[0]?.reminders[0]?.subtitle).toBe('Plan')
})

test('of thousands of activities the newest are there at once, all others a moment later', async () => {
  for (const sync of ['syncLeadActivities', 'syncLeadCustomers'] as const) {
    vi.spyOn(SyncBloc, sync).mockResolvedValue(succeeded())
  }
  const rows = Array.from({ length: 3000 }, (_, index) =>
    LeadActivityDBEnt.newInstance({
      leadActivityId: `${index}`,
      leadId: 'person',
      activityDate: addDays(TODAY, -index),
    }),
  )
  vi.spyOn(SyncServiceDB, 'getAllLeadActivities').mockImplementation(async (_, limit) => rows.slice(0, limit))
  const history = getActivityHistory()
  await history.reload()
  expect(history.items[0]?.title).toBe('Sat, 05 Jun 2027')
  expect(history.items.length).toBeLessThan(3000)
  await vi.waitFor(() => expect(history.items).toHaveLength(3000))
})

// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { LeadActivity } from '../../src/api/leadHistory'
import { deleteActivity, saveNewActivity } from '../../src/contacts/activities/ActivityBloc'
import { dayOf, NewActivityBean, reminders } from '../../src/contacts/activities/NewActivityBean'
import { readActivity } from '../../src/contacts/activities/readActivity'
import { getContactsByCategory } from '../../src/contacts/userContacts'
import { SyncServiceDB } from '../../src/db/SyncServiceDB'
import { allowCalendar, calendarBrowser, readCalendar } from '../../src/device/CalendarBrowser'
import { AppTimeSelectionBean } from '../../src/model/AppTimeSelectionBean'
import { fetchLogin, logout } from '../../src/session/AuthenticationBloc'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { toast } from '../../src/widgets/dialogs/toast'
import { ADVISER, MANAGER } from '../users'
import { server, startAppOverServer } from './appOverServer'

startAppOverServer()
beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 2, 1) })
  await fetchLogin('Passw0rd', ADVISER)
  await SyncBloc.syncLeadCustomers()
  localStorage.removeItem('calendar')
  allowCalendar(true)
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
})

vi.mock('../../src/widgets/dialogs/toast', async (actual) => ({ ...(await actual<object>()), toast: vi.fn() }))
/** What the user was told since it was asked last. */
function told() {
  const texts = vi.mocked(toast).mock.calls.flat()
  vi.mocked(toast).mockClear()
  return texts
}

async function fillIn(hour = 9, minute = 30, remindMe = reminders[0]) {
  const [contact] = await getContactsByCategory('INDIVIDUAL')
  const bean = new NewActivityBean(contact)
  bean.date = dayOf(new Date(2027, 2, 5))
  bean.time = new AppTimeSelectionBean({ time: { hour, minute } })
  bean.remindMe = remindMe ?? null
  return bean
}

const stored = async (id: string) =>
  (await server.data<LeadActivity>('activities')).filter(({ leadActivityId }) => leadActivityId === id)

test.each([
  ['None', 9, 30, null, new Date(2027, 2, 5, 9, 30)],
  ['45 minutes', 0, 15, '45m', new Date(2027, 2, 4, 23, 30)],
  ['1 day', 9, 30, '1d', new Date(2027, 2, 4, 9, 30)],
])(
  'with the reminder "%s" the event begins in time, and goes with the activity',
  async (title, hour, minute, reminder, start) => {
    const remindMe = reminders.find((entry) => entry.title === title)
    const bean = await fillIn(hour, minute, remindMe)
    const name = bean.contact?.name
    expect(await saveNewActivity(bean)).toMatchObject({ success: true })
    expect(await stored(bean.id)).toMatchObject([
      { leadId: bean.contact?.id, activity: 'Courtesy Call', activityType: 'Plan', status: '1', reminder },
    ])
    const end = new Date(2027, 2, 5, hour + 1, minute)
    expect(readCalendar().events).toMatchObject([
      { title: `TULM Courtesy Call - ${name}`, description: name, start, end, calendarId: 'own' },
    ])
    const opened = await readActivity(bean.id)
    expect([opened?.contact, opened?.combinedDateTime, opened?.remindMe?.title]).toEqual([
      bean.contact,
      bean.combinedDateTime,
      title,
    ])

    expect(await deleteActivity(bean.id)).toMatchObject({ success: true })
    expect(await stored(bean.id)).toMatchObject([{ status: '0', activity: 'Courtesy Call' }])
    expect(readCalendar().events).toEqual([])
    expect(await SyncServiceDB.getDeviceCalendar(bean.id)).toBeNull()
    expect(await readActivity(bean.id)).toBeNull()
  },
)

test('an activity is saved and deleted whatever the calendar does, and nobody waits for a reminder in vain', async () => {
  const refused = await fillIn()
  allowCalendar(false)
  expect(await saveNewActivity(refused)).toMatchObject({ success: true })
  expect(readCalendar().events).toEqual([])
  expect(told()).toEqual([])
  const reminded = () => fillIn(9, 30, reminders[1])
  await saveNewActivity(await reminded())
  expect(told()).toEqual(['This phone will not remind you: the app has no access to its calendar.'])

  allowCalendar(true)
  const granted = await reminded()
  expect(await saveNewActivity(granted)).toMatchObject({ success: true })
  expect(readCalendar().events).toHaveLength(1)
  expect(told()).toEqual([])

  const kept = await fillIn()
  await saveNewActivity(kept)
  allowCalendar(false)
  expect(await deleteActivity(kept.id)).toMatchObject({ success: true })
  expect(told()).toEqual([expect.stringContaining("stays in this phone's calendar")])
  allowCalendar(true)

  vi.spyOn(calendarBrowser, 'createEvent').mockRejectedValue(new Error('The calendar is full'))
  vi.spyOn(calendarBrowser, 'deleteEvent').mockRejectedValue(new Error('No such event'))
  expect(await saveNewActivity(await reminded())).toMatchObject({ success: true })
  expect(told()).toEqual(['This phone will not remind you: its calendar could not be changed.'])
  expect(await deleteActivity(granted.id)).toMatchObject({ success: true })
  expect(await stored(granted.id)).toMatchObject([{ status: '0' }])
  expect(told()).toEqual([])
})

const TOO_LATE = 'This phone will not remind you: the time for it is over.'
test.each([
  ['15 minutes', 9, 20, true, []],
  ['30 minutes', 9, 20, true, [TOO_LATE]],
  ['15 minutes', 3, 0, false, [TOO_LATE]],
  ['None', 3, 0, true, []],
])(
  'at nine the reminder "%s" for %d:%d, with access to the calendar: %s, has the user told %j',
  async (title, hour, minute, hasAccess, texts) => {
    vi.setSystemTime(new Date(2027, 2, 5, 9))
    allowCalendar(hasAccess)
    const remindMe = reminders.find((entry) => entry.title === title)
    expect(await saveNewActivity(await fillIn(hour, minute, remindMe))).toMatchObject({ success: true })
    expect(told()).toEqual(texts)
    expect(readCalendar().events).toHaveLength(hasAccess ? 1 : 0)
  },
)

test('an activity that the server refuses is not in the calendar, and a second try makes no second one', async () => {
  const bean = await fillIn()
  await server.answers({ path: 'syncLeadActivities', body: { success: false, message: 'Not today' } })
  expect(await saveNewActivity(bean)).toMatchObject({ success: false, message: 'Not today' })
  expect(readCalendar().events).toEqual([])
  expect(await saveNewActivity(bean)).toMatchObject({ success: true })
  expect(await stored(bean.id)).toHaveLength(1)
})

test('an activity that the server keeps stays in the calendar, and one that is gone is not deleted again', async () => {
  const bean = await fillIn()
  await saveNewActivity(bean)
  await server.answers({ path: 'syncLeadActivities', body: { success: false, message: 'Not today' } })
  expect(await deleteActivity(bean.id)).toMatchObject({ success: false, message: 'Not today' })
  expect(readCalendar().events).toHaveLength(1)
  expect(await readActivity(bean.id)).not.toBeNull()

  await server.clearRequests()
  expect(await deleteActivity('gone')).toMatchObject({ success: true })
  const sent = (await server.requests()).map(({ body }) => (body as { leadActivities: unknown[] }).leadActivities)
  expect(sent.flat()).toEqual([])
})

test("what is answered only after another user has signed in no longer goes into the phone's calendar", async () => {
  const late = await fillIn()
  await server.answers({ path: 'syncLeadActivities', delay: 300 })
  const saving = saveNewActivity(late)
  await vi.waitFor(async () => expect((await server.requests()).at(-1)?.path).toBe('syncLeadActivities'))
  await logout()
  await fetchLogin('Passw0rd', MANAGER)
  expect(await saving).toMatchObject({ success: true })
  expect(await stored(late.id)).toHaveLength(1)
  expect(readCalendar().events).toEqual([])
})

import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { AppDatabase, database } from '../db/AppDatabase'
import { AnnouncementDBEnt, GeneralNotificationDBEnt, MemoDBEnt } from '../db/notifications'
import { memoryPreferences } from '../device/memoryPreferences'
import { SearchKeywordBean } from '../model/SearchKeywordBean'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { QELDatabase } from '../qel/database/QELDatabase'
import { getTotalNewNotifications } from '../sync/notificationSync'
import { getNotificationList, getNotificationsByType, setNotificationRead } from './NotificationBloc'

const NOW = new Date(2027, 5, 15, 12)
const HOUR = 60 * 60 * 1000
const ago = (hours: number) => new Date(NOW.getTime() - hours * HOUR)

beforeAll(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: NOW })
  await QELSharedPref.build({}, memoryPreferences())
  QELBusEvent.build()
  await QELDatabase.build(AppDatabase)
  const memos = [
    ['two months ago', ago(24 * 60)],
    ['a week ago', ago(24 * 7)],
    ['undated', null],
    ['almost a week ago', new Date(ago(24 * 7).getTime() + 1000)],
    ['now', NOW],
    [null, ago(1)],
  ] as const
  await database().saveList(
    MemoDBEnt,
    memos.map(([title, createdDate], index) =>
      MemoDBEnt.newInstance({ memoId: `${index}`, title, createdDate, content: 'Now', isRead: true }),
    ),
  )
  await database().save(AnnouncementDBEnt, AnnouncementDBEnt.newInstance({ announcementId: 'a', isRead: null }))
  await database().save(GeneralNotificationDBEnt, GeneralNotificationDBEnt.newInstance({ id: 'g', header: 'Hello' }))
})
afterEach(() => vi.useRealTimers())

test('the last week comes first, then the months, and at the end what has no date', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: NOW })
  const search = new SearchKeywordBean()
  const list = getNotificationsByType('memo', search)
  const shown = () => list.items.map(({ groupLabel, items }) => [groupLabel, ...items.map(({ title }) => title)])
  await list.readAgain()
  expect(shown()).toEqual([
    ['Earlier', 'now', '', 'almost a week ago'],
    ['Jun 2027', 'a week ago'],
    ['Apr 2027', 'two months ago'],
    ['Undated', 'undated'],
  ])

  search.keyword = 'NOW'
  list.chooseAgain()
  expect(shown()).toEqual([['Earlier', 'now']])
})

test('what was opened is read, and no longer counted', async () => {
  expect(await getTotalNewNotifications()).toBe(2)
  for (const [type, id] of [['announcement', 'a'] as const, ['general', 'g'] as const]) {
    expect(await setNotificationRead(type, id)).toBe(true)
    expect(await getNotificationList(type)).toMatchObject([{ id, isRead: true }])
  }
  expect(await getTotalNewNotifications()).toBe(0)
})

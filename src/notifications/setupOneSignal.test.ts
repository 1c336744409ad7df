import { beforeEach, expect, test } from 'vitest'
import { AppDatabase, database } from '../db/AppDatabase'
import { GeneralNotificationDBEnt } from '../db/notifications'
import { memoryPreferences } from '../device/memoryPreferences'
import { QELBusEvent, type QELBusEventData } from '../qel/core/QELBusEvent'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { QELDatabase } from '../qel/database/QELDatabase'
import { toQELPushNotification } from '../qel/push/QELPushNotification'
import { clearAllRecords } from '../sync/clearAllRecords'
import { takeOpenedPush } from '../user/openedPush'
import { handleNotificationOpened, handleNotificationReceived } from './setupOneSignal'

let heard: QELBusEventData[]

beforeEach(async () => {
  await QELSharedPref.build({}, memoryPreferences())
  heard = []
  QELBusEvent.build().listen({ onBusEventReceived: (event) => heard.push(event) })
})

const push = (data?: object, title?: string) => toQELPushNotification({ title, additionalData: data })

test.each([
  [push({ type: '', header: 'New Video Launch' }), ['new video'], null],
  [push({ type: 'NEWS and video' }), ['new video'], null],
  [push(undefined, 'Latest News'), ['new news'], null],
  [push({ type: 'New Memo' }), ['memo'], null],
  [push({ type: 'announcement' }), ['announcement'], null],
  [push({ type: 'Event' }), ['event'], null],
  [push({ type: 'Booking event', extra: 4711, body: 'Fleet' }), ['booking', '4711', 'Fleet'], ['4711', 'Fleet']],
  [push({ type: 'booking', extra: 4711 }), [], undefined],
  [push({ type: 'booking', body: 'Normal' }), [], undefined],
  [push({ type: 7 }), [], undefined],
  [push({ type: 'promotion' }, 'New Memo'), [], undefined],
  [push(), [], undefined],
])('a tapped push is handed over by its kind, once: %j', async (opened, texts, data) => {
  await handleNotificationOpened(opened)
  expect(heard).toEqual(data === undefined ? [] : [{ code: texts[0], data, source: 'Notification Bloc' }])
  expect(takeOpenedPush()).toEqual(texts)
  expect(takeOpenedPush()).toEqual([])
})

test('what comes while the app starts is kept, but for notices that the server brings', async () => {
  const opening = QELDatabase.build(AppDatabase)
  await Promise.all([
    handleNotificationReceived(push({ header: 'Your car is here', extra: 7 }, 'New Memo!')),
    handleNotificationReceived(push(undefined, 'Sale on Saturday')),
    handleNotificationReceived(push({ header: 'A memo' }, 'NEW MEMO')),
    handleNotificationReceived(push({ header: 'An announcement' }, 'New Announcement')),
  ])
  await opening
  expect(await database().getList(GeneralNotificationDBEnt)).toMatchObject([
    { header: 'Your car is here', body: '', extra: '7', isRead: false },
    { header: 'Sale on Saturday', body: '' },
  ])
  expect(heard.map(({ code }) => code)).toEqual(['NotiRead', 'NotiRead', 'NotiRead', 'NotiRead'])
})

test('the next user of the phone is led to nothing that the one before has tapped', async () => {
  await QELDatabase.build(AppDatabase)
  await handleNotificationOpened(push({ type: 'memo' }))
  await clearAllRecords()
  expect(takeOpenedPush()).toEqual([])
})

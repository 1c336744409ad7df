import startSQLite, { type Database } from '@sqlite.org/sqlite-wasm'
import { expect, test } from 'vitest'
import { memoryPreferences } from '../device/memoryPreferences'
import { remoteFile } from '../device/SQLiteFile'
import { SQLiteWasm } from '../device/SQLiteWasm'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { QELDatabase } from '../qel/database/QELDatabase'
import { AppDatabase, clearAllTables, database } from './AppDatabase'
import { BookingDraftDBEnt } from './bookings'
import { DeviceCalendarReminderDBEnt } from './calendar'

test('of what is cleared nothing can be found in the file, while the links into the calendar stay', async () => {
  await QELSharedPref.build({}, memoryPreferences())
  const sqlite3 = await startSQLite()
  const db: Database = new sqlite3.oo1.DB(':memory:', 'c')
  const file = new SQLiteWasm(sqlite3, db)
  await QELDatabase.build(AppDatabase, async () =>
    remoteFile(async (operation, args) => (file[operation] as (...args: unknown[]) => unknown)(...args)),
  )
  const holds = (text: string) => Buffer.from(sqlite3.capi.sqlite3_js_db_export(db)).includes(text)

  const drafts = Array.from({ length: 50 }, (_, i) =>
    BookingDraftDBEnt.newInstance({ bookingId: `${i}`, previousBookingStep: 'Jalan Ampang 7 '.repeat(i) }),
  )
  await database().saveList(BookingDraftDBEnt, drafts)
  await database().save(DeviceCalendarReminderDBEnt, DeviceCalendarReminderDBEnt.newInstance({ id: 'link' }))
  expect(holds('Jalan Ampang')).toBe(true)

  expect(await clearAllTables()).toBe(true)
  expect(holds('Jalan Ampang')).toBe(false)
  expect(await database().getList(DeviceCalendarReminderDBEnt)).toHaveLength(1)
})

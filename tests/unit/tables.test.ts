import { beforeAll, expect, test } from 'vitest'
import { BookingPriceEnt } from '../../src/api/BookingPrice'
import { ProfileEnt } from '../../src/api/User'
import { AppDatabase, clearAllTables, database } from '../../src/db/AppDatabase'
import { BookingDraftDBEnt } from '../../src/db/bookings'
import { memoryPreferences } from '../../src/device/memoryPreferences'
import { QELEntType } from '../../src/qel/core/QELEnt'
import { QELSharedPref } from '../../src/qel/core/QELSharedPref'
import { QELDatabase } from '../../src/qel/database/QELDatabase'
import type { AnyTable } from '../../src/qel/database/QELDBEntityMapper'
import { draftExample } from './draftExample'
import { wireExample } from './wireExample'

const WITHOUT_KEY = ['SpecValue', 'PriceType', 'Config', 'DeviceCalendarReminder', 'Dealer']

const tables = AppDatabase.entities.map((table) => [table.entityName, table] as const)
const draft = draftExample('draft')

function rowOf(table: AnyTable) {
  if (table === BookingDraftDBEnt) return draft
  const nested = { bookingPrice: wireExample(BookingPriceEnt), profile: wireExample(ProfileEnt) }
  const own = Object.entries(nested).filter(([name]) => name in table.fields)
  return table.toEntity(wireExample(table, Object.fromEntries(own)))
}

beforeAll(async () => {
  await QELSharedPref.build({}, memoryPreferences())
  await QELDatabase.build(AppDatabase)
})

test.each(tables)('%s gives back what it was given, and replaces by its key', async (name, table) => {
  const row = rowOf(table)
  expect(Object.values(row)).not.toContain(null)
  expect(await database().save(table, row)).toBe(true)
  expect(await database().save(table, row)).toBe(true)
  expect(await database().getList(table)).toEqual(WITHOUT_KEY.includes(name) ? [row, row] : [row])
})

test('the dates of all tables are in order as texts, also where the server writes them in its own way', () => {
  const others = tables.flatMap(([, table]) =>
    table.columns.filter((name) => {
      const field = table.column(name)
      const text = field.type === QELEntType.DATE && field.toJson(new Date(2024, 2, 5, 14, 7, 9, 500))
      return text && text !== '2024-03-05 14:07:09'
    }),
  )
  expect(others).toEqual([])
})

test('a new user finds nothing of the one before', async () => {
  await database().transaction((rows) => {
    for (const [, table] of tables) rows.save(table, rowOf(table))
  })
  expect(await clearAllTables()).toBe(true)
  const left = await Promise.all(tables.map(async ([name, table]) => ((await database().getOne(table)) ? [name] : [])))
  expect(left.flat()).toEqual(['DeviceCalendarReminder'])
})

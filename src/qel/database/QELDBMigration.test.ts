import { beforeEach, describe, expect, test, vi } from 'vitest'
import { memoryPreferences } from '../../device/memoryPreferences'
import { openSQLite } from '../../device/SQLite'
import { remoteFile, type SQLiteFile } from '../../device/SQLiteFile'
import { DATE, INTEGER, type QELEntFields, record, STRING } from '../core/QELEnt'
import { QELSharedPref } from '../core/QELSharedPref'
import { QELDatabase } from './QELDatabase'
import { type AnyTable, key, table } from './QELDBEntityMapper'
import { LastSyncEnt } from './QELDBTransaction'

const pref = () => QELSharedPref.get()
let databaseName: string
let file: SQLiteFile

/** Starts the app with these tables. */
const start = (...entities: AnyTable[]) => QELDatabase.build({ databaseName, entities })
const rowsOf = (table: AnyTable) => QELDatabase.get(databaseName).getList(table)
const version = async () => (await file.query('PRAGMA user_version'))[0]?.[0]
const reloads = (table: AnyTable) => QELDatabase.get(databaseName).lastSync(table) === null

const SYNCED = { askedAt: 1, changesUpTo: '2024-02-02 00:00:00' }
const draft = (fields: QELEntFields) => table('Draft', fields)
const old = draft({ id: key(STRING), name: STRING, seats: INTEGER, madeAt: DATE })
const row = { id: '1', name: 'Aminah', seats: 5, madeAt: new Date(2024, 1, 2) }

beforeEach(async ({ task }) => {
  vi.spyOn(console, 'info').mockImplementation(() => {})
  databaseName = task.id
  file = await openSQLite(databaseName)
  await QELSharedPref.build({}, memoryPreferences())
  await start(old)
  await QELDatabase.get(databaseName).transaction((rows) => {
    rows.saveList(old, [row])
    rows.synced(old, SYNCED)
  })
})

const trackers: [string, (now: AnyTable) => unknown][] = [
  ['', () => {}],
  [', its tracker lost,', () => pref().remove(`${databaseName}_tracker`)],
  [
    ', its tracker from elsewhere,',
    () => pref().saveObject(`${databaseName}_tracker`, record('', { version: INTEGER }), { version: 7 }),
  ],
  [
    ', its tracker cut off,',
    () => pref().saveObject(`${databaseName}_tracker`, record('', { version: INTEGER }), { version: 1 }),
  ],
  [
    ', its tracker of a newer file with the same version,',
    async (now) => {
      await QELDatabase.build({ databaseName, entities: [now] }, () => openSQLite(`${databaseName}.newer`))
      await pref().saveObject('Draft_lastSync', LastSyncEnt, SYNCED)
    },
  ],
]

describe.each(trackers)('a table%s', (_, changeTracker) => {
  test.each<[string, QELEntFields, Record<string, unknown>, 'reloads' | 'as it is']>([
    ['nothing new', old.fields, row, 'as it is'],
    ['a column more', { price: INTEGER, ...old.fields }, { price: null, ...row }, 'reloads'],
    ['a column less', { id: key(STRING), name: STRING }, { id: '1', name: 'Aminah' }, 'reloads'],
    ['a column of another type', { ...old.fields, seats: STRING }, { ...row, seats: null }, 'reloads'],
    ['another key', { ...old.fields, id: STRING, name: key(STRING) }, row, 'reloads'],
    ['a new column as key', { ...old.fields, id: STRING, no: key(INTEGER) }, { ...row, no: 1 }, 'reloads'],
    ['no key', { ...old.fields, id: STRING }, row, 'reloads'],
  ])('with %s keeps its rows', async (change, fields, expected, then) => {
    const now = draft(fields)
    await changeTracker(now)
    for (const _ of ['first start', 'second start']) {
      expect(await start(now)).toMatchObject({ success: true })
      expect(await rowsOf(now)).toEqual([expected])
      expect(await version()).toBe(change === 'nothing new' ? 1 : 2)
      expect(reloads(now)).toBe(then === 'reloads')
    }
  })
})

test('tables come and go', async () => {
  const car = table('Car', { id: key(STRING) })
  await pref().saveObject('Car_lastSync', LastSyncEnt, SYNCED) // from a file that was lost
  await start(car, old)
  expect(await rowsOf(car)).toEqual([])
  expect(await rowsOf(old)).toEqual([row])
  expect(reloads(car)).toBe(true)

  await start(car)
  expect(await file.query(`SELECT name FROM sqlite_master WHERE type = 'table'`)).toEqual([['Car']])
  expect(reloads(old)).toBe(true)
  expect(await version()).toBe(3)
})

test('a migration that is interrupted anywhere leaves the old state', async () => {
  const now = draft({ id: key(STRING), name: STRING })
  const car = table('Car', { id: key(STRING) })
  let steps = 0
  for (let ended = false; !ended; steps++) {
    let left = steps
    const dying = remoteFile(async (operation, args) => {
      if (operation !== 'query' && left-- <= 0) throw new Error('the process has ended')
      return (file[operation] as (...args: unknown[]) => unknown)(...args)
    })
    const result = await QELDatabase.build({ databaseName, entities: [car, now] }, async () => dying)
    ended = result.success
    if (ended) break
    await file.rollback().catch(() => {}) // as SQLite does when it opens the file again
    expect(await version()).toBe(1)
    expect(await start(old)).toMatchObject({ success: true })
    expect(await rowsOf(old)).toEqual([row])
  }
  expect(steps).toBeGreaterThan(6)
  expect(await rowsOf(now)).toEqual([{ id: '1', name: 'Aminah' }])
})

import startSQLite, { type Database, type Sqlite3Static } from '@sqlite.org/sqlite-wasm'
import { beforeEach, expect, test, vi } from 'vitest'
import { isDamage, type SQLValue } from './SQLiteFile'
import { open } from './SQLitePhone'

/** What crosses to the phone and back, in the forms that the plugin has on either system. */
const phone = vi.hoisted(() => ({ system: '', db: null as unknown as Database, statements: 0, fault: '' }))

interface Call {
  readonly statement: string
  readonly values: SQLValue[]
}

vi.mock('./platform', () => ({
  get platformName() {
    return phone.system
  },
}))

vi.mock('@capacitor-community/sqlite', () => {
  const run = ({ statement, values }: Call) => {
    phone.statements++
    const bind = values.length ? (JSON.parse(JSON.stringify(values)) as SQLValue[]) : undefined
    return phone.db.exec({ sql: statement, bind, rowMode: 'object', returnValue: 'resultRows' })
  }
  const plugin = {
    closeConnection: () => Promise.reject(new Error('No available connection')),
    createConnection: async () => {},
    open: async ({ database }: { database: string }) => {
      if (phone.fault && database === 'test') throw new Error(phone.fault)
    },
    getUrl: async ({ database }: { database: string }) => ({ url: `file:///${database}SQLite.db` }),
    deleteDatabase: async () => {},
    run: async (call: Call) => void run(call),
    query: async (call: Call) => {
      // The engine of this test would open an address as well, a phone's opens paths alone.
      if (`${call.values[0]}`.startsWith('file:')) throw new Error('Query: unable to open database rc: 14')
      const rows = run(call)
      if (phone.system === 'android' || !rows[0]) return { values: rows }
      const unordered = rows.map((row) => Object.fromEntries(Object.entries(row).reverse()))
      return { values: [{ ios_columns: Object.keys(rows[0]) }, ...unordered] }
    },
    beginTransaction: async () => void phone.db.exec('BEGIN'),
    commitTransaction: async () => void phone.db.exec('COMMIT'),
    rollbackTransaction: async () => void phone.db.exec('ROLLBACK'),
  }
  return { CapacitorSQLite: plugin }
})

let sqlite3: Sqlite3Static
beforeEach(async () => {
  phone.fault = ''
  sqlite3 = await startSQLite()
  phone.db = new sqlite3.oo1.DB(':memory:', 'c')
})

test.each(['android', 'ios'])('rows cross to %s and back, many at once', async (system) => {
  phone.system = system
  const file = await open('test.db')
  await file.run('CREATE TABLE Car (id TEXT PRIMARY KEY, seats INTEGER, price REAL)')
  expect(await file.query('SELECT * FROM Car')).toEqual([])

  const rows: SQLValue[][] = Array.from({ length: 1200 }, (_, i) => [`${i}`, i % 2 ? i : null, i / 7])
  rows[0] = ['0', 5, 0.1 + 0.2]
  rows[1] = [`[1, "it's"] \\ ? 😀`, null, null]
  phone.statements = 0
  await file.begin()
  await file.insert('Car', ['id', 'seats', 'price'], rows)
  await file.commit()
  expect(phone.statements).toBe(3)
  expect(await file.query('SELECT * FROM Car ORDER BY rowid')).toEqual(rows)

  await file.begin()
  await file.insert('Car', ['id', 'seats'], [['0', 7]])
  expect(await file.query('SELECT * FROM Car WHERE id = ?', ['0'])).toEqual([['0', 7, null]])
  await file.rollback()
  expect(await file.query('SELECT seats FROM Car WHERE id = ?', ['0'])).toEqual([[5]])
})

test('what a page left unfinished when it was reloaded is undone', async () => {
  const left = await open('test.db')
  await left.run('CREATE TABLE Car (id TEXT)')
  await left.begin()
  await left.insert('Car', ['id'], [['half']])

  const file = await open('test.db')
  await file.begin()
  await file.insert('Car', ['id'], [['whole']])
  await file.commit()
  expect(await file.query('SELECT id FROM Car')).toEqual([['whole']])
})

test.each([
  ['no database', 'x'.repeat(5000), true],
  ['empty, and so in order', '', false],
])('an iPhone that cannot open a file is asked what is wrong with it: %s', async (_, content, damaged) => {
  sqlite3.capi.sqlite3_js_posix_create_file('/testSQLite.db', new TextEncoder().encode(content))
  phone.system = 'ios'
  phone.fault = 'Open: Failed in openOrCreateDatabase Cannot open the DB'
  const error = await open('test.db').catch((error) => error)
  expect([error instanceof Error, isDamage(error)]).toEqual([true, damaged])
})

import { expect, test } from 'vitest'
import { isDamage, isFull, OpenElsewhereError } from './SQLiteFile'

test.each([
  ['SQLITE_NOTADB: sqlite3 result code 26: file is not a database', true],
  ['Error in creating the databasefile is not a database (code 26): , while compiling: PRAGMA user_version', true],
  ['Query: in selectSQL cursor database disk image is malformed (code 779)', true],
  ['Error: querySQL finalize failed rc: 11 message: database disk image is malformed', true],
  ['SQLITE_FULL: sqlite3 result code 13: database or disk is full', false],
  ['database is locked (code 5)', false],
  ['Error beginTransaction: failed rc: 10 message: disk I/O error', false],
  ['disk I/O error (code 2826)', false],
  ['Open: Failed in openOrCreateDatabase Cannot open the DB', false],
])('only what SQLite calls damaged is: %s', (message, damaged) => {
  expect(isDamage(new Error(message))).toBe(damaged)
})

test.each([
  ['SQLITE_FULL: sqlite3 result code 13: database or disk is full', true],
  ['Run: database or disk is full (code 13)', true],
  [
    'CommitTransaction: Failed in commitTransactiondatabase or disk is full (code 13): , while compiling: COMMIT;',
    true,
  ],
  ['Run: Failed in runSQL :  Error: prepareSQL finalize failed rc: 13 message: database or disk is full', true],
  ['Error: prepareSQL step failed rc: 19 message: UNIQUE constraint failed: Car.id', false],
  ['SQLITE_IOERR: sqlite3 result code 10: disk I/O error', false],
  ['The database is closed', false],
])('only what SQLite calls full is: %s', (message, full) => {
  expect(isFull(new Error(message))).toBe(full)
})

test('a second tab is no damage', () => expect(isDamage(new OpenElsewhereError())).toBe(false))

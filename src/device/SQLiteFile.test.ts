import { expect, test } from 'vitest'
import { isDamage, OpenElsewhereError } from './SQLiteFile'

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

test('a second tab is no damage', () => expect(isDamage(new OpenElsewhereError())).toBe(false))

import { openSQLite } from '../../../src/device/SQLite'
import { secureCloseFile, secureOpenFile } from '../../../src/qel/database/MorAppSecurity'

declare global {
  interface Window {
    /** The test's own: what it hears of must never be lost. */
    added(number: number): Promise<void>
  }
}

const NAME = 'numbers.sqlitedb'

/** Decrypts the file, adds a number and encrypts it again. Answers the numbers that were in it. */
async function add(number: number): Promise<unknown[]> {
  await secureOpenFile(NAME)
  const file = await openSQLite(NAME)
  await file.run('CREATE TABLE IF NOT EXISTS Numbers (number INTEGER)')
  const found = await file.query('SELECT number FROM Numbers')
  await file.run('INSERT INTO Numbers VALUES (?)', [number])
  await window.added(number)
  await file.close()
  await secureCloseFile(NAME)
  return found.flat()
}

async function addFrom(number: number): Promise<void> {
  for (let next = number; ; next++) await add(next)
}

Object.assign(window, { add, addFrom })

import startSQLite, { type Sqlite3Static } from '@sqlite.org/sqlite-wasm'
import { type OpenSQLite, remoteFile } from './SQLiteFile'
import { SQLiteWasm } from './SQLiteWasm'

let engine: Promise<Sqlite3Static> | undefined
const files = new Map<string, SQLiteWasm>()

/** Databases that live as long as the process. One that was closed has its rows when it is opened again. */
export const open: OpenSQLite = async (name) => {
  engine ??= startSQLite()
  const sqlite3 = await engine
  const file = files.get(name) ?? new SQLiteWasm(sqlite3, new sqlite3.oo1.DB(':memory:', 'c'))
  files.set(name, file)
  return remoteFile(async (operation, args) => {
    if (operation !== 'close') return (file[operation] as (...args: unknown[]) => unknown)(...args)
  })
}

import startSQLite, { type Database } from '@sqlite.org/sqlite-wasm'
import { PAGE_SIZE } from '../../../src/device/SQLiteWasm'

/** A table with its rows, or the tables that are to be made. */
export interface BareCall {
  readonly table: string
  readonly columns: readonly string[]
  readonly key: string | undefined
  readonly rows: readonly (string | number | null)[][]
}

let db: Database | undefined

// What one writes with the package alone: a prepared statement, one transaction for each table, rows as arrays.
self.onmessage = async ({ data: { table, columns, key, rows } }: MessageEvent<BareCall>) => {
  db ??= await open()
  if (rows.length) {
    db.transaction((db) => {
      db.exec(`DELETE FROM ${table}`)
      const insert = db.prepare(`INSERT OR REPLACE INTO ${table} VALUES (${columns.map(() => '?')})`)
      for (const row of rows) insert.bind(row).stepReset()
      insert.finalize()
    })
  } else {
    db.exec(`CREATE TABLE ${table} (${columns.map((name) => `${name} TEXT${name === key ? ' PRIMARY KEY' : ''}`)})`)
  }
  self.postMessage(null)
}

async function open(): Promise<Database> {
  const sqlite3 = await startSQLite()
  const pool = await sqlite3.installOpfsSAHPoolVfs({ name: 'bare' })
  const opened = new pool.OpfsSAHPoolDb('/bare.db')
  opened.exec(PAGE_SIZE)
  return opened
}

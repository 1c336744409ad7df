import startSQLite, { type Database } from '@sqlite.org/sqlite-wasm'
import { PAGE_SIZE } from '../../../src/device/SQLiteWasm'

/** Makes the table, fills it, empties it, or else reads it. */
export interface BareCall {
  readonly columns?: readonly string[]
  readonly rows?: readonly (string | number | null)[][]
  readonly clear?: boolean
}

let db: Database
let columns: readonly string[] = []

// What one writes with the package alone: a prepared statement, one transaction, rows as arrays.
self.onmessage = async ({ data }: MessageEvent<BareCall>) => {
  if (data.columns) {
    columns = data.columns
    const sqlite3 = await startSQLite()
    const pool = await sqlite3.installOpfsSAHPoolVfs({ name: 'bare' })
    db = new pool.OpfsSAHPoolDb('/bare.db')
    db.exec(PAGE_SIZE)
    db.exec(`CREATE TABLE Contact (${columns.map(definition)})`)
  } else if (data.rows) {
    const { rows } = data
    db.transaction(() => {
      const insert = db.prepare(`INSERT OR REPLACE INTO Contact VALUES (${columns.map(() => '?')})`)
      for (const row of rows) insert.bind(row).stepReset()
      insert.finalize()
    })
  } else if (data.clear) {
    db.exec('DELETE FROM Contact')
  } else {
    self.postMessage(db.exec({ sql: 'SELECT * FROM Contact', rowMode: 'array', returnValue: 'resultRows' }))
    return
  }
  self.postMessage([])
}

function definition(name: string): string {
  if (name === 'leadId') return `${name} TEXT PRIMARY KEY`
  return `${name} ${name.startsWith('number') ? (/[13]$/.test(name) ? 'INTEGER' : 'REAL') : 'TEXT'}`
}

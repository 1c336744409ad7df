import startSQLite from '@sqlite.org/sqlite-wasm'
import { PAGE_SIZE } from '../../src/device/SQLiteWasm'
import type { BareCall } from './bare'

const opening = open()

// What one writes with the package alone: a prepared statement, one transaction for each table, rows as arrays.
self.onmessage = async ({ data: call }: MessageEvent<BareCall>) => {
  const db = await opening
  if ('sql' in call) {
    self.postMessage(db.exec({ sql: call.sql, rowMode: 'array', returnValue: 'resultRows' }))
    return
  }
  const { table, rows } = call
  db.transaction(() => {
    db.exec(`DELETE FROM ${table}`)
    const insert = db.prepare(`INSERT OR REPLACE INTO ${table} VALUES (${rows[0]?.map(() => '?')})`)
    for (const row of rows) insert.bind(row).stepReset()
    insert.finalize()
  })
  self.postMessage([])
}

async function open() {
  const sqlite3 = await startSQLite()
  const pool = await sqlite3.installOpfsSAHPoolVfs({ name: 'bare' })
  const db = new pool.OpfsSAHPoolDb('/bare.db')
  db.exec(PAGE_SIZE)
  return db
}

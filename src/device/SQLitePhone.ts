import { CapacitorSQLite } from '@capacitor-community/sqlite'
import { platformName } from './platform'
import type { OpenSQLite, SQLiteFile, SQLValue } from './SQLiteFile'

/** So many rows cross to the phone's side in one message. */
const ROWS_AT_ONCE = 500

export const open: OpenSQLite = async (fileName) => {
  // The plugin adds an ending of its own.
  const database = fileName.replace(/\.db$/, '')
  // After a reload of the page the phone's side still has the old connection. Android keeps one that is in the middle
  // of a transaction, and its lock on the file, until that transaction ends.
  await CapacitorSQLite.rollbackTransaction({ database }).catch(() => {})
  await CapacitorSQLite.closeConnection({ database, readonly: false }).catch(() => {})
  await CapacitorSQLite.createConnection({ database, version: 1, encrypted: false, mode: 'no-encryption' })
  try {
    await CapacitorSQLite.open({ database, readonly: false })
  } catch (error) {
    if (platformName === 'ios') await tellWhy(database)
    throw error
  }

  const run = async (statement: string, values: readonly SQLValue[] = []) => {
    await CapacitorSQLite.run({ database, statement, values: [...values], transaction: false })
  }
  const file: SQLiteFile = {
    async query(statement, values = []) {
      const answer = await CapacitorSQLite.query({ database, statement, values: [...values] })
      return rowsOf(answer.values ?? [])
    },
    run,
    async insert(table, columns, rows) {
      // One text for many rows: the plugin would prepare the statement again for each row, and write values into it.
      const values = columns.map((_, column) => `value ->> ${column}`)
      const statement = `INSERT OR REPLACE INTO ${table} (${columns.join()}) SELECT ${values.join()} FROM json_each(?)`
      for (let from = 0; from < rows.length; from += ROWS_AT_ONCE) {
        await run(statement, [JSON.stringify(rows.slice(from, from + ROWS_AT_ONCE))])
      }
    },
    begin: async () => void (await CapacitorSQLite.beginTransaction({ database })),
    commit: async () => void (await CapacitorSQLite.commitTransaction({ database })),
    rollback: async () => void (await CapacitorSQLite.rollbackTransaction({ database })),
    close: () => CapacitorSQLite.closeConnection({ database, readonly: false }),
  }
  return file
}

/** Fails with SQLite's own words: on iOS the plugin keeps them back when a file cannot be opened, not when it is attached. */
async function tellWhy(damaged: string): Promise<void> {
  const { url = '' } = await CapacitorSQLite.getUrl({ database: damaged })
  const database = 'helper'
  await CapacitorSQLite.createConnection({ database, version: 1, encrypted: false, mode: 'no-encryption' })
  try {
    await CapacitorSQLite.open({ database })
    await CapacitorSQLite.query({ database, statement: 'ATTACH ? AS damaged', values: [url.replace('file://', '')] })
  } finally {
    await CapacitorSQLite.deleteDatabase({ database }).catch(() => {})
    await CapacitorSQLite.closeConnection({ database, readonly: false }).catch(() => {})
  }
}

/** Rows come as objects. iOS does not keep the order of their members, and names the columns in a first row. */
function rowsOf(found: Record<string, SQLValue>[]): SQLValue[][] {
  const named = found[0]?.ios_columns as unknown as string[] | undefined
  const columns = named ?? Object.keys(found[0] ?? {})
  return (named ? found.slice(1) : found).map((row) => columns.map((name) => row[name] ?? null))
}

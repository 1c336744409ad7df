import { rmSync } from 'node:fs'
import { join } from 'node:path'
import { DatabaseSync, type SQLInputValue } from 'node:sqlite'
import type { NativePlugin, Platform } from './NativePlugin'

interface Connection {
  file: string
  database?: DatabaseSync
}

interface Name {
  database: string
  readonly?: boolean
}

interface Statement extends Name {
  statement: string
  values: SQLInputValue[]
  transaction?: boolean
}

export type Connections = Map<string, Connection>

/** After CapacitorSQLitePlugin. */
export function sqlite(folder: string, platform: Platform, connections: Connections): NativePlugin {
  const nameOf = ({ database, readonly = false }: Name) => `${readonly ? 'RO' : 'RW'}_${database}`
  const find = (name: Name) => {
    const connection = connections.get(nameOf(name))
    if (!connection) throw new Error(`No available connection for database ${name.database}`)
    return connection
  }
  const opened = (name: Name) => {
    const { database } = find(name)
    if (!database) throw new Error(`database ${name.database} not opened`)
    return database
  }
  const close = (name: Name) => {
    connections.get(nameOf(name))?.database?.close()
    connections.delete(nameOf(name))
  }
  /** Android binds a whole number as one, an iPhone every number as a fraction. */
  const bound = (values: SQLInputValue[]) =>
    values.map((value) => (platform === 'android' && Number.isInteger(value) ? BigInt(value as number) : value))
  const begin = (database: DatabaseSync) => {
    if (database.isTransaction) throw new Error('Already in transaction')
    database.exec('BEGIN EXCLUSIVE')
  }

  return {
    createConnection: (name: Name) => {
      if (connections.has(nameOf(name))) throw new Error(`Connection ${name.database} already exists`)
      connections.set(nameOf(name), { file: join(folder, `${name.database}SQLite.db`) })
    },
    open: (name: Name) => {
      const connection = find(name)
      const database = new DatabaseSync(connection.file)
      try {
        database.prepare('PRAGMA user_version').get()
        connection.database = database
      } catch (error) {
        database.close()
        if (platform === 'ios') throw new Error('Open: open: Failed in openOrCreateDatabase Cannot open the DB')
        throw named('Open', error, platform)
      }
    },
    closeConnection: (name: Name) => {
      if (platform === 'android') find(name)
      close(name)
    },
    getUrl: (name: Name) => ({ url: `file://${find(name).file}` }),
    deleteDatabase: (name: Name) => {
      const { file, database } = find(name)
      database?.close()
      rmSync(file, { force: true })
      connections.set(nameOf(name), { file })
    },
    beginTransaction: (name: Name) => begin(opened(name)),
    commitTransaction: (name: Name) => opened(name).exec('COMMIT'),
    rollbackTransaction: (name: Name) => {
      const database = opened(name)
      if (platform === 'ios' || database.isTransaction) database.exec('ROLLBACK')
    },
    run: ({ statement, values, transaction = true, ...name }: Statement) => {
      const database = opened(name)
      if (transaction) begin(database)
      try {
        const { changes } = database.prepare(statement).run(...bound(values))
        if (transaction) database.exec('COMMIT')
        return { changes: { changes } }
      } catch (error) {
        if (transaction) database.exec('ROLLBACK')
        throw named('Run', error, platform)
      }
    },
    query: ({ statement, values, ...name }: Statement) => {
      try {
        const rows = opened(name)
          .prepare(statement)
          .all(...bound(values))
        return { values: platform === 'ios' ? withColumns(rows) : rows }
      } catch (error) {
        throw named('Query', error, platform)
      }
    },
  }
}

/** An iPhone names the columns in a row of their own, since its objects do not keep the order of their members. */
function withColumns(rows: Record<string, unknown>[]): object[] {
  return rows[0] ? [{ ios_columns: Object.keys(rows[0]) }, ...rows] : []
}

function named(method: string, error: unknown, platform: Platform): Error {
  const { message, errcode } = error as Error & { errcode?: number }
  return new Error(`${method}: ${message} ${platform === 'ios' ? `rc: ${errcode}` : `(code ${errcode})`}`)
}

import type { SQLiteFile, SQLValue } from '../../device/SQLiteFile'
import { letPageDraw } from '../core/QELCodeUtil'
import { INTEGER, type RecordOf, record, STRING } from '../core/QELEnt'
import { type AnyTable, type ColumnOf, toSQL } from './QELDBEntityMapper'
import { type Condition, known } from './QELDBQuery'

/** Between two groups of this size the page gets to draw. */
const ROWS_AT_ONCE = 1000

export type QELQueryOrder = 'ASC' | 'DESC'

export interface QELQuery<T extends AnyTable> {
  readonly where?: Condition<ColumnOf<T>>
  readonly orderBy?: ColumnOf<T>
  readonly order?: QELQueryOrder
  /** One row for each value of this column. */
  readonly groupBy?: ColumnOf<T>
  readonly limit?: number
}

/**
 * How far a table is in step with the server. Two clocks are involved, which may differ by seconds or by hours: each
 * field belongs to one of them.
 */
export const LastSyncEnt = record('LastSync', {
  askedAt: INTEGER, // by the device's clock, in milliseconds since 1970
  changesUpTo: STRING, // by the server's: the text that it will get back, since a date is another text in another zone
})
export interface LastSync extends RecordOf<typeof LastSyncEnt> {}

/** The preference that keeps a table's LastSync. */
export const lastSyncKey = (entityName: string) => `${entityName}_lastSync`

/**
 * Reads and writes that belong together. They run in the order in which they were called, awaited or not.
 * When one fails, so do all that follow, and the whole is undone.
 */
export class QELDBTransaction {
  /** How far tables then are in step with the server; null for one that was emptied. */
  readonly lastSyncs = new Map<string, LastSync | null>()
  private readonly file: SQLiteFile
  private last: Promise<unknown> = Promise.resolve()
  private over = false
  private idleSince = performance.now()

  constructor(file: SQLiteFile) {
    this.file = file
  }

  getList<T extends AnyTable>(table: T, query: QELQuery<T> = {}): Promise<RecordOf<T>[]> {
    return this.next(async () => {
      const { sql, values } = select(table, query)
      const rows = await this.file.query(sql, values)
      const records: RecordOf<T>[] = []
      for (const row of rows) {
        if (records.length % ROWS_AT_ONCE === ROWS_AT_ONCE - 1) await letPageDraw()
        records.push(table.fromRow(row) as RecordOf<T>)
      }
      return records
    })
  }

  async getOne<T extends AnyTable>(
    table: T,
    where?: Condition<ColumnOf<T>>,
    orderBy?: ColumnOf<T>,
  ): Promise<RecordOf<T> | null> {
    const [first] = await this.getList(table, { where, orderBy, limit: 1 })
    return first ?? null
  }

  /** Adds a row, or replaces the one with the same key. */
  save<T extends AnyTable>(table: T, record: RecordOf<T>): Promise<void> {
    return this.next(() => this.file.insert(table.entityName, table.columns, [table.toRow(record)]))
  }

  saveList<T extends AnyTable>(table: T, records: readonly RecordOf<T>[]): Promise<void> {
    return this.next(async () => {
      for (let from = 0; from < records.length; from += ROWS_AT_ONCE) {
        const rows = records.slice(from, from + ROWS_AT_ONCE).map((record) => table.toRow(record))
        await this.file.insert(table.entityName, table.columns, rows)
      }
    })
  }

  /** Sets some columns of the rows that the condition names. */
  updatePartial<T extends AnyTable>(
    table: T,
    changes: Partial<RecordOf<T>>,
    where: Condition<ColumnOf<T>>,
  ): Promise<void> {
    return this.next(async () => {
      const names = Object.keys(changes)
      if (!names.length) return
      const values = names.map((name) => toSQL(table.column(name), (changes as Record<string, unknown>)[name]))
      const assignments = names.map((name) => `${name} = ?`).join(', ')
      await this.file.run(`UPDATE ${table.entityName} SET ${assignments} WHERE ${where.sql(table, values)}`, values)
    })
  }

  delete<T extends AnyTable>(table: T, where: Condition<ColumnOf<T>>): Promise<void> {
    return this.next(async () => {
      const values: SQLValue[] = []
      await this.file.run(`DELETE FROM ${table.entityName} WHERE ${where.sql(table, values)}`, values)
    })
  }

  /** Removes all rows. Unless `synced` follows, the next synchronisation loads the table in full. */
  clear(table: AnyTable): Promise<void> {
    return this.next(async () => {
      await this.file.run(`DELETE FROM ${table.entityName}`)
      this.lastSyncs.set(table.entityName, null)
    })
  }

  /** Notes how far the table is in step with the server. */
  synced(table: AnyTable, lastSync: LastSync): Promise<void> {
    return this.next(async () => void this.lastSyncs.set(table.entityName, lastSync))
  }

  /** Waits for all that was called, then takes nothing more. */
  async finish(): Promise<void> {
    try {
      for (let last: unknown; last !== this.last; ) {
        last = this.last
        await last
      }
    } finally {
      this.over = true
    }
  }

  /** For how many milliseconds nothing was running. */
  idleTime(): number {
    return performance.now() - this.idleSince
  }

  private next<R>(work: () => Promise<R>): Promise<R> {
    if (this.over) throw new Error('This transaction is over')
    const result = this.last.then(async () => {
      this.idleSince = Number.POSITIVE_INFINITY
      try {
        return await work()
      } finally {
        this.idleSince = performance.now()
      }
    })
    result.catch(() => {}) // `finish` reports it, also when nobody awaits this call.
    this.last = result
    return result
  }
}

function select<T extends AnyTable>(table: T, { where, groupBy, orderBy, order = 'ASC', limit }: QELQuery<T>) {
  const values: SQLValue[] = []
  let sql = `SELECT ${table.selection} FROM ${table.entityName}`
  if (where) sql += ` WHERE ${where.sql(table, values)}`
  if (groupBy) sql += ` GROUP BY ${known(table, groupBy)}`
  if (orderBy) sql += ` ORDER BY ${known(table, orderBy)} ${order === 'ASC' ? 'ASC' : 'DESC'}`
  if (limit !== undefined) sql += ` LIMIT ${Math.trunc(limit)}`
  return { sql, values }
}

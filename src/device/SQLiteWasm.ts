import type { Database, Sqlite3Static } from '@sqlite.org/sqlite-wasm'
import type { SQLiteFile, SQLValue } from './SQLiteFile'

type Synchronous<T> = {
  [K in keyof T]: T[K] extends (...args: infer A) => Promise<infer R> ? (...args: A) => R : never
}

/** Of a new file. Large pages halve the time of a full load, since each is a call to the browser's file system. */
export const PAGE_SIZE = 'PRAGMA page_size = 16384'

const encoder = new TextEncoder()
/** Up to this length a text is faster copied letter by letter than handed to the encoder. */
const SHORT = 48

/**
 * A database of the WebAssembly package. Values pass through the package's raw functions: its comfortable ones
 * take ten times as long, and a full load brings a million values.
 */
export class SQLiteWasm implements Synchronous<SQLiteFile> {
  private readonly db: Database
  private readonly wasm: Sqlite3Static['wasm']
  /** Room in SQLite's memory for the texts of one row. */
  private buffer = 0
  private size = 0

  constructor(sqlite3: Sqlite3Static, db: Database) {
    this.db = db
    this.wasm = sqlite3.wasm
  }

  query(sql: string, values: readonly SQLValue[] = []): SQLValue[][] {
    const statement = this.db.prepare(sql)
    try {
      const pointer = statement.pointer as number
      const rows: SQLValue[][] = []
      this.bind(pointer, values)
      while (statement.step()) rows.push(statement.get([]) as SQLValue[])
      return rows
    } finally {
      statement.finalize()
    }
  }

  run(sql: string, values?: readonly SQLValue[]): void {
    this.query(sql, values)
  }

  insert(table: string, columns: readonly string[], rows: readonly SQLValue[][]): void {
    const places = columns.map(() => '?').join()
    const statement = this.db.prepare(`INSERT OR REPLACE INTO ${table} (${columns.join()}) VALUES (${places})`)
    try {
      const pointer = statement.pointer as number
      for (const row of rows) {
        this.bind(pointer, row)
        statement.stepReset()
      }
    } finally {
      statement.finalize()
    }
  }

  begin(): void {
    this.run('BEGIN IMMEDIATE')
  }

  commit(): void {
    this.run('COMMIT')
  }

  rollback(): void {
    this.run('ROLLBACK')
  }

  close(): void {
    this.db.close()
    this.wasm.dealloc(this.buffer)
    this.buffer = this.size = 0
  }

  /** The texts stay in the buffer until the next row is bound, which SQLite is told by the last argument. */
  private bind(pointer: number, values: readonly SQLValue[]): void {
    const { sqlite3_bind_text, sqlite3_bind_double, sqlite3_bind_int64, sqlite3_bind_null } = this.wasm.exports
    let needed = 1
    for (const value of values) if (typeof value === 'string') needed += value.length * 3 // at most, in UTF-8
    if (needed > this.size) {
      this.buffer = this.wasm.realloc(this.buffer, needed) as number
      this.size = needed
    }
    const memory = this.wasm.heap8u()
    let at = this.buffer
    let code = 0
    for (let i = 0; i < values.length; i++) {
      const value = values[i]
      if (typeof value === 'string') {
        const length = write(value, memory, at)
        code ||= sqlite3_bind_text(pointer, i + 1, at, length, 0)
        at += length
      } else if (typeof value === 'number') {
        code ||= Number.isSafeInteger(value)
          ? sqlite3_bind_int64(pointer, i + 1, BigInt(value))
          : sqlite3_bind_double(pointer, i + 1, value)
      } else if (value === null) {
        code ||= sqlite3_bind_null(pointer, i + 1)
      } else {
        throw new Error(`A value of the kind ${typeof value} cannot be stored`)
      }
    }
    if (code) this.db.checkRc(code)
  }
}

function write(text: string, memory: Uint8Array, at: number): number {
  if (text.length <= SHORT) {
    let i = 0
    for (; i < text.length; i++) {
      const letter = text.charCodeAt(i)
      if (letter > 127) break
      memory[at + i] = letter
    }
    if (i === text.length) return i
  }
  return encoder.encodeInto(text, memory.subarray(at)).written
}

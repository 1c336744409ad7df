import type { Database, Sqlite3Static } from '@sqlite.org/sqlite-wasm'
import type { SQLiteFile, SQLValue } from './SQLiteFile'

type Synchronous<T> = {
  [K in keyof T]: T[K] extends (...args: infer A) => Promise<infer R> ? (...args: A) => R : never
}

const encoder = new TextEncoder()
const decoder = new TextDecoder()
const [ROW, DONE] = [100, 101]
const [INTEGER, FLOAT, TEXT] = [1, 2, 3]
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
      const columns = statement.columnCount
      const rows: SQLValue[][] = []
      this.bind(pointer, values)
      while (this.step(pointer)) rows.push(this.read(pointer, columns))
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
        this.step(pointer)
        this.wasm.exports.sqlite3_reset(pointer)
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

  private step(pointer: number): boolean {
    const code = this.wasm.exports.sqlite3_step(pointer)
    if (code !== ROW && code !== DONE) this.db.checkRc(code)
    return code === ROW
  }

  /** The texts stay in the buffer until the next row is bound, which SQLite is told by the last argument. */
  private bind(pointer: number, values: readonly SQLValue[]): void {
    const { sqlite3_bind_text, sqlite3_bind_double, sqlite3_bind_int64, sqlite3_bind_null } = this.wasm.exports
    let needed = 0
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
        code ||= sqlite3_bind_text(pointer, i + 1, at || 1, length, 0)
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

  private read(pointer: number, columns: number): SQLValue[] {
    const { sqlite3_column_type, sqlite3_column_text, sqlite3_column_bytes, sqlite3_column_double } = this.wasm.exports
    const row: SQLValue[] = new Array(columns)
    const memory = this.wasm.heap8u()
    for (let i = 0; i < columns; i++) {
      const type = sqlite3_column_type(pointer, i)
      if (type === TEXT) {
        const at = sqlite3_column_text(pointer, i)
        row[i] = read(memory, at, at + sqlite3_column_bytes(pointer, i))
      } else {
        row[i] = type === INTEGER || type === FLOAT ? sqlite3_column_double(pointer, i) : null
      }
    }
    return row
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

function read(memory: Uint8Array, from: number, to: number): string {
  if (to - from > SHORT) return decoder.decode(memory.subarray(from, to))
  let text = ''
  for (let at = from; at < to; at++) {
    const letter = memory[at] as number
    if (letter > 127) return decoder.decode(memory.subarray(from, to))
    text += String.fromCharCode(letter)
  }
  return text
}

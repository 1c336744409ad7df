export type SQLValue = string | number | null

/** One open database file. Statements run one after another, in the order in which they were given. */
export interface SQLiteFile {
  /** The rows that a statement gives, each with its values in the order of the columns. */
  query(sql: string, values?: readonly SQLValue[]): Promise<SQLValue[][]>
  run(sql: string, values?: readonly SQLValue[]): Promise<void>
  /** Adds rows; one that has the key of a stored row takes its place. */
  insert(table: string, columns: readonly string[], rows: readonly SQLValue[][]): Promise<void>
  begin(): Promise<void>
  commit(): Promise<void>
  rollback(): Promise<void>
  close(): Promise<void>
}

/** Opens a database file, or makes it. */
export type OpenSQLite = (fileName: string) => Promise<SQLiteFile>

/** A browser lets only one page have the database files. */
export class OpenElsewhereError extends Error {
  constructor() {
    super('The app is open in another tab or window')
  }
}

/** SQLITE_CORRUPT and SQLITE_NOTADB */
const DAMAGE = [11, 26]

/** SQLITE_FULL */
const FULL = 13

/** Whether SQLite calls the file itself damaged. */
export function isDamage(error: unknown): boolean {
  return DAMAGE.includes(codeOf(error))
}

/** Whether the device has no room left for what was to be written. */
export function isFull(error: unknown): boolean {
  return codeOf(error) === FULL
}

/** All engines name SQLite's code in their messages, each in its own way. */
function codeOf(error: unknown): number {
  const [, code] = /(?:result code|\(code|rc:) (\d+)/.exec(String(error)) ?? []
  return Number(code) & 0xff // The higher bits say more exactly what is wrong.
}

const OPERATIONS = ['query', 'run', 'insert', 'begin', 'commit', 'rollback', 'close'] as const

/** A file whose operations are carried out elsewhere. */
export function remoteFile(call: (operation: keyof SQLiteFile, args: unknown[]) => Promise<unknown>): SQLiteFile {
  const operations = OPERATIONS.map((name) => [name, (...args: unknown[]) => call(name, args)])
  return Object.fromEntries(operations)
}

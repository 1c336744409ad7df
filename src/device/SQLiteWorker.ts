import startSQLite, { type Database, type SAHPoolUtil, type Sqlite3Static } from '@sqlite.org/sqlite-wasm'
import type { SQLiteFile } from './SQLiteFile'
import { PAGE_SIZE, SQLiteWasm } from './SQLiteWasm'

export interface SQLiteCall {
  readonly id: number
  readonly file: string
  readonly operation: 'open' | ClosedFileOperation | keyof SQLiteFile
  readonly args: readonly unknown[]
}

export type ClosedFileOperation = 'read' | 'write' | 'remove'

export interface SQLiteAnswer {
  readonly id: number
  readonly result?: unknown
  readonly error?: string
}

/** The databases of the app with their journals, and some to spare. */
const FILES = 10

const POOL = {
  initialCapacity: FILES,
  // Otherwise the package answers a failed start by deleting all databases.
  preserveOnInitFailure: true,
  forceReinitIfPreviouslyFailed: true,
  verbosity: 0, // What fails is reported by the operation that it fails.
}

let engine: Promise<Sqlite3Static> | undefined
let pool: SAHPoolUtil | undefined
const files = new Map<string, SQLiteWasm>()
let turn = Promise.resolve()

// Ahead of the first opening, which also reports a failure. The files are left alone until the page has the lock.
loadEngine().catch(() => {})

self.onmessage = ({ data }: MessageEvent<SQLiteCall>) => {
  turn = turn.then(() => answer(data))
}

async function answer({ id, ...call }: SQLiteCall): Promise<void> {
  let reply: SQLiteAnswer
  hasRoom = true
  try {
    reply = { id, result: await carryOut(call) }
  } catch (error) {
    const text = error instanceof Error ? error.message : String(error)
    reply = { id, error: hasRoom ? text : 'SQLITE_FULL: sqlite3 result code 13: database or disk is full' }
  }
  self.postMessage(reply)
}

/** Whether all that the present call has written found room. When not, the package calls it an I/O error like any other. */
let hasRoom = true

interface FileHandle {
  write(bytes: Uint8Array, place?: { at: number }): number
}
const { prototype } = (self as unknown as { FileSystemSyncAccessHandle: { prototype: FileHandle } })
  .FileSystemSyncAccessHandle
const { write } = prototype
prototype.write = function (bytes, place) {
  // A browser answers how much it could write, or fails.
  let written = 0
  try {
    written = write.call(this, bytes, place)
  } finally {
    if (written !== bytes.byteLength) hasRoom = false
  }
  return written
}

async function carryOut({ file, operation, args }: Omit<SQLiteCall, 'id'>): Promise<unknown> {
  const sqlite3 = await loadEngine()
  pool ??= await openPool(sqlite3)
  const path = `/${file}`
  switch (operation) {
    case 'open':
      return void files.set(file, openFile(sqlite3, new pool.OpfsSAHPoolDb(path)))
    case 'read':
      return pool.getFileNames().includes(path) ? pool.exportFile(path) : null
    case 'write':
      return pool.importDb(path, args[0] as Uint8Array) // It gets its name when all of it is there.
    case 'remove':
      pool.unlink(`${path}-journal`)
      return pool.unlink(path)
    default:
      return run(file, operation, args)
  }
}

function run(name: string, operation: keyof SQLiteFile, args: readonly unknown[]): unknown {
  const file = files.get(name)
  if (!file) throw new Error('The database is closed')
  if (operation === 'close') files.delete(name)
  return (file[operation] as (...args: readonly unknown[]) => unknown)(...args)
}

function openFile(sqlite3: Sqlite3Static, db: Database): SQLiteWasm {
  try {
    db.exec(PAGE_SIZE)
    return new SQLiteWasm(sqlite3, db)
  } catch (error) {
    db.close()
    throw error
  }
}

function loadEngine(): Promise<Sqlite3Static> {
  engine ??= startSQLite().catch((error) => {
    engine = undefined
    throw error
  })
  return engine
}

async function openPool(sqlite3: Sqlite3Static): Promise<SAHPoolUtil> {
  for (let pause = 10; ; pause *= 1.5) {
    try {
      const opened = await sqlite3.installOpfsSAHPoolVfs(POOL)
      // A page that was closed in the middle of its very first start has left fewer files.
      await opened.reserveMinimumCapacity(FILES)
      return opened
    } catch (error) {
      // A page that was just reloaded or closed keeps its files for a moment.
      if ((error as Error).name !== 'NoModificationAllowedError' || pause > 2000) throw error
      await new Promise((resolve) => setTimeout(resolve, pause))
    }
  }
}

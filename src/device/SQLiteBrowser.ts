import { OpenElsewhereError, type OpenSQLite, remoteFile } from './SQLiteFile'
import type { ClosedFileOperation, SQLiteAnswer, SQLiteCall } from './SQLiteWorker'

/** The lock that the page with the database holds, and the channel on which it says that it is there. */
const NAME = 'tulm.database'
/** Within this time a page that was just reloaded or closed has given the lock back. */
const PATIENCE = 8000

let worker: Worker | undefined
let lock: Promise<void> | undefined
let lastId = 0
const calls = new Map<number, { resolve: (result: unknown) => void; reject: (error: Error) => void }>()

export const open: OpenSQLite = async (file) => {
  await takeFiles()
  await call({ file, operation: 'open', args: [] })
  return remoteFile((operation, args) => call({ file, operation, args }))
}

/** Reads, makes or removes the whole file of a database that is not open. */
export async function withClosedFile<T>(file: string, operation: ClosedFileOperation, ...args: unknown[]): Promise<T> {
  await takeFiles()
  return (await call({ file, operation, args })) as T
}

async function takeFiles(): Promise<void> {
  prepare()
  lock ??= takeLock()
  await lock.catch((error) => {
    lock = undefined
    throw error
  })
}

/** Starts the worker, which then loads the engine beside the page. */
export function prepare(): void {
  if (worker) return
  worker = new Worker(new URL('./SQLiteWorker.ts', import.meta.url), { type: 'module' })
  worker.onmessage = ({ data: { id, result, error } }: MessageEvent<SQLiteAnswer>) => {
    const waiting = calls.get(id)
    calls.delete(id)
    if (error === undefined) waiting?.resolve(result)
    else waiting?.reject(new Error(error))
  }
  worker.onerror = () => {
    // The next opening tries again.
    worker?.terminate()
    worker = undefined
    for (const { reject } of calls.values()) reject(new Error('The database engine could not be loaded'))
    calls.clear()
  }
}

function call(request: Omit<SQLiteCall, 'id'>): Promise<unknown> {
  return new Promise((resolve, reject) => {
    const id = ++lastId
    calls.set(id, { resolve, reject })
    if (worker) worker.postMessage({ ...request, id } satisfies SQLiteCall)
    else reject(new Error('The database engine has ended'))
  })
}

/** Takes the lock, which the page then holds until it is closed. */
async function takeLock(): Promise<void> {
  let taken = false
  const channel = new BroadcastChannel(NAME)
  channel.onmessage = ({ data }) => {
    // Only a living page answers: one that was just reloaded is silent, and worth waiting for.
    if (data === 'here') taken = true
  }
  channel.postMessage('who?')
  const start = performance.now()
  while (!(await tryLock())) {
    if (taken || performance.now() - start > PATIENCE) {
      channel.close()
      throw new OpenElsewhereError()
    }
    await new Promise((resolve) => setTimeout(resolve, 50))
  }
  channel.onmessage = ({ data }) => {
    if (data === 'who?') channel.postMessage('here')
  }
}

function tryLock(): Promise<boolean> {
  return new Promise((resolve, reject) => {
    const hold = (lock: Lock | null) => {
      resolve(lock !== null)
      return lock && new Promise(() => {})
    }
    navigator.locks.request(NAME, { ifAvailable: true }, hold).catch(reject)
  })
}

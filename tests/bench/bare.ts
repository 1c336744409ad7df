/** A statement, or the rows that are to take the place of a table's own. */
export type BareCall =
  { readonly sql: string } | { readonly table: string; readonly rows: readonly (string | number | null)[][] }

const worker = new Worker(new URL('./bareWorker.ts', import.meta.url), { type: 'module' })

/** Has the bare SQLite package do something, and answers the rows that it found. */
export function bare(call: BareCall): Promise<unknown[][]> {
  return new Promise((resolve, reject) => {
    worker.onmessage = ({ data }) => resolve(data)
    worker.onerror = ({ message }) => reject(new Error(message))
    worker.postMessage(call)
  })
}

export async function time(work: () => Promise<unknown>): Promise<number> {
  const start = performance.now()
  await work()
  return performance.now() - start
}

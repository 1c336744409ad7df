import { onPhone } from './platform'

/** The closed databases as bytes, and beside them their encrypted copies, whose names end in ".aes". */
export interface DatabaseFiles {
  /** Null when there is no such file. */
  read(name: string): Promise<Uint8Array<ArrayBuffer> | null>
  /** Makes a file. It is there only when all of it is, also when the app is ended in the middle. */
  write(name: string, bytes: Uint8Array<ArrayBuffer>): Promise<void>
  /** A database goes with its journal. */
  remove(name: string): Promise<void>
}

export const databaseFiles: DatabaseFiles = {
  read: async (name) => (await files()).read(name),
  write: async (name, bytes) => (await files()).write(name, bytes),
  remove: async (name) => (await files()).remove(name),
}

function files(): Promise<DatabaseFiles> {
  // Written out as in SQLite.ts, so that the app for phones goes without.
  if (import.meta.env.MODE === 'dev' && !onPhone) return import('./DatabaseFilesBrowser')
  return import('./DatabaseFilesPhone')
}

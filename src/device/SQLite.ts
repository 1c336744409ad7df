import { onPhone } from './platform'
import type { OpenSQLite } from './SQLiteFile'

export const openSQLite: OpenSQLite = async (fileName) => (await engine()).open(fileName)

/** Loads what a browser needs for its first database, so that the first opening finds it ready. */
export function prepareSQLite(): void {
  if (!onPhone && import.meta.env.MODE !== 'test') import('./SQLiteBrowser').then(({ prepare }) => prepare())
}

function engine(): Promise<{ open: OpenSQLite }> {
  if (onPhone) return import('./SQLitePhone')
  // For unit tests. The condition also keeps that engine out of the built app.
  if (import.meta.env.MODE === 'test') return import('./SQLiteMemory')
  return import('./SQLiteBrowser')
}

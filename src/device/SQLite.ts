import { onPhone } from './platform'
import type { OpenSQLite } from './SQLiteFile'

export const openSQLite: OpenSQLite = async (fileName) => {
  const file = await (await engine()).open(fileName)
  // Otherwise what is removed, such as a contact that went to a colleague, could still be read in the file.
  await file.query('PRAGMA secure_delete = ON')
  return file
}

/** Loads what a browser needs for its first database, so that the first opening finds it ready. */
export function prepareSQLite(): void {
  if (import.meta.env.MODE === 'dev' && !onPhone) import('./SQLiteBrowser').then(({ prepare }) => prepare())
}

function engine(): Promise<{ open: OpenSQLite }> {
  // Written out, the conditions also keep the engines of tests and browsers out of the app for phones.
  if (import.meta.env.MODE === 'test') return import('./SQLiteMemory')
  if (import.meta.env.MODE === 'dev' && !onPhone) return import('./SQLiteBrowser')
  return import('./SQLitePhone')
}

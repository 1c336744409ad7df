import { QELDatabase } from '../qel/database/QELDatabase'
import type { QELDatabaseModel } from '../qel/database/QELDBMigration'
import { ConfigDBEnt } from './ConfigDB'

/** The device's copy of the server's data, and what was entered but not sent yet. */
export const AppDatabase: QELDatabaseModel = {
  databaseName: 'davavor.db',
  entities: [ConfigDBEnt],
}

/** The app's tables. Start-up has opened them before the first screen. */
export function database(): QELDatabase {
  return QELDatabase.get(AppDatabase.databaseName)
}

/** Removes every row, what was never sent included. False when anything is left. */
export function clearAllTables(): Promise<boolean> {
  return database().transaction((rows) => {
    for (const table of AppDatabase.entities) rows.clear(table)
  }, 'Clear all tables')
}

import { database } from '../db/AppDatabase'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'

/** Whether all of the tables have had the server's rows. Until then, an empty one does not mean that there are none. */
export function wasFilled(...tables: readonly AnyTable[]): boolean {
  return tables.every((table) => database().lastSync(table))
}

/** Whether the server has ever had rows for all of the tables. One that had none for any of them may have been wrong. */
export function hadRows(...tables: readonly AnyTable[]): boolean {
  return tables.every((table) => database().lastSync(table)?.changesUpTo)
}

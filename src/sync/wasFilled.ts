import { database } from '../db/AppDatabase'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'

/** Whether all of the tables have had the server's rows. Before that, an empty one does not say that there is nothing. */
export function wasFilled(...tables: readonly AnyTable[]): boolean {
  return tables.every((table) => database().lastSync(table))
}

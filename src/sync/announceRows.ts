import { QELBusEvent } from '../qel/core/QELBusEvent'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'

/** Sent after each synchronisation. The event's data are the names of the tables that have got rows, if any. */
export const SYNCED = 'Synced'

export function announceRows(tables: readonly AnyTable[]): void {
  const names = tables.map(({ entityName }) => entityName)
  QELBusEvent.get().send({ code: SYNCED, data: [...new Set(names)], source: 'SyncBloc' })
}

import type { QELBusEventData } from '../qel/core/QELBusEvent'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'
import { SYNCED } from './announceRows'

/** Whether news tell that the server's rows of one of the tables have come. */
export function bringsRowsOf(tables: readonly AnyTable[], { code, data }: QELBusEventData): boolean {
  return code === SYNCED && tables.some(({ entityName }) => data.includes(entityName))
}

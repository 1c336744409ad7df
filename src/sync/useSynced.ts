import type { AnyTable } from '../qel/database/QELDBEntityMapper'
import { useBusEvent } from '../qel/ui/useBusEvent'
import { bringsRowsOf } from './bringsRowsOf'

/** Calls the listener when the server's rows of one of the tables have come: what it shows, it reads again. */
export function useSynced(tables: readonly AnyTable[], listener: () => unknown): void {
  useBusEvent((news) => {
    if (bringsRowsOf(tables, news)) listener()
  })
}

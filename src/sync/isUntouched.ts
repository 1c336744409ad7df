import { QELEntType } from '../qel/core/QELEnt'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'

// biome-ignore lint/suspicious/noExplicitAny: a row of any table
type Row = any

interface Versions {
  /** As the device had it from the server. */
  readonly before: Row
  readonly sent: Row
  /** As the server names it now. */
  readonly now: Row
}

/**
 * Whether the server has a row just as before, though another one was sent. The `telling` columns say whether it was another
 * one; without them all do but times, which differ with each try.
 */
export function isUntouched(table: AnyTable, { before, sent, now }: Versions, telling?: readonly string[]): boolean {
  const [former, wanted, found] = [before, sent, now].map((row) => table.toRow(row).map((value) => value || null))
  const tells = (column: string) => telling?.includes(column) ?? table.column(column).type !== QELEntType.DATE
  const isAnother = table.columns.some((column, index) => tells(column) && wanted?.[index] !== former?.[index])
  return isAnother && table.columns.every((_, index) => found?.[index] === former?.[index])
}

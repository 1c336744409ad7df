import { and, atLeast, type Condition, equals, lessThan } from '../qel/database/QELDBQuery'

/** The server deletes a row by giving it another status. */
export const isActive = equals('status', '1')

/** Rows whose date lies in the month. January is 1. */
export function inMonth<Column extends string>(column: Column, month: number, year: number): Condition<Column> {
  return and(atLeast(column, new Date(year, month - 1)), lessThan(column, new Date(year, month)))
}

import { and, atLeast, type Condition, equals, isNull, lessThan, like, notEqual, or } from '../qel/database/QELDBQuery'

/** The server deletes a row by giving it another status. */
export const isActive = equals('status', '1')

/** The same for tables in which the server may leave the status open. */
export const isNotWithdrawn = or(isNull('status'), notEqual('status', '0'))

/** Rows whose date lies in the month. January is 1. */
export function inMonth<Column extends string>(column: Column, month: number, year: number): Condition<Column> {
  return and(atLeast(column, new Date(year, month - 1)), lessThan(column, new Date(year, month)))
}

/** Variants that customers of the dealer can get. */
export function isOffered(dealerCode: string | null | undefined) {
  // The column holds the list as JSON: with its quotes, a code is not found inside of longer ones.
  const isInvolved = dealerCode && like('dealerInvolved', JSON.stringify(dealerCode))
  return and(equals('showStatus', '1'), or(equals('allDealers', '1'), isInvolved), isActive)
}

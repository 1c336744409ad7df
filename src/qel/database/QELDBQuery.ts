import type { SQLValue } from '../../device/SQLiteFile'
import { QELEntType } from '../core/QELEnt'
import { type AnyTable, toSQL } from './QELDBEntityMapper'

/** Which rows a statement is about. */
export interface Condition<Column extends string = string> {
  /** The condition's text; its values are added to the list, in the order of their places in the text. */
  sql(table: AnyTable, values: SQLValue[]): string
  /** Only for the compiler, which so refuses the columns of other tables. */
  readonly columns?: Column
}

type Value = string | number | boolean | Date | null | undefined

function comparison(operator: string) {
  return <Column extends string>(column: Column, value: Value): Condition<Column> => ({
    sql(table, values) {
      values.push(bound(table, column, value))
      return `${column} ${operator} ?`
    },
  })
}

// No row is equal to, unlike, less or more than an absent value: only `isNull` and `isNotNull` ask for it.
export const equals = comparison('=')
export const notEqual = comparison('!=')
export const lessThan = comparison('<')
export const atMost = comparison('<=')
export const moreThan = comparison('>')
export const atLeast = comparison('>=')

export function isNull<Column extends string>(column: Column): Condition<Column> {
  return { sql: (table) => `${known(table, column)} IS NULL` }
}

export function isNotNull<Column extends string>(column: Column): Condition<Column> {
  return { sql: (table) => `${known(table, column)} IS NOT NULL` }
}

/** Rows with this text anywhere in the column, in small or capital letters. */
export function like<Column extends string>(column: Column, text: string): Condition<Column> {
  return {
    sql(table, values) {
      values.push(`%${text.replace(/[\\%_]/g, '\\$&')}%`)
      return `${known(table, column)} LIKE ? ESCAPE '\\'`
    },
  }
}

/** Rows with one of the values, of which there may be thousands. No values, no rows. */
export function oneOf<Column extends string>(column: Column, list: readonly Value[]): Condition<Column> {
  return {
    sql(table, values) {
      // One bound text, since SQLite limits the number of bound values.
      values.push(JSON.stringify(list.map((value) => bound(table, column, value))))
      // The plus makes SQLite compare them as it does a bound value: a number finds the text of it.
      return `${column} IN (SELECT +value FROM json_each(?))`
    },
  }
}

type Part<Column extends string> = Condition<Column> | null | undefined | false | ''

/** Rows that fulfil every part. Parts may be left out: `and(equals('status', '1'), type && equals('type', type))`. */
export function and<Column extends string>(...parts: Part<Column>[]): Condition<Column> {
  return group(parts, ' AND ', 'TRUE')
}

/** Rows that fulfil at least one part, so none when there is no part. */
export function or<Column extends string>(...parts: Part<Column>[]): Condition<Column> {
  return group(parts, ' OR ', 'FALSE')
}

function group<Column extends string>(parts: Part<Column>[], operator: string, empty: string): Condition<Column> {
  return {
    sql(table, values) {
      const texts = parts.flatMap((part) => (part ? [part.sql(table, values)] : []))
      return texts.length ? `(${texts.join(operator)})` : empty
    },
  }
}

/** The name of a column that the table has, which is safe to write into a statement. */
export function known(table: AnyTable, column: string): string {
  table.column(column)
  return column
}

/** A date is compared in the form in which its column holds dates. All else is compared as it is. */
function bound(table: AnyTable, column: string, value: Value): SQLValue {
  const field = table.column(column)
  if (value instanceof Date && field.type !== QELEntType.DATE) throw new Error(`${column} holds no dates`)
  if (value instanceof Date) return toSQL(field, value)
  return typeof value === 'boolean' ? Number(value) : (value ?? null)
}

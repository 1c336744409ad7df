import type { SQLValue } from '../../device/SQLiteFile'
import { type QELEntField, type QELEntFields, QELEntMapper, QELEntType, type RecordOf } from '../core/QELEnt'

const { STRING, INTEGER, DOUBLE, DATE, BOOLEAN } = QELEntType

/** A record that is a row of a table. */
export class QELDBEntityMapper<F extends QELEntFields> extends QELEntMapper<F> {
  readonly columns: readonly (string & keyof F)[]
  /**
   * What a query asks for: one text for each row, which reaches the page many times faster than single values.
   * Fractions stay beside it, since not every SQLite writes all their digits. One text of more than 127 columns
   * takes SQLite 3.48, which the phones' engine is past.
   */
  readonly selection: string

  constructor(entityName: string, fields: F) {
    super(entityName, fields)
    this.columns = Object.keys(fields)
    const faulty = [entityName, ...this.columns].find((name) => !/^[a-z_]\w*$/i.test(name))
    if (faulty !== undefined) throw new Error(`"${faulty}" of ${entityName} is no name for a table or column`)
    const fractions = this.columns.filter((name) => this.column(name).type === DOUBLE)
    const others = this.columns.filter((name) => this.column(name).type !== DOUBLE)
    this.selection = [`json_array(${others.join()}) AS others`, ...fractions].join()
  }

  /** The field of a column. Names reach SQL only through here. */
  column(name: string): QELEntField {
    const field = Object.hasOwn(this.fields, name) ? this.fields[name] : undefined
    if (!field) throw new Error(`${this.entityName} has no column ${name}`)
    return field
  }

  toRow(record: RecordOf<this>): SQLValue[] {
    const values = record as Record<string, unknown>
    return this.entries.map(([name, field]) => toSQL(field, values[name]))
  }

  /** The record of a row that was asked for with `selection`. */
  fromRow([text, ...fractions]: readonly SQLValue[]): RecordOf<this> {
    const others = JSON.parse(text as string)
    const record = this.newInstance() as Record<string, unknown>
    let [fraction, other] = [0, 0]
    for (const [name, field] of this.entries) {
      const value = field.type === DOUBLE ? fractions[fraction++] : others[other++]
      record[name] = this.readField(name, field, value)
    }
    return record as RecordOf<this>
  }
}

// biome-ignore lint/suspicious/noExplicitAny: any table's mapper
export type AnyTable = QELDBEntityMapper<any>
export type ColumnOf<T extends AnyTable> = string & keyof T['fields']

/** Describes a table of the database. Its columns follow from the fields; adding one here is all that is needed. */
export function table<F extends QELEntFields>(entityName: string, fields: F): QELDBEntityMapper<F> {
  return new QELDBEntityMapper(entityName, fields)
}

/** The column by which a saved row takes the place of a stored one. A table has one or none. */
export function key<T>(field: QELEntField<T>): QELEntField<T> {
  return { ...field, primaryKey: true }
}

/** What a column holds for a field's value: dates, maps and lists are kept as text. */
export function toSQL(field: QELEntField, value: unknown): SQLValue {
  if (value == null) return null
  switch (field.type) {
    case STRING:
    case INTEGER:
    case DOUBLE:
      return value as SQLValue
    case DATE:
      return field.toJson(value) as SQLValue
    case BOOLEAN:
      return value ? 1 : 0
    default:
      return JSON.stringify(field.toJson(value))
  }
}

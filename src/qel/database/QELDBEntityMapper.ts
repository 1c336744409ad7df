import type { SQLValue } from '../../device/SQLiteFile'
import { type QELEntField, type QELEntFields, QELEntMapper, QELEntType, type RecordOf } from '../core/QELEnt'

const { STRING, INTEGER, DOUBLE, DATE, BOOLEAN } = QELEntType

/** A record that is a row of a table. */
export class QELDBEntityMapper<F extends QELEntFields> extends QELEntMapper<F> {
  readonly columns: readonly (string & keyof F)[]

  constructor(entityName: string, fields: F) {
    super(entityName, fields)
    this.columns = Object.keys(fields)
    const faulty = [entityName, ...this.columns].find((name) => !/^[a-z_]\w*$/i.test(name))
    if (faulty !== undefined) throw new Error(`"${faulty}" of ${entityName} is no name for a table or column`)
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

  /** The records of rows whose values stand in the order of the columns. */
  fromRows(rows: readonly SQLValue[][]): RecordOf<this>[] {
    const records = rows.map(() => this.newInstance() as Record<string, unknown>)
    // Column by column: each loop then handles one kind of value, which takes half the time.
    this.entries.forEach(([name, field], column) => {
      rows.forEach((row, index) => {
        const record = records[index]
        if (record) record[name] = this.readField(name, field, row[column])
      })
    })
    return records as RecordOf<this>[]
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

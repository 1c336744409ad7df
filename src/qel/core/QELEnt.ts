import { isObject } from './isObject'
import { errorText } from './logQEL'
import { DATE_TIME, dateToString, stringToDate } from './QELDTUtil'
import { match } from './QELStringUtil'

/** The kinds of fields, with the code under which a database remembers its columns. */
export const QELEntType = {
  STRING: 'STRING',
  INTEGER: 'INTEGER',
  DOUBLE: 'DOUBLE',
  DATE: 'DATE',
  BOOLEAN: 'BOOLEAN',
  OBJECT: 'OBJECT',
  MAP: 'MAP',
  LIST_INT: 'LIST INT',
  LIST_STRING: 'LIST STRING',
  LIST_DOUBLE: 'LIST DOUBLE',
  LIST_OBJECT: 'LIST OBJECT',
  LIST_MAP: 'LIST MAP',
} as const
export type QELEntType = (typeof QELEntType)[keyof typeof QELEntType]

/** One field of a record: how its value is read from JSON or a row, and written back. */
export interface QELEntField<T = unknown> {
  readonly type: QELEntType
  /** Throws on a value of the wrong kind. An absent value is no error. */
  read(value: unknown): T | null
  toJson(value: T): unknown
  /** What describes the value, or each of a list, where that is a record. */
  readonly record?: AnyMapper
  readonly primaryKey?: boolean
  /** What a new record has here. */
  readonly initial?: T
}

// biome-ignore lint/suspicious/noExplicitAny: a table of fields of every kind
export type QELEntFields = Record<string, QELEntField<any>>
type ValueOf<F> = F extends QELEntField<infer T> ? T : never
type Values<F extends QELEntFields> = { [Name in keyof F]: ValueOf<F[Name]> | null }

// biome-ignore lint/suspicious/noExplicitAny: any record's mapper
export type AnyMapper = QELEntMapper<any>
/** The record that a field table describes. Every field may be null, none is ever undefined. */
export type RecordOf<M extends AnyMapper> = M extends QELEntMapper<infer F> ? Values<F> : never

/** A record's one description: its fields in order, and all conversions that follow from them. */
export class QELEntMapper<F extends QELEntFields> {
  readonly entityName: string
  readonly fields: F
  protected readonly entries: readonly (readonly [name: string, field: QELEntField])[]
  private readonly empty: Values<F>

  constructor(entityName: string, fields: F) {
    this.entityName = entityName
    this.fields = fields
    this.entries = Object.entries(fields)
    this.empty = Object.fromEntries(this.entries.map(([name, field]) => [name, field.initial ?? null])) as Values<F>
  }

  newInstance(values?: Partial<Values<F>>): Values<F> {
    const record = { ...this.empty }
    for (const name in values) if (values[name] !== undefined) record[name] = values[name]
    return record
  }

  /** Reads a decoded JSON object. A field that cannot be read is logged and stays null, the others are read. */
  toEntity(source: unknown): Values<F> {
    const record = { ...this.empty } as Record<string, unknown>
    const map = (source ?? {}) as Record<string, unknown>
    for (const [name, field] of this.entries) record[name] = this.readField(name, field, map[name])
    return record as Values<F>
  }

  /** The object to encode as JSON: every field in order, dates as text, absent values as null. */
  toJson(record: Values<F>): Record<string, unknown> {
    const json: Record<string, unknown> = {}
    for (const [name, field] of this.entries) {
      const value = record[name]
      json[name] = value == null ? null : field.toJson(value)
    }
    return json
  }

  protected readField(name: string, field: QELEntField, value: unknown): unknown {
    if (value == null && field.type !== QELEntType.LIST_OBJECT) return null
    try {
      return field.read(value)
    } catch (error) {
      console.info(
        `QELJson -> Failed to read field : ${name} of type : ${field.type} with exception : ${errorText(error)}`,
      )
      return null
    }
  }
}

/** Describes a record that travels as JSON. Rows of a table are described with `table`. */
export function record<F extends QELEntFields>(entityName: string, fields: F): QELEntMapper<F> {
  return new QELEntMapper(entityName, fields)
}

/** A field that has a value from the start. */
export function initially<T>(field: QELEntField<T>, initial: T): QELEntField<T> {
  return { ...field, initial }
}

const asItIs = (value: unknown) => value

/** A kind whose values pass unchanged. What is refused is named by its kind only: values do not belong into logs. */
function plain<T>(type: QELEntType, accepts: (value: unknown) => boolean): QELEntField<T> {
  return {
    type,
    read: (value) => (accepts(value) ? (value as T) : refuse(value)),
    toJson: asItIs,
  }
}

function refuse(value: unknown): never {
  throw new Error(`unexpected ${Array.isArray(value) ? 'list' : typeof value}`)
}

const isText = (value: unknown) => typeof value === 'string'

/** In a row, and in some answers, maps and lists come as JSON text. */
function decoded(value: unknown): unknown {
  return typeof value === 'string' ? JSON.parse(value) : value
}

export const STRING = plain<string>(QELEntType.STRING, isText)
export const INTEGER = plain<number>(QELEntType.INTEGER, Number.isSafeInteger)
export const DOUBLE = plain<number>(QELEntType.DOUBLE, Number.isFinite)

export const BOOLEAN: QELEntField<boolean> = {
  type: QELEntType.BOOLEAN,
  read: (value) => {
    if (typeof value === 'boolean') return value
    if (typeof value === 'string') return match(value, 'true')
    return Number.isSafeInteger(value) ? value !== 0 : refuse(value)
  },
  toJson: asItIs,
}

/** A date written in a pattern of its own. Without one, any common form is read. */
export function dateAs(pattern?: string): QELEntField<Date> {
  return {
    type: QELEntType.DATE,
    read: (value) => {
      if (typeof value === 'string') return value === '' ? null : stringToDate(value, pattern)
      return value instanceof Date ? value : refuse(value)
    },
    toJson: (value) => dateToString(value, pattern ?? DATE_TIME),
  }
}
export const DATE = dateAs()
export const DATE_ISO = dateAs('yyyy-MM-ddTHH:mm:ss')

export function OBJECT<F extends QELEntFields>(mapper: QELEntMapper<F>): QELEntField<Values<F>> {
  return {
    type: QELEntType.OBJECT,
    record: mapper,
    read: (value) => {
      if (value === '') return null
      const map = decoded(value)
      if (map === null) return null
      return isObject(map) ? mapper.toEntity(map) : refuse(map)
    },
    toJson: (value) => mapper.toJson(value),
  }
}

/** A list of records; an absent one reads as empty. */
export function LIST_OBJECT<F extends QELEntFields>(mapper: QELEntMapper<F>): QELEntField<Values<F>[]> {
  return {
    type: QELEntType.LIST_OBJECT,
    record: mapper,
    read: (value) => {
      if (value == null || value === '') return []
      const list = decoded(value)
      if (list === null) return []
      if (!Array.isArray(list)) return refuse(list)
      return list.map((item) => (isObject(item) ? mapper.toEntity(item) : refuse(item)))
    },
    toJson: (value) => value.map((item) => mapper.toJson(item)),
  }
}

function listOf<T>(type: QELEntType, accepts: (value: unknown) => boolean): QELEntField<T[]> {
  return {
    type,
    read: (value) => {
      if (value === '') return null
      const list = decoded(value)
      return list === null || (Array.isArray(list) && list.every(accepts)) ? (list as T[] | null) : refuse(list)
    },
    toJson: asItIs,
  }
}
export const LIST_STRING = listOf<string>(QELEntType.LIST_STRING, isText)
export const LIST_INT = listOf<number>(QELEntType.LIST_INT, Number.isSafeInteger)
export const LIST_DOUBLE = listOf<number>(QELEntType.LIST_DOUBLE, Number.isFinite)
export const LIST_MAP = listOf<Record<string, unknown>>(QELEntType.LIST_MAP, isObject)

/** A map whose members of the wrong kind are left out. */
function mapOf<T>(
  readMember: (value: unknown) => T,
  memberToJson: (value: T) => unknown,
): QELEntField<Record<string, T>> {
  return {
    type: QELEntType.MAP,
    read: (value) => {
      if (value === '') return null
      const map = decoded(value)
      if (map === null) return null
      if (!isObject(map)) return refuse(map)
      const members = Object.entries(map).flatMap(([name, member]) => {
        try {
          return [[name, readMember(member)] as const]
        } catch (error) {
          console.info(`QELJson -> Left out ${name} of a map : ${errorText(error)}`)
          return []
        }
      })
      return Object.fromEntries(members)
    },
    toJson: (value) => Object.fromEntries(Object.entries(value).map(([name, member]) => [name, memberToJson(member)])),
  }
}
export const MAP = mapOf<unknown>(asItIs, asItIs)
export const MAP_OF_TEXT = mapOf<string>((value) => (isText(value) ? (value as string) : refuse(value)), asItIs)
export function MAP_OF<F extends QELEntFields>(mapper: QELEntMapper<F>): QELEntField<Record<string, Values<F>>> {
  return mapOf(
    (value) => (isObject(value) ? mapper.toEntity(value) : refuse(value)),
    (value) => mapper.toJson(value),
  )
}

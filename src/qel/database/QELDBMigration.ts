import type { SQLiteFile } from '../../device/SQLiteFile'
import { errorText } from '../core/logQEL'
import { BOOLEAN, INTEGER, LIST_OBJECT, QELEntType, record, STRING } from '../core/QELEnt'
import { QELSharedPref } from '../core/QELSharedPref'
import { match } from '../core/QELStringUtil'
import type { AnyTable } from './QELDBEntityMapper'
import { lastSyncKey } from './QELDBTransaction'

export interface QELDatabaseModel {
  readonly databaseName: string
  /** The tables, in the order in which they are created. */
  readonly entities: readonly AnyTable[]
}

/** The tables as they were declared at the last start: the file itself does not tell a date from a text. */
const QELDatabaseTrackerEnt = record('QELDatabaseTracker', {
  databaseName: STRING,
  version: INTEGER,
  entities: LIST_OBJECT(
    record('QELDBEntityTracker', {
      name: STRING,
      fields: LIST_OBJECT(record('QELDBFieldTracker', { name: STRING, type: STRING, primaryKey: BOOLEAN })),
    }),
  ),
})
type Column = { name: string; type: string; primaryKey: boolean }
type Table = { name: string; fields: Column[] }

type Change = 'Adding' | 'Adding columns to' | 'Recreating' | 'Removing'
type Step = { table: string; change: Change; statements: string[] }

/**
 * Brings the tables of a file in line with the model, all of them or none. Answers the version that the file then
 * has; it grows by one with each change.
 */
export async function migrate(
  file: SQLiteFile,
  { databaseName, entities }: QELDatabaseModel,
  log: (text: string) => void,
): Promise<number> {
  const pref = QELSharedPref.get()
  const trackerKey = `${databaseName}_tracker`
  const tracker = pref.getObject(trackerKey, QELDatabaseTrackerEnt)
  const [[version = 0] = []] = (await file.query('PRAGMA user_version')) as number[][]
  const wanted = entities.map(toTable)
  // The preferences and the file are kept apart: either may be lost, or older than the other.
  const isTracked = tracker?.version === version
  const tracked = isTracked ? ((tracker.entities ?? []) as Table[]) : []
  const found = await readTables(file, [...wanted, ...tracked])

  const steps = [
    ...wanted.flatMap((table) => stepTo(table, named(found, table.name))),
    ...found.filter(({ name }) => !named(wanted, name)).map(removal),
  ]
  const newVersion = steps.length ? version + 1 : version
  if (steps.length) {
    await file.begin()
    try {
      for (const { table, change, statements } of steps) {
        log(`${change} ${table}`)
        for (const statement of statements) await file.run(statement)
        // Before the commit: loading a table in full without need does no harm, not loading it would. A new column
        // is filled that way, too.
        await pref.remove(lastSyncKey(table))
      }
      await file.run(`PRAGMA user_version = ${newVersion}`)
      await file.commit()
    } catch (error) {
      await file.rollback().catch(() => {}) // What went wrong first is what counts.
      throw error
    }
  }
  if (steps.length || !isTracked) {
    const record = { databaseName, version: newVersion, entities: wanted }
    await pref.saveObject(trackerKey, QELDatabaseTrackerEnt, record).catch((error) => {
      log(`The tables are not remembered, and are read from the file next time : ${errorText(error)}`)
    })
  }
  return newVersion
}

function toTable(table: AnyTable): Table {
  const fields = table.columns.map((name) => {
    const { type, primaryKey = false } = table.column(name)
    return { name, type, primaryKey }
  })
  return { name: table.entityName, fields }
}

/** SQLite sets letter case in names aside. */
function named<T extends { name: string }>(list: readonly T[], name: string): T | undefined {
  return list.find((item) => match(item.name, name))
}

function stepTo({ name, fields }: Table, before: Table | undefined): Step[] {
  const create = `CREATE TABLE ${name} (${fields.map(definition).join(', ')})`
  if (!before) return [{ table: name, change: 'Adding', statements: [create] }]

  const same = fields.filter((field) => named(before.fields, field.name)?.type === field.type)
  const added = fields.filter((field) => !named(before.fields, field.name))
  const keyMoved = !match(keyOf(fields), keyOf(before.fields))
  if (same.length < before.fields.length || keyMoved) {
    // Some rows exist on this device only.
    const kept = same.map((field) => field.name).join(', ')
    const backup = `${name}_backup`
    const statements = [
      `ALTER TABLE ${name} RENAME TO ${backup}`,
      create,
      ...(kept ? [`INSERT OR REPLACE INTO ${name} (${kept}) SELECT ${kept} FROM ${backup} ORDER BY rowid`] : []),
      `DROP TABLE ${backup}`,
    ]
    return [{ table: name, change: 'Recreating', statements }]
  }
  if (!added.length) return []
  const statements = added.map((field) => `ALTER TABLE ${name} ADD ${definition(field)}`)
  return [{ table: name, change: 'Adding columns to', statements }]
}

function removal({ name }: Table): Step {
  return { table: name, change: 'Removing', statements: [`DROP TABLE ${name}`] }
}

function keyOf(fields: readonly Column[]): string {
  return fields.find((field) => field.primaryKey)?.name ?? ''
}

function definition({ name, type, primaryKey }: Column): string {
  return `${name} ${storedAs(type)}${primaryKey ? ' PRIMARY KEY' : ''}`
}

function storedAs(type: string): string {
  if (type === QELEntType.INTEGER || type === QELEntType.BOOLEAN) return 'INTEGER'
  return type === QELEntType.DOUBLE ? 'REAL' : 'TEXT'
}

/** The tables that the file really has. What the last declaration says of a column's type counts where it can be so. */
async function readTables(file: SQLiteFile, declarations: readonly Table[]): Promise<Table[]> {
  const columnOf = (...names: string[]) => names.join(' ').toLowerCase()
  const declared = new Map(
    declarations.flatMap(({ name, fields }) =>
      fields.map((field) => [columnOf(name, field.name, storedAs(field.type)), field.type]),
    ),
  )
  const rows = await file.query(
    `SELECT t.name AS entity, c.name AS field, c.type AS type, c.pk AS pk
     FROM sqlite_master t, pragma_table_info(t.name) c
     WHERE t.type = 'table' AND t.name NOT LIKE 'sqlite\\_%' ESCAPE '\\' AND t.name != 'android_metadata'`,
  )
  const tables = new Map<string, Table>()
  for (const [entity, name, stored, pk] of rows as [string, string, string, number][]) {
    const type = declared.get(columnOf(entity, name, stored)) ?? stored
    const table = tables.get(entity) ?? { name: entity, fields: [] }
    table.fields.push({ name, type, primaryKey: pk > 0 })
    tables.set(entity, table)
  }
  return [...tables.values()]
}

import { databaseFiles } from '../../device/DatabaseFiles'
import { openSQLite } from '../../device/SQLite'
import { isDamage, isFull, OpenElsewhereError, type OpenSQLite, type SQLiteFile } from '../../device/SQLiteFile'
import { type DataResult, failed, succeeded } from '../core/DataResult'
import { errorText, logQEL, throwQEL } from '../core/logQEL'
import { QELBusEvent } from '../core/QELBusEvent'
import type { RecordOf } from '../core/QELEnt'
import { QELErrorCode } from '../core/QELErrorCode'
import { QELSharedPref } from '../core/QELSharedPref'
import type { AnyTable, ColumnOf } from './QELDBEntityMapper'
import { migrate, type QELDatabaseModel } from './QELDBMigration'
import type { Condition } from './QELDBQuery'
import { type LastSync, LastSyncEnt, lastSyncKey, QELDBTransaction, type QELQuery } from './QELDBTransaction'

const TAG = 'QELDatabase'
export const DEVICE_FULL = 'This phone is full. Please free some space: until then nothing can be kept on it.'
/** A transaction that does nothing for so long waits for something that waits for it. */
const STALLED = 10_000

const databases = new Map<string, QELDatabase>()

/**
 * The device's own tables. Reading answers null and writing false when it failed; the reason is in the log.
 * What is called while the file is being opened waits for it.
 */
export class QELDatabase {
  private readonly model: QELDatabaseModel
  private file: SQLiteFile | null = null
  /** Settled when all operations before have ended: a change waits for them. */
  private last: Promise<unknown> = Promise.resolve()
  /**
   * Settled when the last change has ended: none ever slips into the transaction of another. What only reads waits for it
   * alone, so that a single row is not held up by thousands that somebody else has asked for.
   */
  private lastChange: Promise<unknown> = Promise.resolve()

  private constructor(model: QELDatabaseModel) {
    this.model = model
  }

  /** Opens the file and brings its tables in line with the model. After a failure it may be called again. */
  static async build(model: QELDatabaseModel, open: OpenSQLite = openSQLite): Promise<DataResult<QELDatabase>> {
    const before = databases.get(model.databaseName)
    const database = new QELDatabase(model)
    databases.set(model.databaseName, database)
    const opening = (before ? before.close() : Promise.resolve()).then(() => database.open(open))
    database.lastChange = opening.catch(() => {})
    database.last = database.lastChange
    try {
      await opening
      return succeeded(database)
    } catch (error) {
      database.log(`Open database failed with error : ${errorText(error)}`)
      const { DATABASE_DAMAGED } = QELErrorCode
      if (isDamage(error)) return failed('The data on this device is damaged.', String(DATABASE_DAMAGED.value))
      if (isFull(error)) return failed(DEVICE_FULL)
      // The engine's own words mean nothing to the user.
      return failed(error instanceof OpenElsewhereError ? error.message : 'The data on this device cannot be opened.')
    }
  }

  /** Puts an empty file in the place of a damaged one. */
  static async buildAnew(model: QELDatabaseModel): Promise<DataResult<QELDatabase>> {
    await databases.get(model.databaseName)?.close()
    try {
      await databaseFiles.remove(model.databaseName)
    } catch (error) {
      logQEL(TAG, `[${model.databaseName}] The file stays : ${errorText(error)}`) // The opening tells what is wrong.
    }
    return QELDatabase.build(model)
  }

  static get(databaseName: string): QELDatabase {
    return databases.get(databaseName) ?? throwQEL(TAG, 'You have not initialized QELDatabase with build')
  }

  getList<T extends AnyTable>(table: T, query?: QELQuery<T>): Promise<RecordOf<T>[] | null> {
    return this.read(`Query data from ${table.entityName}`, (rows) => rows.getList(table, query))
  }

  /** The first row that fulfils the condition. */
  getOne<T extends AnyTable>(
    table: T,
    where?: Condition<ColumnOf<T>>,
    orderBy?: ColumnOf<T>,
  ): Promise<RecordOf<T> | null> {
    return this.read(`Query one from ${table.entityName}`, (rows) => rows.getOne(table, where, orderBy))
  }

  /** Adds a row, or replaces the one with the same key. */
  save<T extends AnyTable>(table: T, record: RecordOf<T>): Promise<boolean> {
    return this.transaction((rows) => rows.save(table, record), `Save data of ${table.entityName}`)
  }

  /** Saves all rows or none. */
  saveList<T extends AnyTable>(table: T, records: readonly RecordOf<T>[]): Promise<boolean> {
    const label = `Save ${records.length} rows of ${table.entityName}`
    return this.transaction((rows) => rows.saveList(table, records), label)
  }

  /** Sets some columns of the rows that the condition names. */
  updatePartial<T extends AnyTable>(
    table: T,
    changes: Partial<RecordOf<T>>,
    where: Condition<ColumnOf<T>>,
  ): Promise<boolean> {
    return this.transaction((rows) => rows.updatePartial(table, changes, where), `Update data of ${table.entityName}`)
  }

  delete<T extends AnyTable>(table: T, where: Condition<ColumnOf<T>>): Promise<boolean> {
    return this.transaction((rows) => rows.delete(table, where), `Delete data of ${table.entityName}`)
  }

  /** Removes all rows. The next synchronisation then loads the table in full. */
  clear(table: AnyTable): Promise<boolean> {
    return this.transaction((rows) => rows.clear(table), `Clear data of ${table.entityName}`)
  }

  /** How far the table is in step with the server; null when it must be loaded in full. */
  lastSync(table: AnyTable): LastSync | null {
    return QELSharedPref.get().getObject(lastSyncKey(table.entityName), LastSyncEnt)
  }

  /**
   * Does all of the work or, when any of it fails, nothing. The work uses only what it is handed: an operation of the
   * database itself would wait for the transaction's end.
   */
  transaction(work: (rows: QELDBTransaction) => unknown, label = 'Transaction'): Promise<boolean> {
    const done = this.inTurn(label, async (file) => {
      const rows = new QELDBTransaction(file)
      await file.begin()
      try {
        await unlessStalled(rows, work)
        await rows.finish()
        // A time of synchronisation never speaks for rows that are not there: it goes before them and comes after them.
        await saveLastSyncs(rows, (lastSync) => lastSync === null)
        await file.commit()
      } catch (error) {
        await rows.finish().catch(() => {})
        await file.rollback().catch(() => {}) // After some errors SQLite has already done so.
        throw error
      }
      await saveLastSyncs(rows, (lastSync) => lastSync !== null)
      return true
    })
    return done.then((success) => success ?? false)
  }

  /** Writes the file anew: until then it still holds the text of removed rows. */
  async purge(): Promise<void> {
    await this.inTurn('Purge', (file) => file.run('VACUUM'))
  }

  /** Frees the file. Later operations answer as after a failed opening. */
  async close(): Promise<void> {
    await this.inTurn('Close', async (file) => {
      this.file = null
      await file.close()
    })
  }

  private async open(open: OpenSQLite): Promise<void> {
    const { databaseName } = this.model
    const file = await open(databaseName)
    try {
      const version = await migrate(file, this.model, (text) => this.log(text))
      this.log(`Database opened, current version at ${version}`)
      this.file = file
    } catch (error) {
      await file.close().catch(() => {}) // What went wrong first is what counts.
      throw error
    }
  }

  private read<R>(label: string, work: (rows: QELDBTransaction) => Promise<R>): Promise<R | null> {
    const reading = this.after(this.lastChange, label, (file) => work(new QELDBTransaction(file)))
    this.last = Promise.all([this.last, reading]).then(() => {}) // without the rows, which would stay in memory
    return reading
  }

  private inTurn<R>(label: string, work: (file: SQLiteFile) => Promise<R>): Promise<R | null> {
    const turn = this.after(this.last, label, work)
    this.last = turn
    this.lastChange = turn
    return turn
  }

  private after<R>(before: Promise<unknown>, label: string, work: (file: SQLiteFile) => Promise<R>): Promise<R | null> {
    return before.then(async () => {
      try {
        if (!this.file) throw new Error('the database is not open')
        const result = await work(this.file)
        this.log(`${label} successful${Array.isArray(result) ? ` with ${result.length} results` : ''}`)
        return result
      } catch (error) {
        this.log(`${label} failed with error : ${errorText(error)}`)
        if (isDamage(error)) QELBusEvent.get().send({ code: 'Database Damaged', data: null, source: TAG })
        if (isFull(error)) QELBusEvent.get().send({ code: 'Device Full', data: null, source: TAG })
        return null
      }
    })
  }

  private log(text: string): void {
    logQEL(TAG, `[${this.model.databaseName}] ${text}`)
  }
}

async function saveLastSyncs(
  { lastSyncs }: QELDBTransaction,
  which: (lastSync: LastSync | null) => boolean,
): Promise<void> {
  const pref = QELSharedPref.get()
  const chosen = [...lastSyncs].filter(([, lastSync]) => which(lastSync))
  await Promise.all(
    chosen.map(([table, lastSync]) =>
      lastSync ? pref.saveObject(lastSyncKey(table), LastSyncEnt, lastSync) : pref.remove(lastSyncKey(table)),
    ),
  )
}

async function unlessStalled(rows: QELDBTransaction, work: (rows: QELDBTransaction) => unknown): Promise<void> {
  let timer: ReturnType<typeof setInterval> | undefined
  const stalled = new Promise((_, reject) => {
    timer = setInterval(() => {
      if (rows.idleTime() > STALLED) reject(new Error('the work waits for something outside of the transaction'))
    }, 1000)
  })
  try {
    await Promise.race([work(rows), stalled])
  } finally {
    clearInterval(timer)
  }
}

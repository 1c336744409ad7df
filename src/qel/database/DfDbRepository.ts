import { openSQLite } from '../../device/SQLite'
import type { SQLiteFile } from '../../device/SQLiteFile'
import { errorText, logQEL } from '../core/logQEL'
import { secureCloseFile, secureOpenFile } from './MorAppSecurity'

const TAG = 'DfDbRepository'

export interface DfDbEntity {
  readonly tableName: string
  readonly fields: readonly { readonly name: string; readonly type: 'TEXT' | 'INTEGER' | 'REAL' }[]
}

export interface DfDbModel {
  readonly dbName: string | null
  /** Whether the file rests encrypted. Somebody has to say so, either way. */
  readonly dataEncrypt: boolean | null
  readonly entities: readonly DfDbEntity[]
}

export class DfError extends Error {
  readonly code: number

  constructor(code: number, message: string) {
    super(message)
    this.code = code
  }
}

/** A database file that is open only while it is worked with. */
export class DfDbRepository {
  private readonly model: DfDbModel

  constructor(model: DfDbModel) {
    this.model = model
  }

  /** Brings the tables in line with the model. Fails with a `DfError`. */
  async startInit(): Promise<void> {
    const file = await orFail(7100, 'Fail to open db.', () => this.open())
    try {
      await orFail(7102, 'Fail to update db structure.', () => this.updateTables(file))
    } finally {
      await orFail(7101, 'Fail to close db.', () => this.close(file))
    }
  }

  private get fileName(): string {
    return `${this.model.dbName}.sqlitedb`
  }

  private async open(): Promise<SQLiteFile> {
    const { dbName, dataEncrypt } = this.model
    if (!dbName || dataEncrypt === null) throw new Error('The configuration lacks "dbName" or "dataEncrypt"')
    if (dataEncrypt) await secureOpenFile(this.fileName)
    return openSQLite(this.fileName)
  }

  private async close(file: SQLiteFile): Promise<void> {
    await file.close()
    if (this.model.dataEncrypt) await secureCloseFile(this.fileName)
  }

  private async updateTables(file: SQLiteFile): Promise<void> {
    await file.run('PRAGMA user_version = 1')
    for (const { tableName, fields } of this.model.entities) {
      const [found] = await file.query("SELECT sql FROM sqlite_master WHERE type = 'table' AND tbl_name = ?", [
        tableName,
      ])
      const existing = found ? extractExistingFields(String(found[0])) : []
      const missing = fields.filter(({ name }) => !existing.includes(name.toLowerCase()))
      const columns = missing.map(({ name, type }) => `${name} ${type}`)
      if (!found) await file.run(`CREATE TABLE ${tableName} (${columns.join(', ')})`)
      else for (const column of columns) await file.run(`ALTER TABLE ${tableName} ADD ${column}`)
    }
  }
}

/** The columns' names in lower case, from the statement that made the table. */
function extractExistingFields(statement: string): string[] {
  const columns = statement.slice(statement.indexOf('(') + 1, statement.lastIndexOf(')'))
  return columns.split(',').map((column) => column.trim().split(' ', 1)[0]?.toLowerCase() ?? '')
}

async function orFail<T>(code: number, message: string, step: () => Promise<T>): Promise<T> {
  try {
    return await step()
  } catch (error) {
    logQEL(TAG, `${message} ${errorText(error)}`)
    throw new DfError(code, message)
  }
}

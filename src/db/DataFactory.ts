import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { errorText, logQEL } from '../qel/core/logQEL'
import { configField, configFlag } from '../qel/core/QELGlobalConfig'
import { DfDbRepository, DfError } from '../qel/database/DfDbRepository'
import { DfFactory } from '../qel/database/DfFactory'

const TYPE = 'sqlitedb'

let manipulator: Promise<DataResult<DfFactory>> | null = null

/** The older repository, which is started by the first call. After a failure the next call starts it again. */
export function getManipulator(): Promise<DataResult<DfFactory>> {
  manipulator ??= start().catch((error) => {
    manipulator = null
    logQEL('DataFactory', `The older repository did not start : ${errorText(error)}`)
    return failed(errorText(error), error instanceof DfError ? String(error.code) : null)
  })
  return manipulator
}

async function start(): Promise<DataResult<DfFactory>> {
  const factory = new DfFactory()
  const model = { dbName: configField('dbName'), dataEncrypt: configFlag('dataEncrypt'), entities: [] }
  factory.registerRepository(TYPE, new DfDbRepository(model))
  await factory.activateRepository(TYPE)
  return succeeded(factory)
}

import { DATE, INTEGER, type RecordOf, STRING } from '../core/QELEnt'
import { key, table } from '../database/QELDBEntityMapper'
import type { QELDatabaseModel } from '../database/QELDBMigration'

export const QELLogActionType = { UNCAUGHT_ERROR: 9999 } as const
export const QELLogValueType = { EXCEPTION: 1004 } as const
export const QELLogLevel = { ERROR: 3 } as const

/** One event of the log. */
export const QELLogContentEnt = table('QELLogContent', {
  id: key(STRING),
  action: INTEGER,
  error: INTEGER,
  loglevel: INTEGER,
  platform: STRING,
  description: STRING, // the stack trace
  lineNumber: INTEGER,
  affectFile: STRING,
  hardwareModel: STRING,
  osVersion: STRING,
  userId: STRING,
  happen: DATE,
  appVersion: STRING,
  module: STRING, // the screen in front
  submodule: STRING, // the error's own text
  bundleId: STRING,
})
export interface QELLogContent extends RecordOf<typeof QELLogContentEnt> {}

/** Holds the events that could not be handed over yet. */
export const QELLogDatabase: QELDatabaseModel = {
  databaseName: 'qellogdatabase.db',
  entities: [QELLogContentEnt],
}

/** What a reporter is told of an event: short texts, so a long one is cut into its first lines. */
export function toLogMap(log: QELLogContent): Record<string, string | null> {
  const text = (value: number | null) => (value === null ? null : `${value}`)
  return {
    id: `${log.userId ? `${log.userId}:` : ''}${log.hardwareModel ?? ''}:${log.appVersion ?? ''}`,
    action: text(log.action),
    error: text(log.error),
    logLevel: text(log.loglevel),
    platform: log.platform,
    lineNumber: text(log.lineNumber),
    affectFile: log.affectFile,
    hardwareModel: log.hardwareModel,
    osVersion: log.osVersion,
    appVersion: log.appVersion,
    module: log.module,
    ...firstLines('Desc', log.description),
    ...firstLines('SubModule', log.submodule),
  }
}

const LINES = 7

function firstLines(name: string, text: string | null): Record<string, string> {
  const lines = text?.split('\n', LINES) ?? []
  return Object.fromEntries(lines.map((line, index) => [`${name}#${`${index}`.padStart(2, '0')}`, line]))
}

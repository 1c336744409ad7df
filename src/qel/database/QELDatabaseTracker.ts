import { BOOLEAN, INTEGER, LIST_OBJECT, type RecordOf, record, STRING } from '../core/QELEnt'

/** What is remembered of a database's tables, to find out at the next start what has changed. */
export const QELDBFieldTrackerEnt = record('QELDBFieldTracker', { name: STRING, type: STRING, primaryKey: BOOLEAN })
export interface QELDBFieldTracker extends RecordOf<typeof QELDBFieldTrackerEnt> {}

export const QELDBEntityTrackerEnt = record('QELDBEntityTracker', {
  name: STRING,
  fields: LIST_OBJECT(QELDBFieldTrackerEnt),
})
export interface QELDBEntityTracker extends RecordOf<typeof QELDBEntityTrackerEnt> {}

export const QELDatabaseTrackerEnt = record('QELDatabaseTracker', {
  databaseName: STRING,
  version: INTEGER,
  entities: LIST_OBJECT(QELDBEntityTrackerEnt),
})
export interface QELDatabaseTracker extends RecordOf<typeof QELDatabaseTrackerEnt> {}

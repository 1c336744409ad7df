import { INTEGER, LIST_OBJECT, type RecordOf, record, STRING } from '../qel/core/QELEnt'

export const ScorecardOverallDayEnt = record('ScorecardOverallDay', {
  day: INTEGER,
  target: INTEGER,
  actual: INTEGER,
})
export interface ScorecardOverallDay extends RecordOf<typeof ScorecardOverallDayEnt> {}

/** A score card's figures by day. */
export const ScorecardOverallEnt = record('ScorecardOverall', {
  booking: LIST_OBJECT(ScorecardOverallDayEnt),
  registration: LIST_OBJECT(ScorecardOverallDayEnt),
  wholesales: LIST_OBJECT(ScorecardOverallDayEnt),
})
export interface ScorecardOverall extends RecordOf<typeof ScorecardOverallEnt> {}

export const ScorecardModelDataEnt = record('ScorecardModelData', {
  targetMtd: INTEGER,
  mtd: INTEGER, // from the first of the month until today
  today: INTEGER,
  modelGroupDesc: STRING,
})
export interface ScorecardModelData extends RecordOf<typeof ScorecardModelDataEnt> {}

/** A score card's figures by model. */
export const ScorecardModelEnt = record('ScorecardModel', {
  booking: LIST_OBJECT(ScorecardModelDataEnt),
  registration: LIST_OBJECT(ScorecardModelDataEnt),
  wholesales: LIST_OBJECT(ScorecardModelDataEnt),
})
export interface ScorecardModel extends RecordOf<typeof ScorecardModelEnt> {}

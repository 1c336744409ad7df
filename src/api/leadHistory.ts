import { DATE, type RecordOf, record, STRING } from '../qel/core/QELEnt'

/** Something planned or done with a contact. */
export const LeadActivityEnt = record('LeadActivity', {
  leadActivityId: STRING,
  leadId: STRING,
  salesPersonId: STRING,
  activity: STRING, // such as "Test Drive"
  activityType: STRING, // "Plan" or "Actual"
  completed: STRING,
  activityDate: DATE,
  createdDate: DATE,
  modifiedDate: DATE,
  syncDate: DATE,
  status: STRING, // "0" once deleted
  reminder: STRING, // how long before: "15m", "30m", "45m", "1h" or "1d"
})
export interface LeadActivity extends RecordOf<typeof LeadActivityEnt> {}

/** A car that a contact is interested in. */
export const LeadInterestEnt = record('LeadInterest', {
  leadInterestId: STRING,
  leadId: STRING,
  priceId: STRING, // the price row, which leads to the variant
  colorCode: STRING,
  createdDate: DATE,
  modifiedDate: DATE,
  syncDate: DATE,
  status: STRING,
})
export interface LeadInterest extends RecordOf<typeof LeadInterestEnt> {}

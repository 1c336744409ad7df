import { DealerEnt } from '../api/masterData'
import { SAEnt } from '../api/User'
import { DATE, type RecordOf, STRING } from '../qel/core/QELEnt'
import { key, table } from '../qel/database/QELDBEntityMapper'
import { columnsOf } from './columnsOf'

/** The sub-dealers. Without a key: empty the table before filling it. */
export const DealerDBEnt = table('Dealer', columnsOf(DealerEnt))
export interface DealerDB extends RecordOf<typeof DealerDBEnt> {}

export const SADBEnt = table('SalesAdvisor', columnsOf(SAEnt, 'userId'))
export interface SADB extends RecordOf<typeof SADBEnt> {}

export const DealerTargetDBEnt = table('DealerTarget', {
  year: STRING,
  month: STRING,
  dealerCode: STRING,
  reviseDateTime: DATE,
  bookingTarget: STRING,
  registrationTarget: STRING,
  remarks: STRING,
  createdDate: DATE,
  modifiedDate: DATE,
  status: STRING,
  id: key(STRING),
})
export interface DealerTargetDB extends RecordOf<typeof DealerTargetDBEnt> {}

import { type RecordOf, STRING } from '../qel/core/QELEnt'
import { table } from '../qel/database/QELDBEntityMapper'

/** The entries of the pick-lists that the server configures, such as races and occupations. */
export const ConfigDBEnt = table('Config', {
  id: STRING,
  type: STRING,
  value: STRING,
  status: STRING,
  extra: STRING,
})
export interface ConfigDB extends RecordOf<typeof ConfigDBEnt> {}

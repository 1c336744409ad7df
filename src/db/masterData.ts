import { CityEnt, ConfigEnt, CountryCodeEnt } from '../api/masterData'
import { type RecordOf, STRING } from '../qel/core/QELEnt'
import { key, table } from '../qel/database/QELDBEntityMapper'
import { columnsOf } from './columnsOf'

export const CityDBEnt = table('City', columnsOf(CityEnt, 'id'))
export interface CityDB extends RecordOf<typeof CityDBEnt> {}

export const PostcodeMappingDBEnt = table('PostcodeMapping', {
  id: key(STRING),
  cityCode: STRING,
  stateCode: STRING,
  postCode: STRING, // the server writes postcode
  status: STRING,
})
export interface PostcodeMappingDB extends RecordOf<typeof PostcodeMappingDBEnt> {}

export const CountryCodeDBEnt = table('CountryCodeDB', columnsOf(CountryCodeEnt, 'id'))
export interface CountryCodeDB extends RecordOf<typeof CountryCodeDBEnt> {}

/** Without a key, since the entries of two pick-lists may share an id: empty the table before filling it. */
export const ConfigDBEnt = table('Config', columnsOf(ConfigEnt))
export interface ConfigDB extends RecordOf<typeof ConfigDBEnt> {}

import type { ColumnOf } from '../qel/database/QELDBEntityMapper'
import { and, equals, or } from '../qel/database/QELDBQuery'
import { database } from './AppDatabase'
import { isActive } from './conditions'
import { type DealerDB, DealerDBEnt, type SADB, SADBEnt } from './dealers'
import {
  type CityDB,
  CityDBEnt,
  type ConfigDB,
  ConfigDBEnt,
  type CountryCodeDB,
  CountryCodeDBEnt,
  type PostcodeMappingDB,
  PostcodeMappingDBEnt,
} from './masterData'

/** The rows of a pick-list, or of a setting, by their type. */
export function getConfigs(
  type: string,
  { orderBy }: { orderBy?: ColumnOf<typeof ConfigDBEnt> } = {},
): Promise<ConfigDB[] | null> {
  return database().getList(ConfigDBEnt, { where: and(equals('type', type), isActive), orderBy })
}

/** One city of each state, also of states without an active city. */
export function getStates(): Promise<CityDB[] | null> {
  return database().getList(CityDBEnt, { groupBy: 'state', orderBy: 'state' })
}

export function getCities(): Promise<CityDB[] | null> {
  return database().getList(CityDBEnt, { where: isActive, orderBy: 'cityDesc' })
}

export function getCitiesByStateCode(state: string | null): Promise<CityDB[] | null> {
  return database().getList(CityDBEnt, { where: and(equals('state', state), isActive), orderBy: 'cityDesc' })
}

export function getCityByCityCode(cityCode: string | null): Promise<CityDB | null> {
  return database().getOne(CityDBEnt, and(equals('cityCode', cityCode), isActive))
}

export function getPostcodeMappingByPostcode(postcode: string | null): Promise<PostcodeMappingDB[] | null> {
  return database().getList(PostcodeMappingDBEnt, { where: and(equals('postCode', postcode), isActive) })
}

export function getCountryCodes(): Promise<CountryCodeDB[] | null> {
  return database().getList(CountryCodeDBEnt, { orderBy: 'name' })
}

export function getSAList(): Promise<SADB[] | null> {
  return database().getList(SADBEnt, { orderBy: 'createdDate', order: 'DESC' })
}

/** Finds a sales adviser by identity card number or user id. */
export function getSAById(id: string | null): Promise<SADB | null> {
  return database().getOne(SADBEnt, or(equals('icNumber', id), equals('userId', id)))
}

/** The sub-dealers. */
export function getDealerList(): Promise<DealerDB[] | null> {
  return database().getList(DealerDBEnt, { orderBy: 'subDealerName' })
}

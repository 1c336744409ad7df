import type { CityDB } from '../db/masterData'
import { SyncServiceDB } from '../db/SyncServiceDB'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'
import { compareTexts } from '../qel/core/compareTexts'
import { isHomeCountry } from './countries'
import { readList } from './readList'

type Text = string | null | undefined

/** All states, or the one of a postcode. */
export async function getStates({ postCode }: { postCode?: Text } = {}): Promise<AppDropdownSelectionBean[]> {
  if (!postCode) return readList(SyncServiceDB.getStates(), stateEntry)
  const state = await getStateByPostCode(postCode)
  return state ? [state] : []
}

export async function getStateByPostCode(postCode: string): Promise<AppDropdownSelectionBean | null> {
  const city = await findCity(postCode)
  return city && stateEntry(city)
}

export async function getCityByPostcode(postCode: string): Promise<AppDropdownSelectionBean | null> {
  const city = await findCity(postCode)
  return city && cityEntry(city)
}

interface Address {
  readonly postcode: Text
  readonly country: Text
}

/** What the postcode of a stored address says: nothing, when it is from abroad. */
export async function findByPostcode<T>(
  { postcode, country }: Address,
  find: (postCode: string) => Promise<T | null>,
): Promise<T | null> {
  return postcode && isHomeCountry(country) ? find(postcode) : null
}

export async function getCityByCityCode(cityCode: string): Promise<AppDropdownSelectionBean | null> {
  const city = await SyncServiceDB.getCityByCityCode(cityCode)
  return city && cityEntry(city)
}

export function getCitiesByStateCode(state: string): Promise<AppDropdownSelectionBean[]> {
  return readList(SyncServiceDB.getCitiesByStateCode(state), cityEntry)
}

interface CityOptions {
  readonly state?: Text
  /** Counts as long as there is no state. */
  readonly postCode?: Text
  /** Gives all cities where the postcode has none. */
  readonly getAllCityIfEmpty?: boolean
}

/** The cities of a state or a postcode; without either all, with their codes before their names. */
export async function getCities({ state, postCode, getAllCityIfEmpty }: CityOptions = {}) {
  if (state) return getCitiesByStateCode(state)
  const city = postCode ? await getCityByPostcode(postCode) : null
  if (city) return [city]
  return !postCode || getAllCityIfEmpty ? getAllCities() : []
}

async function getAllCities(): Promise<AppDropdownSelectionBean[]> {
  const cities = await readList(SyncServiceDB.getCities(), ({ cityCode, cityDesc }) =>
    entry(cityCode, `${cityCode} - ${cityDesc}`, { subValue: cityDesc }),
  )
  const nameOf = ({ subValue }: AppDropdownSelectionBean) => subValue?.toLowerCase() ?? null
  return cities.sort((a, b) => compareTexts(nameOf(a), nameOf(b)))
}

const stateEntry = ({ state }: CityDB) => entry(state)
const cityEntry = ({ cityCode, cityDesc }: CityDB) => entry(cityCode, cityDesc)

/** A postcode may lie in several cities; the first one counts. */
export async function findCity(postCode: string): Promise<CityDB | null> {
  const [mapping] = (await SyncServiceDB.getPostcodeMappingByPostcode(postCode)) ?? []
  return mapping ? SyncServiceDB.getCityByCityCode(mapping.cityCode) : null
}

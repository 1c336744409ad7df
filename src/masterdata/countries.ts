import type { CountryCodeDB } from '../db/masterData'
import { SyncServiceDB } from '../db/SyncServiceDB'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'
import { match } from '../qel/core/QELStringUtil'
import { readList } from './readList'

/** The calling codes, each with its country as the second value. */
export function getCountryCodes(): Promise<AppDropdownSelectionBean[]> {
  return readList(readCountries(), ({ countryCode, name }) => entry(countryCode, countryCode, { subValue: name }))
}

export function getCountries(): Promise<AppDropdownSelectionBean[]> {
  return readList(readCountries(), ({ name }) => entry(name))
}

const HOME = 'Malaysia'

/** An address without a country lies at home, too. */
export const isHomeCountry = (name: string | null | undefined) => !name || match(name, HOME)

const isHome = ({ name }: CountryCodeDB) => match(name, HOME)

/** By their names, but the home country comes first. */
async function readCountries(): Promise<CountryCodeDB[] | null> {
  const countries = await SyncServiceDB.getCountryCodes()
  return countries && [...countries.filter(isHome), ...countries.filter((country) => !isHome(country))]
}

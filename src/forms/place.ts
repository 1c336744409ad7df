import { isHomeCountry } from '../masterdata/countries'
import { getCities, getCityByPostcode, getStateByPostCode } from '../masterdata/places'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'

type Entry = AppDropdownSelectionBean

/** Where somebody lives, as far as lists know it. */
export interface Place {
  postcode: string | null
  state: Entry | null
  city: Entry | null
  country: Entry | null
}

export const POSTCODE_LENGTH = 5

/** Only there postcodes are looked up, and states and cities asked for. */
export const isAtHome = ({ country }: Pick<Place, 'country'>) => isHomeCountry(country?.title)

export function isPostcodeRight(place: Place, isAsked = true): boolean {
  if (!isAtHome(place) || !(place.postcode || isAsked)) return true
  return /^\d{5}$/.test(place.postcode ?? '')
}

/** What a form demands of the place that it holds, each with what is said when it is missing. */
export function placeRules<Bean>(
  placeOf: (bean: Bean) => Place,
  isAsked: (bean: Bean) => boolean = () => true,
): [isBroken: (bean: Bean) => boolean, message: string][] {
  const lacks = (part: 'state' | 'city') => (bean: Bean) => {
    const place = placeOf(bean)
    return isAsked(bean) && isAtHome(place) && !place[part]
  }
  return [
    [(bean) => !isPostcodeRight(placeOf(bean), isAsked(bean)), 'Postal Code must be exactly 5 digits.'],
    [lacks('state'), 'Please select state.'],
    [lacks('city'), 'Please select city.'],
  ]
}

/** A whole postcode finds state and city. An answer that comes once the address has changed again says nothing any more. */
export async function enterPostcode(place: Place, postcode: string): Promise<void> {
  place.postcode = postcode
  if (!isAtHome(place) || postcode.length !== POSTCODE_LENGTH) return
  const [state, city] = await Promise.all([getStateByPostCode(postcode), getCityByPostcode(postcode)])
  if (place.postcode === postcode && isAtHome(place)) Object.assign(place, { state, city })
}

/** The city stays if it lies there. */
export async function chooseState(place: Place, state: Entry): Promise<void> {
  const { city } = place
  place.state = state
  if (!city) return
  const cities = await getCities({ state: state.title })
  if (place.state === state && place.city === city) place.city = cities.find((each) => each.equals(city)) ?? null
}

/** State and city do not move along to another country. */
export async function chooseCountry(place: Place, country: Entry): Promise<void> {
  const wasAtHome = isAtHome(place)
  place.country = country
  if (wasAtHome && isAtHome(place)) return
  Object.assign(place, { state: null, city: null })
  if (place.postcode) await enterPostcode(place, place.postcode)
}

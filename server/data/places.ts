import { allPostcodes } from 'malaysia-postcodes'
import type { City, PostcodeMapping } from '../../src/api/masterData'
import type { Wire } from '../Wire'
import { isLarge } from './size'

/** With this many, the master data come to some 50,000 rows. */
const LARGE_COUNT = 49_100

interface Place {
  code: string
  name: string
  state: string
  stateCode: string
  postcodes: string[]
}

/** Every town with its postcodes. Its code begins with its state's, and is a whole number. */
export const PLACES: Place[] = allPostcodes.flatMap((state, stateIndex) =>
  state.city.map((city, cityIndex) => ({
    code: String((stateIndex + 1) * 1000 + cityIndex + 1),
    name: city.name,
    state: state.name.replace(/^Wp /, ''),
    stateCode: String(stateIndex + 1),
    postcodes: city.postcode,
  })),
)

export function sampleCities(): Wire<City>[] {
  return PLACES.map(({ code, name, state }, index) => ({
    id: String(index + 1),
    cityCode: code,
    cityDesc: name,
    state,
    status: '1',
  }))
}

export function samplePostcodeMaps(): Wire<PostcodeMapping>[] {
  const rows = PLACES.flatMap((place) => place.postcodes.map((postcode) => ({ postcode, place })))
  if (isLarge) rows.push(...unusedPostcodes(LARGE_COUNT - rows.length, new Set(rows.map(({ postcode }) => postcode))))
  return rows.map(({ postcode, place }, index) => ({
    id: String(index + 1),
    postcode,
    cityCode: place.code,
    stateCode: place.stateCode,
    status: '1',
  }))
}

/** Numbers that no town has, given to all towns in turn. */
function unusedPostcodes(count: number, used: Set<string>) {
  const numbers = Array.from({ length: 100_000 }, (_, number) => String(number).padStart(5, '0'))
  return numbers
    .filter((postcode) => !used.has(postcode))
    .slice(0, count)
    .map((postcode, index) => ({ postcode, place: PLACES[index % PLACES.length] as Place }))
}

import type { CityDB } from '../db/masterData'
import { splitByComma } from '../qel/core/QELStringUtil'

/** The city with its state; "-" when it is not known. */
export function describeCity(city: CityDB | null | undefined): string {
  return (city && splitByComma([city.cityDesc, city.state])) || '-'
}

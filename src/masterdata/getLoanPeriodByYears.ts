import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'

export function getLoanPeriodByYears(): AppDropdownSelectionBean[] {
  return [1, 2, 3, 4, 5, 6, 7, 8, 9].map((years) => entry(`${years}`, years === 1 ? '1 year' : `${years} years`))
}

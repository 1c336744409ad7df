import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { entry } from '../../model/entry'

/** A pick-list for samples, of entries whose value is their text. */
export function sampleEntries(...labels: string[]): AppDropdownSelectionBean[] {
  return labels.map((label) => entry(label))
}

export const sampleCountryCodes = [
  entry('+60', '+60', { subValue: 'Malaysia' }),
  entry('+65', '+65', { subValue: 'Singapore' }),
  entry('+62', '+62', { subValue: 'Indonesia' }),
]

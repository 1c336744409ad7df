import { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'

/** A pick-list for samples, of entries whose value is their text. */
export function sampleEntries(...labels: string[]): AppDropdownSelectionBean[] {
  return labels.map((label) => new AppDropdownSelectionBean({ value: label, label }))
}

export const sampleCountryCodes = [
  new AppDropdownSelectionBean({ value: '+60', label: '+60', subValue: 'Malaysia' }),
  new AppDropdownSelectionBean({ value: '+65', label: '+65', subValue: 'Singapore' }),
  new AppDropdownSelectionBean({ value: '+62', label: '+62', subValue: 'Indonesia' }),
]

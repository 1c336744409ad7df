import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'

/** The server writes "OTHERS" in capitals where the own words may not be missing. */
export function mustSpecify(entry: AppDropdownSelectionBean | null): boolean {
  return entry?.title.includes('OTHERS') ?? false
}

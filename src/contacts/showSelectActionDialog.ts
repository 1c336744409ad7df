import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { showChoices } from '../widgets/pickers/showChoices'

/** Lets the user pick one entry of a menu, whose payload is its colour; null when it was left without one. */
export function showSelectActionDialog(
  entries: readonly AppDropdownSelectionBean<string>[],
  title = 'Select Action',
): Promise<AppDropdownSelectionBean<string> | null> {
  return showChoices<AppDropdownSelectionBean<string>>(title, (close) =>
    entries.map((entry) => ({ text: entry.title, color: entry.payload ?? undefined, onPress: () => close(entry) })),
  )
}

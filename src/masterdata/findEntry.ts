import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'
import { match } from '../qel/core/QELStringUtil'

type Stored = string | null | undefined

/** The entry that a stored text stands for. Records hold an entry's code, its title or its second value. */
export function findEntry<T>(
  entries: readonly AppDropdownSelectionBean<T>[],
  stored: Stored,
): AppDropdownSelectionBean<T> | null {
  if (!stored) return null
  return entries.find((each) => [each.value, each.title, each.subValue].some((text) => match(text, stored))) ?? null
}

/** The same for a form that keeps what was stored: a text that is not on the list becomes an entry of its own. */
export function keepEntry<T>(
  entries: readonly AppDropdownSelectionBean<T>[],
  stored: Stored,
): AppDropdownSelectionBean<T> | null {
  return findEntry(entries, stored) ?? (stored ? entry<T>(stored) : null)
}

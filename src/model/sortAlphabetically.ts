import { compareTexts } from '../qel/core/compareTexts'
import type { AppDropdownSelectionBean } from './AppDropdownSelectionBean'

/** The entries by their titles. "Others" comes last, where it is looked for. */
export function sortAlphabetically<T>(entries: readonly AppDropdownSelectionBean<T>[]): AppDropdownSelectionBean<T>[] {
  const sorted = entries
    .map((entry) => ({ entry, title: entry.title.toLowerCase() }))
    .sort((a, b) => compareTexts(a.title, b.title))
  const others = sorted.findIndex(({ title }) => title.includes('others'))
  if (others >= 0) sorted.push(...sorted.splice(others, 1))
  return sorted.map(({ entry }) => entry)
}

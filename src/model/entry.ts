import { AppDropdownSelectionBean } from './AppDropdownSelectionBean'

/** An entry by its code, which is also what it reads unless it has a label. */
export function entry<T = unknown>(
  value: string | null,
  label = value,
  more: { readonly subValue?: string | null; readonly payload?: T } = {},
): AppDropdownSelectionBean<T> {
  return new AppDropdownSelectionBean({ ...more, value, label })
}

import { AppPlainDropdown, type PlainDropdownProps } from './AppPlainDropdown'

/** A sub-filter on the filter panel. */
export function AppDropdownV2<T>(props: PlainDropdownProps<T>) {
  return <AppPlainDropdown look="filter" {...props} />
}

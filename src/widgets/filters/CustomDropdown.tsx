import { AppPlainDropdown, type PlainDropdownProps } from './AppPlainDropdown'

/** The filter in the header of a list. */
export function CustomDropdown<T>(props: PlainDropdownProps<T>) {
  return <AppPlainDropdown look="header" placeholder="Please select" {...props} />
}

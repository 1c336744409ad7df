import { AppPlainDropdown, type PlainDropdownProps } from '../filters/AppPlainDropdown'

/** A small choice among the amounts of a price form. */
export function BookingDropdown<T>(props: PlainDropdownProps<T>) {
  return <AppPlainDropdown look="price" {...props} />
}

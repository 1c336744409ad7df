import { AppPlainDropdown, type PlainDropdownProps } from './AppPlainDropdown'

/** The month whose figures the dashboard shows. */
export function AppMonthDropdown<T>(props: PlainDropdownProps<T>) {
  return <AppPlainDropdown look="card" {...props} />
}

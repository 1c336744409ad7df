import { AppPlainDropdown, type PlainDropdownProps } from './AppPlainDropdown'

/** Whether the dashboard's figures are those of electric vehicles. */
export function AppEvDropdown<T>(props: PlainDropdownProps<T>) {
  return <AppPlainDropdown look="card" {...props} />
}

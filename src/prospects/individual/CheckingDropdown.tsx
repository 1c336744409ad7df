import { type ComponentProps, useContext } from 'react'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { AppFormContext } from '../../widgets/fields/AppFormCheck'

/** A choice that also marks what the rest of the form still lacks. */
export function CheckingDropdown(props: ComponentProps<typeof AppCustomDropdown>) {
  const check = useContext(AppFormContext)
  return (
    <AppCustomDropdown
      {...props}
      onChange={(entry) => {
        check?.judge()
        props.onChange(entry)
      }}
    />
  )
}

import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { getSalutations } from '../masterdata/personLists'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { sortAlphabetically } from '../model/sortAlphabetically'
import { AppCustomDropdown } from '../widgets/fields/AppCustomDropdown'
import { AppCustomInputField } from '../widgets/fields/AppCustomInputField'
import { bind } from '../widgets/fields/bind'
import layout from '../widgets/layout.module.css'
import { atMost } from './atMost'
import { isOthers } from './others'

interface Addressed {
  salutation: AppDropdownSelectionBean | null
  /** The salutation in own words. */
  salutationOther: string | null
}

interface SalutationFieldsProps {
  readonly bean: Addressed
  readonly label?: string
  /** Whose salutation it is, as in "Purchaser ". */
  readonly of?: string
  /** Leaves out what only the other gender is called. */
  readonly gender?: () => string | null
  /** The field of the name. */
  readonly children: ReactNode
}

/** How somebody is addressed. */
export const SalutationFields = observer(function SalutationFields(props: SalutationFieldsProps) {
  const { bean, label = 'Salutation', of = '', gender, children } = props
  return (
    <>
      <div className={layout.thirds}>
        <AppCustomDropdown
          label={label}
          placeholder="Select"
          mandatory
          list={async () => sortAlphabetically(await getSalutations(gender?.()))}
          {...bind(bean, 'salutation')}
        />
        {children}
      </div>
      {isOthers(bean.salutation) && (
        <AppCustomInputField
          label={`${of}Salutation (Others)`}
          placeholder={`Enter ${of}Salutation`}
          mandatory
          {...atMost(50)}
          {...bind(bean, 'salutationOther')}
        />
      )}
    </>
  )
})

interface NameFieldsProps extends Omit<SalutationFieldsProps, 'children'> {
  readonly bean: Addressed & { firstName: string | null }
  readonly placeholder?: string
}

export function NameFields({ placeholder = 'Enter your first name', ...props }: NameFieldsProps) {
  return (
    <SalutationFields {...props}>
      <AppCustomInputField
        label="First Name"
        placeholder={placeholder}
        mandatory
        allCaps
        {...atMost(35)}
        {...bind(props.bean, 'firstName')}
      />
    </SalutationFields>
  )
}

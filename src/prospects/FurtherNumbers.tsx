import { getCountryCodes } from '../masterdata/countries'
import type { ContactNumberBean } from '../model/ContactNumberBean'
import { AppCustomMobileInputField } from '../widgets/fields/AppCustomMobileInputField'
import { FormRows } from './FormRows'
import { FURTHER_NUMBERS, newNumber } from './numbers'

/** The numbers that somebody has beside the mobile one, each type once. The list is changed in place. */
export function FurtherNumbers({ numbers }: { numbers: ContactNumberBean[] }) {
  const makeNext = () => newNumber(FURTHER_NUMBERS.find((type) => !numbers.some((each) => each.type === type)) ?? 'FAX')
  return (
    <FormRows
      noun="contact number"
      rows={numbers}
      keyOf={({ type }) => type}
      makeRow={makeNext}
      most={FURTHER_NUMBERS.length}
    >
      {(bean) => (
        <AppCustomMobileInputField
          label={bean.label ?? ''}
          placeholder={bean.placeholder ?? ''}
          mandatory
          showIcon
          bean={bean}
          countryCodes={getCountryCodes}
        />
      )}
    </FormRows>
  )
}

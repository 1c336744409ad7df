import type { ContactNumberBean } from '../model/ContactNumberBean'
import { FormRows } from './FormRows'
import { FURTHER_NUMBERS, newNumber } from './numbers'
import { PhoneField } from './PhoneField'

interface FurtherNumbersProps {
  /** The list is changed in place. */
  readonly numbers: ContactNumberBean[]
  /** Leaves the numbers as they were typed. */
  readonly isPlain?: boolean
}

/** The numbers that somebody has beside the mobile one, each type once. */
export function FurtherNumbers({ numbers, isPlain }: FurtherNumbersProps) {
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
        <PhoneField
          label={bean.label ?? ''}
          placeholder={bean.placeholder ?? ''}
          mandatory
          bean={bean}
          isPlain={isPlain}
        />
      )}
    </FormRows>
  )
}

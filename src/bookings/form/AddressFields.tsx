import type { ComponentProps } from 'react'
import { atMost } from '../../forms/atMost'
import { PostcodeFields } from '../../forms/PostcodeFields'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { bind } from '../../widgets/fields/bind'

type Place = ComponentProps<typeof PostcodeFields>['place'] & {
  address: string | null
  address2: string | null
  address3: string | null
}

interface AddressFieldsProps {
  readonly place: Place
  /** Whose address it is, as in "Company ". */
  readonly of?: string
  /** False where postcode, state and city may stay empty. */
  readonly isPlaceAsked?: boolean
}

export function AddressFields({ place, of = '', isPlaceAsked }: AddressFieldsProps) {
  return (
    <>
      <AppCustomInputField
        label={`${of}Address Line 1`}
        placeholder="Enter Address Line 1"
        mandatory
        allCaps
        {...atMost(50)}
        {...bind(place, 'address')}
      />
      <AppCustomInputField
        label={`${of}Address Line 2`}
        placeholder="Enter Address Line 2"
        allCaps
        {...atMost(40)}
        {...bind(place, 'address2')}
      />
      <AppCustomInputField
        label={`${of}Address Line 3`}
        placeholder="Enter Address Line 3"
        allCaps
        {...atMost(40)}
        {...bind(place, 'address3')}
      />
      <PostcodeFields place={place} isAsked={isPlaceAsked} />
    </>
  )
}

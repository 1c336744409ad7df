import { observer } from 'mobx-react-lite'
import { getCountries } from '../masterdata/countries'
import { getCities, getCityByPostcode, getStateByPostCode, getStates } from '../masterdata/places'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { AppCustomDropdown } from '../widgets/fields/AppCustomDropdown'
import { AppCustomInputField } from '../widgets/fields/AppCustomInputField'
import { bind } from '../widgets/fields/bind'
import layout from '../widgets/layout.module.css'

interface Place {
  postcode: string | null
  state: AppDropdownSelectionBean | null
  city: AppDropdownSelectionBean | null
  /** Asked for where the bean has it. */
  country?: AppDropdownSelectionBean | null
}

interface PostcodeFieldsProps {
  readonly place: Place
  /** False where postcode, state and city may stay empty. */
  readonly mandatory?: boolean
}

/** Where somebody lives. A whole postcode finds the rest; another state empties the city. */
export const PostcodeFields = observer(function PostcodeFields({ place, mandatory = true }: PostcodeFieldsProps) {
  const pickState = (state: AppDropdownSelectionBean) => {
    if (!state.equals(place.state)) place.city = null
    place.state = state
  }
  return (
    <>
      <AppCustomInputField
        label="Postal/Zip Code"
        placeholder="Enter Postcode"
        mandatory={mandatory}
        showIcon
        isDigit
        maxLength={POSTCODE_LENGTH}
        tooltipMessage="Postal Code must be exactly 5 digits."
        value={() => place.postcode}
        onChange={(postcode) => enterPostcode(place, postcode)}
      />
      <div className={layout.pair}>
        <AppCustomDropdown
          label="State"
          mandatory={mandatory}
          showIcon
          list={allStates}
          value={() => place.state}
          onChange={pickState}
        />
        <AppCustomDropdown
          label="City"
          mandatory={mandatory}
          showIcon
          list={() => getCities({ postCode: place.postcode, state: place.state?.title, getAllCityIfEmpty: true })}
          {...bind(place, 'city')}
        />
      </div>
      {'country' in place && (
        <AppCustomDropdown
          label="Country"
          mandatory
          showIcon
          useFirstAsInitialValue
          list={getCountries}
          value={() => place.country ?? null}
          onChange={(country) => {
            place.country = country
          }}
        />
      )}
    </>
  )
})

const POSTCODE_LENGTH = 5
const allStates = () => getStates()

/** An answer that comes once the postcode has changed again says nothing any more. */
export async function enterPostcode(place: Place, postcode: string): Promise<void> {
  place.postcode = postcode
  if (postcode.length !== POSTCODE_LENGTH) return
  const [state, city, [home]] = await Promise.all([
    getStateByPostCode(postcode),
    getCityByPostcode(postcode),
    'country' in place ? getCountries() : [],
  ])
  if (place.postcode === postcode) Object.assign(place, { state, city }, home && { country: home })
}

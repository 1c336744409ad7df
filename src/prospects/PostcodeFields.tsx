import { observer } from 'mobx-react-lite'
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
}

/** Where somebody lives. A whole postcode finds the state and the city; another state empties the city. */
export const PostcodeFields = observer(function PostcodeFields({ place }: { place: Place }) {
  const pickState = (state: AppDropdownSelectionBean) => {
    if (!state.equals(place.state)) place.city = null
    place.state = state
  }
  return (
    <>
      <AppCustomInputField
        label="Postal/Zip Code"
        placeholder="Enter Postcode"
        mandatory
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
          mandatory
          showIcon
          list={allStates}
          value={() => place.state}
          onChange={pickState}
        />
        <AppCustomDropdown
          label="City"
          mandatory
          showIcon
          list={() => getCities({ postCode: place.postcode, state: place.state?.title, getAllCityIfEmpty: true })}
          {...bind(place, 'city')}
        />
      </div>
    </>
  )
})

const POSTCODE_LENGTH = 5
const allStates = () => getStates()

/** An answer that comes once the postcode has changed again says nothing any more. */
export async function enterPostcode(place: Place, postcode: string): Promise<void> {
  place.postcode = postcode
  if (postcode.length !== POSTCODE_LENGTH) return
  const [state, city] = await Promise.all([getStateByPostCode(postcode), getCityByPostcode(postcode)])
  if (place.postcode === postcode) Object.assign(place, { state, city })
}

import { observer } from 'mobx-react-lite'
import { getCountries } from '../masterdata/countries'
import { getCities, getStates } from '../masterdata/places'
import { AppCustomDropdown } from '../widgets/fields/AppCustomDropdown'
import { AppCustomInputField } from '../widgets/fields/AppCustomInputField'
import { bind } from '../widgets/fields/bind'
import layout from '../widgets/layout.module.css'
import { atMost } from './atMost'
import {
  chooseCountry,
  chooseState,
  enterPostcode,
  isAtHome,
  isPostcodeRight,
  type Place,
  POSTCODE_LENGTH,
} from './place'

interface PostcodeFieldsProps {
  readonly place: Place
  /** False where postcode, state and city may stay empty. */
  readonly isAsked?: boolean
}

/** Where somebody lives. Abroad, nothing but the country is asked for. */
export const PostcodeFields = observer(function PostcodeFields({ place, isAsked = true }: PostcodeFieldsProps) {
  const isHome = isAtHome(place)
  const asked = { mandatory: isAsked && isHome, showIcon: isHome }
  return (
    <>
      <AppCustomInputField
        label="Postal/Zip Code"
        placeholder="Enter Postcode"
        {...asked}
        {...(isHome ? HOME_POSTCODE : atMost(10))}
        isRight={() => isPostcodeRight(place, isAsked)}
        value={() => place.postcode}
        onChange={(postcode) => enterPostcode(place, postcode)}
      />
      <div className={layout.pair}>
        <AppCustomDropdown
          label="State"
          {...asked}
          isEnabled={isHome}
          list={allStates}
          value={() => place.state}
          onChange={(state) => chooseState(place, state)}
        />
        <AppCustomDropdown
          label="City"
          {...asked}
          isEnabled={isHome}
          list={() => getCities({ postCode: place.postcode, state: place.state?.title, getAllCityIfEmpty: true })}
          {...bind(place, 'city')}
        />
      </div>
      <AppCustomDropdown
        label="Country"
        showIcon
        useFirstAsInitialValue
        list={getCountries}
        value={() => place.country}
        onChange={(country) => chooseCountry(place, country)}
      />
    </>
  )
})

const HOME_POSTCODE = {
  isDigit: true,
  maxLength: POSTCODE_LENGTH,
  tooltipMessage: 'Postal Code must be exactly 5 digits.',
}
const allStates = () => getStates()

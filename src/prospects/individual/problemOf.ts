import { isValidEmail } from '../../forms/isValidEmail'
import { isOthers } from '../../forms/others'
import { isAtHome, placeRules } from '../../forms/place'
import { isYes } from '../../forms/recordFields'
import type { ContactNumberBean } from '../../model/ContactNumberBean'
import { isMobileNumberValid } from '../../model/MobileNumberUtil'
import { isCSM } from '../../user/UserBloc'
import type { IndividualProspectBean } from './IndividualProspectBean'

const isWrongNumber = ({ code, mobileNo }: ContactNumberBean) => !isMobileNumberValid(code?.value ?? null, mobileNo)

/** In the order of the form, where the first field that is missing gets the focus. */
const PROBLEMS: [isWrong: (bean: IndividualProspectBean) => boolean, message: string | null][] = [
  [(bean) => !bean.salutation, 'Please select salutation'],
  [(bean) => isOthers(bean.salutation) && !bean.salutationOther, 'Please enter salutation (others).'],
  [(bean) => !bean.firstName, 'Please enter first name'],
  [(bean) => !bean.mobileNo.mobileNo, 'Please enter mobile no'],
  [(bean) => isWrongNumber(bean.mobileNo), 'Please enter a valid mobile no'],
  [(bean) => bean.otherContacts.some(isWrongNumber), 'Please enter a valid no.'],
  [(bean) => !bean.email, 'Please enter email'],
  [(bean) => !isValidEmail(bean.email), 'Please enter a valid email'],
  [(bean) => !bean.maritalStatus, 'Please enter marital status'],
  [(bean) => !bean.gender, 'Please enter gender'],
  [(bean) => !bean.race, 'Please enter race'],
  [(bean) => !bean.postcode && isAtHome(bean), 'Please enter postal code'],
  ...placeRules((bean: IndividualProspectBean) => bean),
  [(bean) => !bean.monthlyIncome, 'Please select monthly income'],
  [(bean) => !bean.currentlyDriving, 'Please select yes or no'],
  [
    (bean) =>
      isYes(bean.currentlyDriving) &&
      !(
        bean.currentVehicleOwnership &&
        bean.currentVehicleBrand &&
        bean.currentVehicleModel &&
        bean.currentUsagePeriod
      ),
    'Please fill in all the required details',
  ],
  [(bean) => !bean.hasPurchasedBefore, 'Please select yes or no'],
  [
    (bean) => isYes(bean.hasPurchasedBefore) && !(bean.previousBrand && bean.previousModel && bean.previousUsagePeriod),
    'Please fill in all the required details',
  ],
  [(bean) => !bean.replacePeriod, 'Please select when you intend to replace/purchase'],
  [(bean) => !bean.typeOfPurchase, 'Please select type of purchase'],
  [(bean) => !isCSM() && !bean.testDrivePref, 'Please select test drive preference'],
  [(bean) => !isCSM() && !isYes(bean.testDrivePref) && !bean.testDrivePrefReason, null],
  [(bean) => !bean.knowThrough, 'Please select know kavro through'],
]

/** Names the first thing that is missing or wrong. Where it is a field's own matter, its mark says enough: null. */
export function problemOf(bean: IndividualProspectBean): string | null {
  return PROBLEMS.find(([isWrong]) => isWrong(bean))?.[1] ?? null
}

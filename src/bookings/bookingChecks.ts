import { isValidEmail } from '../forms/isValidEmail'
import { isOtherIndustry, isOthers } from '../forms/others'
import { type Place, placeRules } from '../forms/place'
import { identityFieldOf, isNRIC } from '../model/BookingJPJOwnerCategory'
import type { ContactNumberBean } from '../model/ContactNumberBean'
import { isMobileNumberValid } from '../model/MobileNumberUtil'
import { plainNric } from '../model/plainNric'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { isEvCarSalesperson, isHQ08 } from '../user/UserBloc'
import { faultOfVehicle } from '../vehicles/fleet/faultOfVehicle'
import { mayBook, NOT_ALLOWED } from '../vehicles/price/mayBook'
import type { BookingBean } from './BookingBean'
import { isCompanyPlaceAsked } from './bookingTexts'
import { isForeigner } from './identity'

// What a step may lack, in words for the user. "Next >" asks its fields, too: they know what lists still have to bring.

type Check = (booking: BookingBean) => DataResult
type Rule = [isBroken: (booking: BookingBean) => boolean, message: string]

export const validateBookingDetail = checkBy([
  [(booking) => !booking.jpjOwnerCategory, 'Please select JPJ owner category.'],
  [(booking) => !booking.financeType, 'Please select finance type.'],
  [(booking) => !booking.registrationType, 'Please select registration type.'],
  [(booking) => !booking.jpjCityCode, 'Please select JPJ city code.'],
  // The cars of a fleet have their own.
  [(booking) => !booking.isFleet && !booking.estimatedDeliveryMonth, 'Please select estimated delivery month.'],
  [(booking) => !booking.isFleet && !booking.estimatedDeliveryDay, 'Please select estimated delivery days.'],
  [(booking) => !booking.isFleet && !booking.exciseYear, 'Please select excise year.'],
])

const validatePerson = checkBy([
  [(booking) => !booking.callingName, 'Please enter calling name.'],
  [(booking) => !booking.dateOfBirth, 'Please enter your date of birth.'],
  [(booking) => !booking.salutation, 'Please select salutation.'],
  [(booking) => isOthers(booking.salutation) && !booking.salutationOther, 'Please enter salutation (others).'],
  [(booking) => !booking.firstName, 'Please enter your first name.'],
  [(booking) => !booking.tinNo && isForeigner(booking), 'Please enter your TIN No.'],
  [(booking) => !booking.mobileContact.mobileNo, 'Please enter your mobile no.'],
  [(booking) => isWrongNumber(booking.mobileContact), 'Please enter a valid mobile no.'],
  [(booking) => booking.otherContacts.some(isWrongNumber), 'Please enter a valid mobile no.'],
  [(booking) => !booking.email, 'Please enter your email.'],
  [(booking) => !isValidEmail(booking.email), 'Please enter a valid email.'],
  [(booking) => !booking.maritalStatus, 'Please select your marital status.'],
  [(booking) => !booking.nationality, 'Please enter your nationality.'],
  [(booking) => !booking.gender, 'Please select your gender.'],
  [(booking) => !booking.race, 'Please select your race.'],
  [(booking) => !booking.address, 'Please enter your address.'],
  ...placeRules((booking: BookingBean) => booking),
  [(booking) => !booking.occupation, 'Please select your occupation.'],
  [(booking) => isOthers(booking.occupation) && !booking.occupationOther, 'Please enter occupation (others).'],
  [(booking) => !booking.monthlyIncome, 'Please select your monthly income.'],
  // Of a fleet the purchaser gives the consent.
  [(booking) => !booking.isFleet && !booking.pdpaIndicator, 'Please agree to the PDPA.'],
])

export const validateIndividualDetail: Check = (booking) => {
  const problem = problemOfIdentity(booking)
  return problem ? failed(problem) : validatePerson(booking)
}

export const validateCompanyDetail = checkBy([
  [(booking) => !booking.compName, 'Please enter company name.'],
  [(booking) => !booking.compRegNo, 'Please enter company registration no.'],
  [(booking) => !booking.compIndustry, 'Please select company industry.'],
  [
    (booking) => isOtherIndustry(booking.compIndustry) && !booking.compIndustryOther,
    'Please enter company industry (others).',
  ],
  [(booking) => !booking.compType, 'Please select company type.'],
  [(booking) => !isNumberComplete(booking.compOfficeContact), 'Please enter your office tel no.'],
  [(booking) => isWrongNumber(booking.compOfficeContact), 'Please enter a valid office tel no.'],
  [({ compFaxContact }) => compFaxContact !== null && isWrongNumber(compFaxContact), 'Please enter a valid fax no.'],
  [(booking) => !booking.compAddress, 'Please enter your address.'],
  ...placeRules(companyPlace, isCompanyPlaceAsked),
])

export const validatePurchaserDetail = checkBy([
  [(booking) => !booking.purchaserSalutation, 'Please select purchaser title.'],
  [
    (booking) => isOthers(booking.purchaserSalutation) && !booking.purchaserSalutationOther,
    'Please enter purchaser salutation (others).',
  ],
  [(booking) => !booking.purchaserName, 'Please enter purchaser name.'],
  [(booking) => !booking.purchaserDesignation, 'Please select purchaser designation.'],
  [(booking) => !isNumberComplete(booking.purchaserContact), 'Please enter your mobile no.'],
  [(booking) => isWrongNumber(booking.purchaserContact), 'Please enter a valid mobile no.'],
  [(booking) => !booking.purchaserEmail, 'Please enter your email.'],
  [(booking) => !isValidEmail(booking.purchaserEmail), 'Please enter a valid email.'],
  [(booking) => !booking.pdpaIndicator, 'Please agree to the PDPA.'],
])

export const validateSummary = checkBy([
  [(booking) => !booking.termsAccepted, 'Please make sure you have read and accepted the Terms & Conditions.'],
  [(booking) => !booking.isDigitalSign && !booking.signature, 'Please make sure you have signed.'],
])

export const validateVehicleDetail = checkBy([
  [(booking) => booking.vehicles.length === 0, 'You have not added any vehicle yet'],
  [(booking) => booking.vehicles.some(({ variant }) => !variant), 'Please select a model'],
  [(booking) => booking.vehicles.some(({ color }) => color?.isWithdrawn), 'Please select another color'],
  [(booking) => booking.vehicles.some(({ model }) => !mayBook(model, booking)), NOT_ALLOWED],
  [(booking) => lacksRefDealer(booking) && !isHQ08() && !isEvCarSalesperson(), NOT_ALLOWED],
  [lacksRefDealer, 'Please select reference dealer.'],
])

/** The cars of a fleet are complete one by one. */
export const validateFleetVehicles: Check = (booking) => {
  const result = validateVehicleDetail(booking)
  const faults = booking.fleetVehicles.map((vehicle) => faultOfVehicle(vehicle, 'BOOKING', booking))
  const fault = result.success && faults.find((each) => each !== null)
  return fault ? failed(fault) : result
}

/** A check that answers with the words of the first broken rule. */
function checkBy(rules: readonly Rule[]): Check {
  return (booking) => {
    const broken = rules.find(([isBroken]) => isBroken(booking))
    return broken ? failed(broken[1]) : succeeded(null, '')
  }
}

function lacksRefDealer({ vehicles, refDealer }: BookingBean): boolean {
  return !refDealer && vehicles.some(({ model }) => model?.evStatus)
}

function companyPlace({ compPostcode, compState, compCity, compCountry }: BookingBean): Place {
  return { postcode: compPostcode, state: compState, city: compCity, country: compCountry }
}

export function problemOfIdentity({ icNumber, jpjOwnerCategory }: BookingBean): string | null {
  const { label, minLength } = identityFieldOf(jpjOwnerCategory)
  if (!icNumber) return `Please enter ${label}`
  const isCard = isNRIC(jpjOwnerCategory)
  if (isCard && /[a-z]/i.test(icNumber)) return `${label} must be digit only.`
  const { length } = isCard ? plainNric(icNumber) : icNumber
  return length < minLength ? `Minimum number of characters for ${label} is ${minLength}.` : null
}

const isNumberComplete = (number: ContactNumberBean | null) => Boolean(number?.code && number.mobileNo)

const isWrongNumber = (number: ContactNumberBean | null) =>
  !isMobileNumberValid(number?.code?.value ?? null, number?.mobileNo ?? null)

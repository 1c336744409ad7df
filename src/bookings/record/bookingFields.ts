import type { Choices } from '../../forms/recordFields'
import { getCompanyIndustry, getCompanyType } from '../../masterdata/companyLists'
import { getCountries } from '../../masterdata/countries'
import {
  getGenders,
  getIncomeRange,
  getMaritalStatus,
  getOccupations,
  getRaces,
  getSalutations,
} from '../../masterdata/personLists'
import { getCityByCityCode } from '../../masterdata/places'
import {
  getBookingCategories,
  getFinanceType,
  getJPJOwnerCategory,
  getPriceStructure,
  getPriceType,
  getRegistrationType,
} from '../../masterdata/saleLists'
import { bookingTypeFromString } from '../../model/BookingType'
import type { BookingBean } from '../BookingBean'
import type { BookingRecord } from './bookingRecord'

// What each field of a booking is written to and read from, whatever the record: draft, booking or fleet.

/** What stands on no list is read as it is stored. */
const anything = () => []

const cityOf = (column: 'cityCode' | 'jpjCityCode' | 'compCityCode') => async (row: BookingRecord) => {
  const city = row[column] && (await getCityByCityCode(row[column]))
  return city ? [city] : []
}

export const CHOICES = {
  category: ['category', () => getBookingCategories(), 'value'],
  jpjOwnerCategory: ['jpjOwnerCategory', () => getJPJOwnerCategory(), 'value'],
  priceType: ['priceType', getPriceType, 'value'],
  priceStructure: [
    'priceStructure',
    ({ bookingType }) => getPriceStructure(bookingTypeFromString(bookingType) === 'NORMAL'),
  ],
  financeType: ['financeType', getFinanceType, 'value'],
  registrationType: ['registrationType', getRegistrationType, 'value'],
  jpjCityCode: ['jpjCityCode', cityOf('jpjCityCode'), 'value'],
  salutation: ['salutation', () => getSalutations()],
  maritalStatus: ['maritalStatus', getMaritalStatus],
  gender: ['gender', getGenders],
  race: ['race', getRaces],
  occupation: ['occupation', getOccupations],
  monthlyIncome: ['monthlyIncome', getIncomeRange],
  city: ['cityCode', cityOf('cityCode'), 'value'],
  state: ['state', anything, 'value'],
  country: ['country', getCountries, 'value'],
  compIndustry: ['compIndustry', getCompanyIndustry, 'value'],
  compType: ['compType', getCompanyType, 'value'],
  compCity: ['compCityCode', cityOf('compCityCode'), 'value'],
  compState: ['compState', anything, 'value'],
  compCountry: ['compCountry', getCountries, 'value'],
  purchaserSalutation: ['purchaserSalutation', () => getSalutations()],
  purchaserDesignation: ['purchaserDesignation', getOccupations],
} satisfies Choices<BookingRecord>

/** Of the booking itself, but of each car in a fleet. */
export const DELIVERY = {
  estimatedDeliveryMonth: ['estimatedDeliveryMonth', anything],
  estimatedDeliveryDay: ['estimatedDeliveryDay', anything],
  exciseYear: ['exciseYear', anything],
} satisfies Choices<BookingRecord>

/** Texts have the same name everywhere. */
export const TEXTS = [
  'bookingReferenceNo',
  'leadId',
  'icNumber',
  'callingName',
  'dateOfBirth',
  'age',
  'salutationOther',
  'firstName',
  'lastName',
  'tinNo',
  'email',
  'nationality',
  'raceOther',
  'address',
  'address2',
  'address3',
  'postcode',
  'occupationOther',
  'compName',
  'compRegNo',
  'compIndustryOther',
  'compAddress',
  'compAddress2',
  'compAddress3',
  'compPostcode',
  'purchaserSalutationOther',
  'purchaserName',
  'purchaserEmail',
] as const satisfies readonly (keyof BookingRecord & keyof BookingBean)[]

/** What is read and stays in a draft, but is not sent: the server knows it. */
export const KEPT = [
  'fleetId',
  'salesPersonId',
  'salesManagerId',
  'bookingNo',
  'bookingDate',
  'createdDate',
  'modifiedDate',
  'approveDate',
  'registrationDate',
  'registrationNo',
  'reason',
  'interestedModels',
  'evStatus',
  'nricFront',
  'nricBack',
  'signature',
  'signedFor',
  'knownStates',
] as const satisfies readonly (keyof BookingRecord & keyof BookingBean)[]

import { runInAction } from 'mobx'
import type { UserContactBean } from '../../contacts/UserContactBean'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { joinNames } from '../../forms/names'
import { getCountries } from '../../masterdata/countries'
import { findEntry, keepEntry } from '../../masterdata/findEntry'
import { getOccupations } from '../../masterdata/personLists'
import { getCities } from '../../masterdata/places'
import { ContactNumberBean } from '../../model/ContactNumberBean'
import { entry } from '../../model/entry'
import { checkAndAddDashToMobileNo } from '../../model/MobileNumberUtil'
import { getEditCorporateProspectBean } from '../../prospects/corporate/CorporateProspectBloc'
import { getEditIndividualProspectBean } from '../../prospects/individual/IndividualProspectBloc'
import { pick } from '../../qel/core/pick'
import { dateToString } from '../../qel/core/QELDTUtil'
import { isNullOrEmpty } from '../../qel/core/QELStringUtil'
import { BookingBean } from '../BookingBean'
import { getCalculatedAgeFromDOB } from '../identity'

type Fields = Partial<BookingBean>

/** What is known of a contact. */
interface Known {
  /** Takes the place of what the booking has. */
  readonly told: Fields
  /** Each of these counts only while its first field is empty. */
  readonly more: readonly Fields[]
}

/** Makes a contact the buyer, with all that is known of them. False when the contact is gone; the booking is as before then. */
export async function fillBookingWithClient(booking: BookingBean, contact: UserContactBean): Promise<boolean> {
  const isCompany = contact.type === 'CORPORATE'
  const [known, wasCompany, cities] = await Promise.all([
    isCompany ? readCompany(contact.id) : readPerson(contact.id),
    SyncServiceDB.getCorporateCustomerById(booking.leadId), // a draft knows the former buyer by the id alone
    getCities(),
  ])
  if (!known) return false
  runInAction(() => {
    if (booking.leadId && booking.leadId !== contact.id) {
      const isOtherCompany = isCompany || wasCompany !== null
      const wasPurchaser = booking.purchaserName === joinNames(booking)
      forget(booking, PERSONAL)
      if (isOtherCompany) forget(booking, CORPORATE)
      if (isOtherCompany || wasPurchaser) forget(booking, PURCHASER)
    }
    Object.assign(booking, known.told, { leadId: contact.id, selectedContact: contact, callingName: contact.name })
    for (const fields of known.more) {
      const [first] = Object.keys(fields) as (keyof BookingBean)[]
      if (first && isOpen(booking[first])) Object.assign(booking, fields)
    }
    if (!booking.jpjCityCode || booking.jpjCityCode.equals(booking.suggestedCityCode)) {
      booking.suggestedCityCode = findEntry(cities, booking.city?.value)
      booking.jpjCityCode = booking.suggestedCityCode
    }
  })
  return true
}

const isOpen = (value: unknown) => isNullOrEmpty(value instanceof ContactNumberBean ? value.mobileNo : value)

/** What must not pass from one buyer to the next: whose card, signature and consent these are. */
const PERSONAL = [
  'icNumber',
  'nricFront',
  'nricBack',
  'signature',
  'signedFor',
  'termsAccepted',
  'pdpaIndicator',
  'dateOfBirth',
  'age',
  'salutationOther',
  'maritalStatus',
  'nationality',
  'gender',
  'race',
  'raceOther',
  'occupation',
  'occupationOther',
  'monthlyIncome',
  'address',
  'address2',
  'address3',
  'postcode',
  'city',
  'state',
  'country',
] as const satisfies readonly (keyof BookingBean)[]

/** The same of a company. */
const CORPORATE = [
  'compName',
  'compRegNo',
  'compIndustry',
  'compIndustryOther',
  'compType',
  'compAddress',
  'compAddress2',
  'compAddress3',
  'compPostcode',
  'compCity',
  'compState',
  'compCountry',
  'compOfficeContact',
  'compFaxContact',
] as const satisfies readonly (keyof BookingBean)[]

/** Who buys for a company, which may be the buyer of a private fleet. */
const PURCHASER = [
  'purchaserSalutation',
  'purchaserSalutationOther',
  'purchaserName',
  'purchaserDesignation',
  'purchaserContact',
  'purchaserEmail',
] as const satisfies readonly (keyof BookingBean)[]

function forget(booking: BookingBean, fields: readonly (keyof BookingBean)[]): void {
  Object.assign(booking, pick(new BookingBean(), fields))
}

async function readPerson(leadId: string): Promise<Known | null> {
  const [person, row, countries, occupations] = await Promise.all([
    getEditIndividualProspectBean(leadId),
    SyncServiceDB.getLeadCustomerById(leadId),
    getCountries(),
    getOccupations(),
  ])
  if (!person || !row) return null
  const { salutation, salutationOther, firstName, lastName, tinNo, email, monthlyIncome, gender, race } = person
  const { postcode, city, state, maritalStatus } = person
  const country = keepEntry(countries, row.country || (state && 'Malaysia'))
  return {
    told: {
      ...{ salutation, salutationOther, firstName, lastName, tinNo, email, monthlyIncome, gender, race },
      mobileContact: numberOf(person.mobileNo),
      otherContacts: person.otherContacts.map(numberOf),
      ...{ postcode, city, state },
      ...(country && { country }),
    },
    more: [
      { icNumber: row.icNumber },
      {
        dateOfBirth: dateToString(row.dateOfBirth, 'yyyy-MM-dd'),
        age: row.dateOfBirth && `${getCalculatedAgeFromDOB(row.dateOfBirth)}`,
      },
      { maritalStatus },
      { nationality: row.nationality },
      { occupation: keepEntry(occupations, row.occupation) },
      { address: row.address, address2: row.address2 },
    ],
  }
}

async function readCompany(leadId: string): Promise<Known | null> {
  const company = await getEditCorporateProspectBean(leadId)
  if (!company) return null
  const { salutation, salutationOther, firstName, lastName, tinNo, address, address2 } = company
  const office = numberOf(company.officeMobileNo)
  return {
    told: {
      ...{ salutation, salutationOther, firstName, lastName, tinNo },
      mobileContact: numberOf(company.personalMobileNo),
      otherContacts: office.mobileNo ? [office] : [],
      email: company.personalEmail,
      ...{ address, address2, address3: null, postcode: null, city: null, state: null, country: null },
      compName: company.companyName,
      compRegNo: company.companyRegistrationNo,
      ...{ compAddress: address, compAddress2: address2, compState: null },
    },
    more: [
      { compIndustry: company.industry, compIndustryOther: company.specialIndustry },
      { compOfficeContact: numberOf(company.officeMobileNo) },
      { purchaserSalutation: salutation, purchaserSalutationOther: salutationOther },
      { purchaserName: joinNames(company) },
      { purchaserContact: numberOf(company.personalMobileNo) },
      { purchaserEmail: company.personalEmail || company.officeEmail },
    ],
  }
}

/** A number as the form writes it. One that begins with a zero is Malaysian, where no country is named. */
function numberOf(number: ContactNumberBean): ContactNumberBean {
  const isLocal = !number.code && number.mobileNo?.startsWith('0')
  return new ContactNumberBean({
    ...number,
    code: isLocal ? entry('+60') : number.code,
    mobileNo: checkAndAddDashToMobileNo(isLocal ? (number.mobileNo?.slice(1) ?? null) : number.mobileNo),
  })
}

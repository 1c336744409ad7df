import type { NormalBookingRequest } from '../../src/api/NormalBookingRequest'
import { type Company, makeCompanyName, makeCompanyNumber, NAMES } from './companies'
import type { Contact } from './contacts'
import { makeOfficeNumber, makePlace, makeStreet } from './people'
import type { Random } from './random'

/** Who buys, as bookings tell it. */
export type Buyer = ReturnType<typeof personBuyer>
type Person = Partial<Contact>

const WITHOUT_COMPANY: Record<CompanyField, string | null> = {
  compName: null,
  compRegNo: null,
  compAddress: null,
  compAddress2: null,
  compAddress3: null,
  compOfficeTel: null,
  compOfficeFax: null,
  compIndustry: null,
  compIndustryOther: null,
  compType: null,
  compOfficeCountryCode: null,
  compFaxCountryCode: null,
  purchaserSalutation: null,
  purchaserSalutationOther: null,
  purchaserName: null,
  purchaserContactNo: null,
  purchaserContactCountryCode: null,
  purchaserEmail: null,
  purchaserDesignation: null,
}
type CompanyField = Extract<keyof NormalBookingRequest, `${'comp' | 'purchaser'}${string}`>

/** What nothing but the dealer's own system fills in. */
const OFFICE = {
  designation: null,
  dealerTaxIndicator: null,
  taxId: null,
  taxZone: null,
  taxRegDate: null,
  receiptNo: null,
  chequeNumber: null,
  specialSalesStatus: null,
  isOfficeSale: null,
  isFromDms: '',
  isSyncedToDms: '',
}

export function personBuyer(contact: Person) {
  return {
    ...OFFICE,
    ...WITHOUT_COMPANY,
    leadId: contact.leadId ?? null,
    callingName: contact.callingName ?? null,
    firstName: contact.firstName ?? null,
    lastName: contact.lastName ?? null,
    tinNo: contact.tinNo ?? null,
    icNumber: contact.icNumber ?? null,
    dateOfBirth: contact.dateOfBirth?.slice(0, 10) ?? null,
    age: contact.age ?? '0',
    salutation: contact.salutation ?? null,
    salutationOther: contact.salutationOther ?? null,
    gender: contact.gender ?? null,
    race: contact.race ?? null,
    raceOther: null,
    nationality: contact.nationality ?? null,
    maritalStatus: contact.maritalStatus ?? null,
    occupation: contact.occupation ?? null,
    occupationOther: null,
    monthlyIncome: contact.monthlyIncome ?? null,
    email: contact.email ?? null,
    mobileTelNo: contact.mobileTelNo ?? null,
    mobileCountryCode: contact.mobileCountryCode ?? null,
    homeTelNo: contact.homeTelNo ?? null,
    homeCountryCode: contact.homeCountryCode ?? null,
    officeTelNo: contact.officeTelNo ?? null,
    officeCountryCode: contact.officeCountryCode ?? null,
    faxNo: contact.faxNo ?? null,
    faxCountryCode: contact.faxCountryCode ?? null,
    address: contact.address ?? null,
    address2: '',
    address3: '',
    postcode: contact.postcode ?? null,
    cityCode: contact.cityCode ?? null,
    jpjCityCode: contact.cityCode ?? null,
    state: contact.state ?? null,
    country: contact.country ?? null,
    ...IN_OWN_NAME,
    category: 'PRIVATE' as string | null,
    priceStructure: 'normal',
    specialSalesCat: null as string | null,
    pdpaIndicator: '1',
    status: '1',
  }
}

/** Somebody to whom the government gives a better price. */
export const specialBuyer = (contact: Contact): Buyer => ({
  ...personBuyer(contact),
  priceStructure: 'special',
  specialSalesCat: 'Pakar',
})

/** A contact who buys for a public body. */
export function officialBuyer(contact: Contact, chance: Random): Buyer {
  return {
    ...ownerBuyer(contact, chance, `LEMBAGA KEMAJUAN ${chance.pick(NAMES).toUpperCase()}`),
    tinNo: null,
    compIndustry: '12',
    compIndustryOther: 'PUBLIC ADMINISTRATION',
    compType: '6',
    category: 'GOVERNMENT',
    jpjOwnerCategory: '6',
    registrationType: '3',
    financeType: '3',
  }
}

/** A contact who buys for a company of their own. */
export function ownerBuyer(contact: Contact, chance: Random, name = makeCompanyName(chance)): Buyer {
  return {
    ...personBuyer(contact),
    ...purchaser(contact, chance),
    callingName: name,
    compName: name,
    compRegNo: makeCompanyNumber(chance),
    compAddress: makeStreet(chance).toUpperCase(),
    ...AS_COMPANY,
  }
}

/** A contact who buys several cars in their own name, and has a business beside. */
export const traderBuyer = (contact: Contact, chance: Random): Buyer => ({
  ...ownerBuyer(contact, chance),
  ...IN_OWN_NAME,
  callingName: contact.callingName,
})

/** A company among the contacts. */
export function companyBuyer(company: Company, chance: Random): Buyer {
  const place = makePlace(chance, 'HQ08')
  const person = {
    leadId: company.leadId,
    firstName: company.firstName,
    lastName: company.lastName,
    callingName: company.companyName,
    tinNo: company.tinNo,
    country: 'Malaysia',
    postcode: place.postcode,
    cityCode: place.cityCode,
    state: place.state,
  }
  return {
    ...personBuyer(person),
    ...purchaser(company, chance),
    compName: company.companyName,
    compRegNo: company.companyRegistrationNo,
    compAddress: company.address,
    ...AS_COMPANY,
  }
}

const IN_OWN_NAME = {
  category: 'PRIVATE',
  jpjOwnerCategory: '1',
  registrationType: '1',
  financeType: '2',
}

const AS_COMPANY = {
  compIndustry: '3',
  compType: '3',
  category: 'COMPANY',
  jpjOwnerCategory: '4',
  registrationType: '2',
  financeType: '4',
}

type Purchaser = Pick<Contact, 'salutation' | 'firstName' | 'lastName' | 'mobileTelNo' | 'email'>

function purchaser({ salutation, firstName, lastName, mobileTelNo, email }: Purchaser, chance: Random) {
  return {
    compOfficeTel: makeOfficeNumber(chance),
    compOfficeCountryCode: '+60',
    purchaserSalutation: salutation,
    purchaserName: `${firstName} ${lastName}`,
    purchaserContactNo: mobileTelNo,
    purchaserContactCountryCode: '+60',
    purchaserEmail: email,
    purchaserDesignation: 'Manager',
  }
}

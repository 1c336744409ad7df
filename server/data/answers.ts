import type { Company } from './companies'
import type { Contact } from './contacts'
import { makeOfficeNumber } from './people'
import { PLACES } from './places'
import { type Random, random } from './random'
import { RANGE } from './range'

// Not everybody answers everything, and some tell more than others.

export function withPersonalAnswers(contacts: Contact[]): Contact[] {
  return contacts.map((contact) => {
    const chance = random(`answers of ${contact.leadId}`)
    if (chance.chance(0.05)) return { ...bare(contact), mobileTelNo: contact.mobileTelNo }
    return {
      ...contact,
      callingName: chance.chance(0.1) ? null : contact.callingName,
      email: chance.chance(0.15) ? null : contact.email,
      ...(chance.chance(0.06) && { mobileTelNo: null }),
      ...(chance.chance(0.06) && { mobileTelNo: `8${chance.int(1_000_000, 9_999_999)}`, mobileCountryCode: '+65' }),
      ...(chance.chance(0.12) && otherNumbers(chance)),
      ...(chance.chance(0.08) && { salutation: 'Others', salutationOther: 'Tengku' }),
      ...(chance.chance(0.08) && { gender: null, race: null }),
      ...(chance.chance(0.08) && anotherTown(contact)),
      // One of them from the maker's website, one from a form.
      ...(chance.chance(0.12) &&
        !contact.evStatus && { interestedModelsM: [RANGE[1]?.id ?? '', RANGE[2]?.name ?? ''] }),
    }
  })
}

export function withCorporateAnswers(companies: Company[]): Company[] {
  return companies.map((company) => {
    const chance = random(`answers of ${company.leadId}`)
    if (chance.chance(0.15)) return { ...bare(company), companyName: company.companyName }
    return chance.chance(0.35) ? { ...company, ...inOwnWords } : company
  })
}

/** A postcode may reach into the next town. */
function anotherTown({ state, cityCode }: Contact): Partial<Contact> {
  const town = PLACES.find((place) => place.state === state && place.code !== cityCode)
  return town ? { cityCode: town.code, jpjCityCode: town.code } : {}
}

function otherNumbers(chance: Random) {
  return {
    homeTelNo: makeOfficeNumber(chance),
    homeCountryCode: '+60',
    officeTelNo: makeOfficeNumber(chance),
    officeCountryCode: '+60',
    faxNo: makeOfficeNumber(chance),
    faxCountryCode: '+60',
  }
}

/** Behind "Others" the forms ask what is meant. */
const inOwnWords: Partial<Company> = {
  industry: 'Others (Please Specify)',
  specialIndustry: 'AQUACULTURE',
  vehicleUsage: ['Delivery', 'Others'],
  otherVehicleUsage: 'Mobile clinic',
  purchaseDecision: 'Others',
  otherPurchaseDecision: 'Board of trustees',
  currentlyLeasing: 'true',
  leasingCompany: 'Others',
  otherLeasingCompany: 'Rimba Lease',
  brands: ['KAVRO', 'KAVRO', 'Nagamori', 'Hanuri', 'Borvik'],
  models: ['Damar', 'Kelana', 'Hibari', 'Tamna', 'Borvik Fjell'],
  otherBrandsModel: 'Nagamori Shizuku, two vans',
  remarks: 'Asks for a quotation by the end of the month.\nCall after lunch.',
}

/** What the server knows by itself. */
const KNOWN = new Set([
  ...['leadId', 'salesPersonId', 'createdBy', 'createdDate', 'modifiedDate', 'syncDate', 'status', 'leadStatus'],
  ...['prospectStatusValue', 'assignedDate', 'assignedBy', 'assignedByName', 'convertedDate', 'campaignId'],
  ...['firstName', 'mobileCountryCode', 'evStatus', 'testDrivePref', 'testDriveStatus'],
])

function bare<Row extends object>(row: Row): Row {
  return Object.fromEntries(Object.entries(row).map(([name, value]) => [name, KNOWN.has(name) ? value : null])) as Row
}

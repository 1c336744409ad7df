import { expect, test } from 'vitest'
import { sampleCompanies } from './companies'
import { sampleContacts } from './contacts'
import { sampleInterests } from './history'
import { PLACES } from './places'
import { sampleQuotations } from './quotations'
import { RANGE } from './range'

// Chance decides who answers what: after any change, those whom people try first must still have all kinds.

const people = sampleContacts().filter(({ salesPersonId }) => salesPersonId === '1001')
const companies = sampleCompanies().filter(({ salesPersonId }) => salesPersonId === '1004')
const withdrawn = new Set<string | null>(
  RANGE.flatMap(({ variants }) => variants.flatMap(({ code, isWithdrawn }) => (isWithdrawn ? [code] : []))),
)
const quotationsOf = (userId: string) => sampleQuotations().filter(({ salePersonId }) => salePersonId === userId)
const isOnDevice = ({ leadId }: { leadId: string | null }) =>
  [...people, ...companies].some((contact) => contact.leadId === leadId)
const cityOf = (postcode: string | null) => PLACES.find(({ postcodes }) => postcodes.includes(postcode ?? ''))?.code
const interestsOf = (id: string | null) => sampleInterests().filter(({ leadId }) => leadId === id)

test.each([
  ['without a calling name', people.filter(({ callingName, lastName }) => !callingName && lastName)],
  ['without a mobile number', people.filter(({ mobileTelNo }) => !mobileTelNo)],
  ['without an e-mail address', people.filter(({ email }) => !email)],
  ['with hardly any answers', people.filter(({ lastName }) => !lastName)],
  ['with further numbers', people.filter(({ faxNo }) => faxNo)],
  ['with a foreign number', people.filter(({ mobileCountryCode }) => mobileCountryCode === '+65')],
  ['with two models', people.filter(({ interestedModelsM }) => interestedModelsM?.length === 2)],
  ['with several cars of interest', people.filter(({ leadId }) => interestsOf(leadId).length > 1)],
  ['that are companies in their own words', companies.filter(({ otherVehicleUsage }) => otherVehicleUsage)],
  ['with a typed salutation', people.filter(({ salutationOther }) => salutationOther)],
  ['without gender and race', people.filter(({ lastName, gender, race }) => lastName && !gender && !race)],
  ['with another city than the postcode’s', people.filter(({ postcode, cityCode }) => cityOf(postcode) !== cityCode)],
  [
    'that are companies with hardly any answers, nor a vehicle',
    companies.filter(({ region, brands }) => !region && !brands),
  ],
  [
    'that are companies with five vehicles and more',
    companies.filter((c) => c.brands?.length === 5 && c.otherBrandsModel),
  ],
])('there are contacts %s', (_, contacts) => {
  expect(contacts).not.toHaveLength(0)
})

test.each([
  ['for contacts who are not on the device', quotationsOf('1001').filter((quotation) => !isOnDevice(quotation))],
  [
    'that were rejected, for a car that was withdrawn since',
    quotationsOf('1004').filter((each) => each.quotationStatus === 'REJECTED' && withdrawn.has(each.modelTypeCode)),
  ],
])('there are quotations %s', (_, quotations) => {
  expect(quotations).not.toHaveLength(0)
})

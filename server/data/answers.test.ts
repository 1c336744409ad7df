import { expect, test } from 'vitest'
import { sampleCompanies } from './companies'
import { sampleContacts } from './contacts'
import { sampleInterests } from './history'

// Chance decides who answers what: after any change, those whom people try first must still have all kinds.

const people = sampleContacts().filter(({ salesPersonId }) => salesPersonId === '1001')
const companies = sampleCompanies().filter(({ salesPersonId }) => salesPersonId === '1004')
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
  ['that are companies with hardly any answers', companies.filter(({ region }) => !region)],
])('there are contacts %s', (_, contacts) => {
  expect(contacts).not.toHaveLength(0)
})

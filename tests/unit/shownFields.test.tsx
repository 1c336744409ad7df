// @vitest-environment jsdom
import { act, cleanup, render } from '@testing-library/react'
import type { ReactNode } from 'react'
import { beforeEach, expect, test } from 'vitest'
import {
  CorporateLeadCustomerEnt,
  companyFields,
  fleetFields,
  purchaseFields,
} from '../../src/api/CorporateLeadCustomer'
import { carsAtHomeFields, type LeadCustomer, LeadCustomerEnt } from '../../src/api/LeadCustomer'
import { describeSteps } from '../../src/bookings/form/steps'
import { SummaryCards } from '../../src/bookings/summary/SummaryCards'
import { ContactInfoContent } from '../../src/contacts/detail/ContactInfoContent'
import { getLeadCustomerDetail } from '../../src/contacts/detail/getLeadCustomerDetail'
import { getEditCorporateProspectBean } from '../../src/prospects/corporate/CorporateProspectBloc'
import { CorporateProspectFields } from '../../src/prospects/corporate/CorporateProspectFields'
import { getEditIndividualProspectBean } from '../../src/prospects/individual/IndividualProspectBloc'
import { IndividualProspectFields } from '../../src/prospects/individual/IndividualProspectFields'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { AppForm } from '../../src/widgets/fields/AppForm'
import { TOP_MANAGEMENT } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'
import { makeBooking } from './makeBooking'
import { wireExample } from './wireExample'

// A new field has a place on its form and one where it is read. Those that have not, or only at times, are named here.

startAppOverServer()
beforeEach(() => openSession(TOP_MANAGEMENT))

/** What stands on it, also in its fields, in small letters. */
async function readAll(content: ReactNode): Promise<string> {
  const { container } = render(<AppForm>{content}</AppForm>)
  await act(async () => {})
  const text = textOf(container)
  cleanup()
  return text
}

function textOf(element: Element | null | undefined): string {
  const typed = [...(element?.querySelectorAll('input') ?? [])].map(({ value }) => value)
  return [element?.textContent, ...typed].join('\n').toLowerCase()
}

/** How a value shows there; of a list its first one. */
const wordOf = (value: unknown) => `${[value].flat()[0]}`.toLowerCase()

/** What is not there word for word, or not in every case; the last two are not on both. */
const OF_A_COMPANY = [
  ...['specialIndustry', 'otherVehicleUsage', 'otherPurchaseDecision', 'otherLeasingCompany'], // after "Others"
  ...['travelClaims', 'staffPurchase', 'currentlyLeasing', 'preferLeasing', 'corporateProgramAwareness'], // yes or no
  ...['manPower', 'fiscalYear', 'lastKavroPurchase'], // numbers and dates
  ...['usageDuration', 'vehicleRemarks'],
]

test('what is known of a company is on its form and on its page', async () => {
  const example = { ...wireExample(CorporateLeadCustomerEnt), leadId: 'full', status: '1', currentlyLeasing: 'true' }
  const [{ salesPersonId } = {}] = await server.data<{ salesPersonId?: string }>('companies')
  await server.setData('companies', [{ ...example, salesPersonId }])
  await SyncBloc.syncCorporateCustomers()
  const [bean, contact] = [await getEditCorporateProspectBean('full'), await getLeadCustomerDetail('full')]
  const form = await readAll(bean && <CorporateProspectFields bean={bean} />)
  const page = await readAll(contact && <ContactInfoContent contact={contact} />)

  expect(page).toContain('currently leasingyes')
  expect(page).toContain('prefer leasingno')
  const names = Object.keys({ ...companyFields, ...purchaseFields, ...fleetFields })
  const known = Object.entries(example).filter(([name]) => names.includes(name) && !OF_A_COMPANY.includes(name))
  const missingIn = (text: string) => known.flatMap(([name, value]) => (text.includes(wordOf(value)) ? [] : [name]))
  expect({ form: missingIn(form), page: missingIn(page) }).toEqual({ form: [], page: [] })
})

/** Where a person's form has what is known of them. */
const LABELS = {
  ...{ salutation: 'Salutation', firstName: 'First Name', lastName: 'Last Name', tinNo: 'TIN No.' },
  ...{ mobileCountryCode: 'Mobile No.', mobileTelNo: 'Mobile No.', homeCountryCode: 'Home No.', homeTelNo: 'Home No.' },
  ...{ officeCountryCode: 'Office No.', officeTelNo: 'Office No.', faxCountryCode: 'Fax No.', faxNo: 'Fax No.' },
  ...{ email: 'Email Address', maritalStatus: 'Marital Status', gender: 'Gender', race: 'Race' },
  ...{ postcode: 'Postal/Zip Code', state: 'State', cityCode: 'City', country: 'Country' },
  monthlyIncome: 'Monthly Income',
  ...{ answerCurrentlyVehicle: 'If yes, is this your:', currentCarBrand: 'Brand', currentCarModel: 'Model' },
  currentCarUsagePeriod: 'How long have you been driving this vehicle?',
  ...{ purchaseBrand: 'Brand', purchaseModel: 'Model', purchaseModelPeriod: 'How long did you own this car?' },
  ...{ prospectStatusValue: 'Intend to Replace/Purchase Within', purchaseType: 'Type of Next Purchase' },
  ...{ interestedModelsM: 'Interested Models', testDrivePrefReason: 'Reason for not proceeding with test drive' },
  ...{ purchaseIntention: 'Intentions of Purchase', factorsPurchaseCar: 'Factors of Purchase' },
  knowKavroThrough: 'Knowing Kavro through',
} satisfies Partial<Record<keyof LeadCustomer, string>>

/** What no form asks a person for, or not as a text. */
const OF_A_PERSON = [
  ...['leadId', 'salesPersonId', 'callingName', 'icNumber', 'leadStatus', 'notInterestedReason', 'status'],
  ...['createdDate', 'createdBy', 'modifiedDate', 'modifiedBy', 'syncDate', 'convertedDate', 'campaignId'],
  ...['assignedDate', 'assignedBy', 'assignedByName', 'pdpaIndicator', 'category', 'jpjOwnerCategory', 'jpjCityCode'],
  ...['address', 'address2', 'dateOfBirth', 'age', 'ageGroup', 'occupation', 'nationality', 'livingWith', 'remarks'],
  ...['salutationOther', 'currentlyVehicle', 'anotherVehicleBefore', 'testDrivePref', 'testDriveStatus', 'evStatus'],
  ...Object.keys(carsAtHomeFields),
]
/** What the page of a person leaves out, or does not show word for word. */
const ONLY_ON_THE_FORM = [
  ...['salutation', 'firstName', 'lastName', 'tinNo', 'postcode', 'state', 'cityCode', 'country'],
  ...['purchaseBrand', 'purchaseModel', 'purchaseModelPeriod', 'purchaseIntention', 'factorsPurchaseCar'],
  ...['prospectStatusValue', 'testDrivePrefReason'],
]

test('each field of a person’s form shows what belongs to it, and the page what it has of that', async () => {
  const example: Record<string, unknown> = { ...wireExample(LeadCustomerEnt), leadId: 'full', status: '1' }
  const [{ salesPersonId } = {}] = await server.data<{ salesPersonId?: string }>('contacts')
  await server.setData('contacts', [{ ...example, testDrivePref: false, salesPersonId }])
  await SyncBloc.syncLeadCustomers()
  const bean = await getEditIndividualProspectBean('full')
  const { container } = render(<AppForm>{bean && <IndividualProspectFields bean={bean} />}</AppForm>)
  await act(async () => {})
  const fields = [...container.querySelectorAll('label[for]')].map((label) => ({
    label: label.textContent,
    text: textOf(label.parentElement?.parentElement),
  }))
  cleanup()
  const asked = Object.keys(example).filter((name) => !OF_A_PERSON.includes(name))
  const labelOf = (name: string) => fields.find(({ text }) => text.includes(wordOf(example[name])))?.label ?? null
  expect(Object.fromEntries(asked.map((name) => [name, labelOf(name)]))).toEqual(LABELS)

  const contact = await getLeadCustomerDetail('full')
  const page = await readAll(contact && <ContactInfoContent contact={contact} />)
  const missing = asked.filter((name) => !page.includes(wordOf(example[name])))
  expect(missing.sort()).toEqual(ONLY_ON_THE_FORM.sort())
})

const OF_A_BOOKING = [
  ...['salutationOther', 'raceOther', 'occupationOther', 'compIndustryOther', 'purchaserSalutationOther'], // after "Others"
  ...['leadId', 'callingName', 'bookingNo', 'bookingReferenceNo', 'reason', 'registrationNo', 'interestedModels'],
]

test('what was entered in a booking is on its step and on the summary', async () => {
  const [entered, onSteps, onCards] = [new Set<string>(), new Set<string>(), new Set<string>()]
  for (let turn = 0; turn < 12; turn++) {
    const booking = Object.assign(await makeBooking(turn), { nricFront: null, nricBack: null, signature: null })
    const steps = describeSteps(booking).filter(({ Card }) => Card)
    const form = await readAll(
      steps.map(({ step, Content }) => <Content key={step.value} {...{ booking, steps }} onEdit={() => {}} />),
    )
    const cards = await readAll(<SummaryCards booking={booking} steps={steps} />)
    for (const [name, value] of Object.entries(booking)) {
      const text = `${name} ${turn} `.toLowerCase()
      if (OF_A_BOOKING.includes(name) || !`${value}`.toLowerCase().startsWith(text)) continue
      entered.add(name)
      if (form.includes(text)) onSteps.add(name)
      if (cards.includes(text)) onCards.add(name)
    }
  }
  const missingIn = (shown: Set<string>) => [...entered].filter((name) => !shown.has(name))
  expect({ steps: missingIn(onSteps), summary: missingIn(onCards) }).toEqual({ steps: [], summary: [] })
})

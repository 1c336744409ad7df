// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import type { ComponentType } from 'react'
import { afterEach, beforeAll, expect, test } from 'vitest'
import { categoryFromString } from '../../model/BookingCategory'
import { BookingStatus } from '../../model/BookingStatus'
import { ContactNumberBean } from '../../model/ContactNumberBean'
import { entry } from '../../model/entry'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { AppForm } from '../../widgets/fields/AppForm'
import { AppFormCheck } from '../../widgets/fields/AppFormCheck'
import { BookingBean } from '../BookingBean'
import { validateCompanyDetail, validateIndividualDetail, validatePurchaserDetail } from '../bookingChecks'
import { CompanyDetailsStep } from './CompanyDetailsStep'
import { followSale } from './changeSale'
import { IndividualDetailsStep } from './IndividualDetailsStep'
import { PurchaserDetailsStep } from './PurchaserDetailsStep'

beforeAll(() => {
  QELBusEvent.build()
})

let stopFollowing = () => {}
afterEach(() => {
  stopFollowing()
  cleanup()
})

function open(Step: ComponentType<{ booking: BookingBean }>, fields: Partial<BookingBean> = {}) {
  const booking = new BookingBean(fields)
  stopFollowing = followSale(booking)
  const check = new AppFormCheck()
  render(
    <AppForm check={check}>
      <Step booking={booking} />
    </AppForm>,
  )
  return { booking, check }
}
const type = (label: string, value: string) => {
  const input = screen.getByLabelText<HTMLInputElement>(label)
  fireEvent.change(input, { target: { value } })
  fireEvent.blur(input)
  return input.value
}
const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })))

test('a typed identity number tells salutation, gender, birth date and age', () => {
  const { booking } = open(IndividualDetailsStep)
  expect(type('NRIC No.', '900101145677')).toBe('900101-14-5677')
  expect(booking).toMatchObject({ dateOfBirth: '1990-01-01', salutation: { title: 'Mr' }, gender: { title: 'Male' } })
  expect(screen.getByText(`${booking.age} years old`)).toBeDefined()
  type('NRIC No.', '901301145678')
  expect(booking).toMatchObject({ icNumber: '901301-14-5678', dateOfBirth: '1990-01-01', salutation: { title: 'Ms' } })
})

test.each([
  ['', 'This field is required.'],
  ['9001', 'Minimum number of characters for NRIC No. is 12.'],
  ['900101145677', 'Maximum number of characters is 12.'],
])('an identity number of "%s" is told: %s', (number, description) => {
  open(IndividualDetailsStep)
  type('NRIC No.', number)
  expect(screen.getByRole('textbox', { name: 'NRIC No.', description })).toBeDefined()
})

test('who comes back to the step finds the salutation as it was chosen', () => {
  const chosen = { icNumber: '900101-14-5677', salutation: entry('2', 'Dato'), gender: null, dateOfBirth: '1990-02-02' }
  const { booking } = open(IndividualDetailsStep, chosen)
  expect(booking).toMatchObject(chosen)
})

test('a passport tells nothing, and its owner must have a tax number', () => {
  const { booking, check } = open(IndividualDetailsStep, { jpjOwnerCategory: entry('9') })
  expect(type('Passport No.', 'A90010114567')).toBe('A90010114567')
  expect(booking).toMatchObject({ dateOfBirth: null, salutation: null, nationality: 'Non-Malaysian' })
  act(() => void check.judge())
  expect(screen.getByLabelText('TIN No.').getAttribute('aria-invalid')).toBe('true')
})

test('a digit of a policeman’s number can be typed anew among the dashes', () => {
  open(IndividualDetailsStep, { jpjOwnerCategory: entry('2'), icNumber: '900101-14-567' })
  expect(screen.getByLabelText<HTMLInputElement>('NRIC/ID No.').maxLength).toBe(14)
})

test.each([
  ['1', null, 'Malaysian'],
  ['1', 'Non-Malaysian', 'Malaysian'],
  ['9', 'Malaysian', 'Non-Malaysian'],
  ['9', 'Singaporean', 'Singaporean'],
])('an owner of category %s who was "%s" is %s, also after another contact was picked', (category, before, after) => {
  const { booking } = open(IndividualDetailsStep, { jpjOwnerCategory: entry(category), nationality: before })
  expect(booking.nationality).toBe(after)
  act(() => {
    booking.nationality = null
  })
  expect(booking.nationality).toBe(category === '9' ? 'Non-Malaysian' : 'Malaysian')
})

test.each([
  [IndividualDetailsStep, 'NORMAL', true],
  [IndividualDetailsStep, 'FLEET', false],
  [PurchaserDetailsStep, 'FLEET', true],
] as const)('%o of a %s booking asks for the consent: %s', (Step, bookingType, isAsked) => {
  const { booking, check } = open(Step, { bookingType })
  const consent = () => screen.queryByRole('checkbox')
  const isWrong = () => {
    act(() => void check.judge())
    return consent()?.hasAttribute('aria-invalid') ?? false
  }
  expect([consent() !== null, isWrong()]).toEqual([isAsked, isAsked])
  act(() => {
    booking.pdpaIndicator = true
  })
  expect(isWrong()).toBe(false)
})

test('a company keeps its address apart from the buyer’s, and one fax', async () => {
  const { booking } = open(CompanyDetailsStep, { address: 'HOME', postcode: '50000' })
  type('Company Address Line 1', 'OFFICE')
  type('Postal/Zip Code', '8000')
  expect(type('Office Telephone No.', '312345678')).toBe('3-12345678')
  expect(booking).toMatchObject({ address: 'HOME', postcode: '50000', compAddress: 'OFFICE', compPostcode: '8000' })
  await press('Add another contact number')
  expect(type('Fax No.', '312345679')).toBe('3-12345679')
  expect(screen.getByText('Add another contact number').closest('[inert]')).not.toBeNull()
  await press('Remove contact number')
  expect([booking.compFaxContact, booking.compOfficeContact?.mobileNo]).toEqual([null, '3-12345678'])
})

test.each([
  ['FLEET', 'PRIVATE', 'TULM_SM_REJECTED', false],
  ['FLEET', 'PRIVATE', 'DRAFT', true],
  ['FLEET', 'COMPANY', 'TULM_SM_REJECTED', true],
  ['NORMAL', 'COMPANY', 'TULM_SM_REJECTED', true],
] as const)(
  'a %s booking for %s that is %s must say where the company is: %s',
  (bookingType, category, status, isAsked) => {
    const any = entry('any')
    const { booking } = open(CompanyDetailsStep, {
      ...{ bookingType, category: categoryFromString(category), bookingStatus: BookingStatus[status] },
      ...{ compName: 'A', compRegNo: '1', compIndustry: any, compType: any, compAddress: '1 JALAN' },
      compOfficeContact: new ContactNumberBean({ code: entry('+60'), mobileNo: '3-12345678' }),
    })
    const fields = ['Postal/Zip Code', 'State', 'City'].map((label) => screen.getByLabelText(label))
    const isRequired = fields.map((field) => field.matches('[aria-required=true]'))
    expect([!validateCompanyDetail(booking).success, ...isRequired]).toEqual(Array(4).fill(isAsked))
    type('Postal/Zip Code', '500')
    expect(validateCompanyDetail(booking).message).toBe('Postal Code must be exactly 5 digits.')
  },
)

test.each([
  ['NORMAL', 'COMPANY', true],
  ['NORMAL', 'GOVERNMENT', false],
  ['FLEET', 'COMPANY', true],
  ['FLEET', 'PRIVATE', false],
] as const)('the purchaser of a %s booking for %s has a tax number: %s', (bookingType, category, isAsked) => {
  open(PurchaserDetailsStep, { bookingType, category: categoryFromString(category) })
  expect(screen.queryByLabelText('TIN No.') !== null).toBe(isAsked)
})

test('the contact is taken for the purchaser, unless another one was begun', () => {
  const contact = { firstName: 'SITI', lastName: 'BINTI ALI', email: 'siti@mail.example' }
  const { booking } = open(PurchaserDetailsStep, contact)
  expect(booking).toMatchObject({ purchaserName: 'SITI BINTI ALI', purchaserEmail: 'siti@mail.example' })
  cleanup()
  const { booking: other } = open(PurchaserDetailsStep, { ...contact, purchaserEmail: 'lim@acme.example' })
  expect(other.purchaserName).toBeNull()
})

const any = entry('any')
const others = entry('13', 'Others')
const number = (mobileNo: string) => new ContactNumberBean({ mobileNo })
const abroad = { postcode: '10400', state: null, city: null, country: entry('Thailand') }

const PERSON: Partial<BookingBean> = {
  ...{ icNumber: '900101-14-5678', callingName: 'AMINAH', dateOfBirth: '1990-01-01', salutation: any },
  ...{ firstName: 'AMINAH', lastName: 'BINTI ALI', tinNo: 'IG1', mobileContact: number('12-3456789') },
  ...{
    email: 'aminah@example.com',
    maritalStatus: any,
    gender: any,
    race: any,
    address: '1 JALAN',
    address2: 'AMPANG',
  },
  ...{ postcode: '50000', state: any, city: any, occupation: any, monthlyIncome: any, pdpaIndicator: true },
}
const COMPANY: Partial<BookingBean> = {
  ...{ compName: 'ACME', compRegNo: '1', compIndustry: any, compType: any, compOfficeContact: number('3-12345678') },
  ...{ compAddress: '1 JALAN', compPostcode: '50000', compState: any, compCity: any, compCountry: entry('Malaysia') },
}
const PURCHASER: Partial<BookingBean> = {
  ...{ purchaserSalutation: any, purchaserName: 'LIM', purchaserDesignation: any, purchaserEmail: 'lim@example.com' },
  ...{ purchaserContact: number('12-3456789'), pdpaIndicator: true },
}

test('what the purchaser has from the customer follows a correction, what was typed differently stays', () => {
  const customer = { firstName: 'SITI', lastName: 'ALI', salutation: any, email: 's@mail.example', city: entry('1') }
  const { booking } = open(IndividualDetailsStep, {
    ...customer,
    ...{ mobileContact: number('12-3456789'), jpjCityCode: entry('1', '1 - Muar'), suggestedCityCode: entry('1') },
    ...{ purchaserSalutation: any, purchaserName: 'SITI ALI', purchaserEmail: 's@acme.example' },
    purchaserContact: number('123456789'),
  })
  type('First Name', '')
  type('First Name', 'AMINAH')
  type('Mobile No.', '129876543')
  type('Email Address', 's@acme.example') // on the way to another one
  type('Email Address', 's@acme.example.my')
  act(() => void Object.assign(booking, { salutation: others, salutationOther: 'DATIN', city: entry('2') }))
  expect(booking).toMatchObject({
    ...{ purchaserName: 'AMINAH ALI', purchaserSalutation: others, purchaserSalutationOther: 'DATIN' },
    ...{ purchaserContact: { mobileNo: '12-9876543' }, purchaserEmail: 's@acme.example', jpjCityCode: { value: '2' } },
  })
})

test('who buys for somebody else is addressed as before, also where both were addressed alike', () => {
  const { booking } = open(IndividualDetailsStep, { ...PERSON, ...PURCHASER, jpjCityCode: entry('2') })
  act(() => void Object.assign(booking, { salutation: others, city: entry('1') }))
  type('First Name', 'LIM')
  expect(booking).toMatchObject({ purchaserSalutation: any, purchaserName: 'LIM', jpjCityCode: { value: '2' } })
})

/** A telephone number is always there, if only to be filled in. */
const emptied = (name: string) => ({ [name]: name.endsWith('Contact') ? number('') : null })

test.each<[string, typeof PurchaserDetailsStep, typeof validateCompanyDetail, Partial<BookingBean>, object[]]>([
  [
    'buyer',
    IndividualDetailsStep,
    validateIndividualDetail,
    PERSON,
    [
      ...[{ icNumber: '900101' }, { salutation: others }, { occupation: others }, { otherContacts: [number('3')] }],
      ...[{ email: 'aminah@example.c' }, { email: 'aminah@mail.x.my' }, { postcode: '5000' }, abroad],
      ...[{ jpjOwnerCategory: entry('9') }, { jpjOwnerCategory: entry('9'), tinNo: null }],
    ],
  ],
  [
    'company',
    CompanyDetailsStep,
    validateCompanyDetail,
    COMPANY,
    [
      ...[{ compFaxContact: number('') }, { compFaxContact: number('3-12345678') }, { compPostcode: '5000' }],
      ...[{ compIndustry: entry('9', 'OTHERS (Please Specify)') }, { compCountry: entry('Thailand'), compState: null }],
    ],
  ],
  [
    'purchaser',
    PurchaserDetailsStep,
    validatePurchaserDetail,
    PURCHASER,
    [{ purchaserSalutation: others }, { purchaserContact: number('1') }, { purchaserEmail: 'lim' }],
  ],
])(
  'the fields of the %s are marked when the step is not complete, and only then',
  (_, Step, validate, complete, more) => {
    for (const change of [{}, ...Object.keys(complete).map(emptied), ...more]) {
      const { booking, check } = open(Step, { ...complete, ...change })
      let marked = 0
      act(() => {
        marked = check.judge().length
      })
      expect({ change, isMarked: marked > 0 }).toEqual({ change, isMarked: !validate(booking).success })
      cleanup()
    }
  },
)

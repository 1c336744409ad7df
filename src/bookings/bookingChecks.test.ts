import { expect, test } from 'vitest'
import { ContactNumberBean } from '../model/ContactNumberBean'
import { entry } from '../model/entry'
import type { DataResult } from '../qel/core/DataResult'
import { carModel } from '../vehicles/models/CarModelBean'
import { VehicleBean } from '../vehicles/price/VehicleBean'
import { BookingBean } from './BookingBean'
import {
  validateBookingDetail,
  validateCompanyDetail,
  validateFleetVehicles,
  validateIndividualDetail,
  validatePurchaserDetail,
} from './bookingChecks'

const any = entry('any')
const number = (mobileNo: string, code: string | null = '+60') =>
  new ContactNumberBean({ mobileNo, code: code ? entry(code) : null })

type Steps = [message: string, answers: Partial<BookingBean>][]

const SALE: Steps = [
  ['Please select JPJ owner category.', { jpjOwnerCategory: any }],
  ['Please select finance type.', { financeType: any }],
  ['Please select registration type.', { registrationType: any }],
  ['Please select JPJ city code.', { jpjCityCode: any }],
]
const DELIVERY: Steps = [
  ['Please select estimated delivery month.', { estimatedDeliveryMonth: any }],
  ['Please select estimated delivery days.', { estimatedDeliveryDay: any }],
  ['Please select excise year.', { exciseYear: any }],
]
const PERSON: Steps = [
  ['Please enter NRIC No.', { icNumber: '9OO101-14-5678' }],
  ['NRIC No. must be digit only.', { icNumber: '900101-14-56' }],
  ['Minimum number of characters for NRIC No. is 12.', { icNumber: '900101-14-5678' }],
  ['Please enter calling name.', { callingName: 'Aminah' }],
  ['Please enter your date of birth.', { dateOfBirth: '1990-01-01' }],
  ['Please select salutation.', { salutation: entry('13', 'OTHERS') }],
  ['Please enter salutation (others).', { salutationOther: 'Toh Puan' }],
  ['Please enter your first name.', { firstName: 'Aminah' }],
  ['Please enter your mobile no.', { mobileContact: number('1') }],
  ['Please enter a valid mobile no.', { mobileContact: number('12-34567') }],
  ['Please enter a valid mobile no.', { mobileContact: number('12-3456789'), otherContacts: [number('3')] }],
  ['Please enter a valid mobile no.', { otherContacts: [number('3-12345678')] }],
  ['Please enter your email.', { email: 'aminah@example' }],
  ['Please enter a valid email.', { email: 'aminah@example.com' }],
  ['Please select your marital status.', { maritalStatus: any }],
  ['Please enter your nationality.', { nationality: 'Malaysian' }],
  ['Please select your gender.', { gender: any }],
  ['Please select your race.', { race: any }],
  ['Please enter your address.', { address: '1 Jalan Ampang', postcode: '5000' }],
  ['Postal Code must be exactly 5 digits.', { postcode: '500000' }],
  ['Postal Code must be exactly 5 digits.', { postcode: '50000' }],
  ['Please select state.', { state: any }],
  ['Please select city.', { city: any }],
  ['Please select your occupation.', { occupation: entry('9', 'Others') }],
  ['Please enter occupation (others).', { occupationOther: 'Diver' }],
  ['Please select your monthly income.', { monthlyIncome: any }],
]
const COMPANY: Steps = [
  ['Please enter company name.', { compName: 'Ampang Motors' }],
  ['Please enter company registration no.', { compRegNo: '1' }],
  ['Please select company industry.', { compIndustry: entry('9', 'OTHERS (Please Specify)') }],
  ['Please enter company industry (others).', { compIndustryOther: 'Diving' }],
  ['Please select company type.', { compType: any }],
  ['Please enter your office tel no.', { compOfficeContact: number('3-12345678', null) }],
  ['Please enter your office tel no.', { compOfficeContact: number('3-1') }],
  ['Please enter a valid office tel no.', { compOfficeContact: number('3-12345678'), compFaxContact: number('') }],
  ['Please enter a valid fax no.', { compFaxContact: number('3-12345679') }],
  ['Please enter your address.', { compAddress: '1 Jalan Ampang', compPostcode: '5000' }],
  ['Postal Code must be exactly 5 digits.', { compPostcode: '50000' }],
  ['Please select state.', { compState: any }],
  ['Please select city.', { compCity: any }],
]
const PURCHASER: Steps = [
  ['Please select purchaser title.', { purchaserSalutation: entry('13', 'Others') }],
  ['Please enter purchaser salutation (others).', { purchaserSalutationOther: 'Toh Puan' }],
  ['Please enter purchaser name.', { purchaserName: 'Lim' }],
  ['Please select purchaser designation.', { purchaserDesignation: any }],
  ['Please enter your mobile no.', { purchaserContact: number('12-1') }],
  ['Please enter a valid mobile no.', { purchaserContact: number('12-3456789') }],
  ['Please enter your email.', { purchaserEmail: 'lim' }],
  ['Please enter a valid email.', { purchaserEmail: 'lim@example.com' }],
]
const model = carModel({ modelGroupId: 'M' })
const car = (fields: Partial<VehicleBean> = {}) =>
  Object.assign(new VehicleBean(), { model, variant: model, ...fields })
const withdrawn = { id: null, colorCode: 'R', colorDesc: 'Red', isWithdrawn: true }
const complete = { estimatedDeliveryMonth: any, estimatedDeliveryDay: any, exciseYear: any }
const CARS: Steps = [
  ['You have not added any vehicle yet', { fleetVehicles: [car(complete), car({ variant: null })] }],
  ['Please select a model', { fleetVehicles: [car(complete), car({ color: withdrawn })] }],
  ['Please select another color', { fleetVehicles: [car(complete), car()] }],
  ['Please select estimated delivery month', { fleetVehicles: [car(complete), car(complete)] }],
]
const CONSENT: Steps = [['Please agree to the PDPA.', { pdpaIndicator: true }]]

test.each<[string, (booking: BookingBean) => DataResult, Partial<BookingBean>, Steps]>([
  ['the sale', validateBookingDetail, {}, [...SALE, ...DELIVERY]],
  ['the sale of a fleet', validateBookingDetail, { bookingType: 'FLEET' }, SALE],
  ['a buyer', validateIndividualDetail, {}, [...PERSON, ...CONSENT]],
  ['the buyer of a fleet', validateIndividualDetail, { bookingType: 'FLEET' }, PERSON],
  ['a company', validateCompanyDetail, {}, COMPANY],
  ['who buys for a company', validatePurchaserDetail, {}, [...PURCHASER, ...CONSENT]],
  ['the cars of a fleet', validateFleetVehicles, { bookingType: 'FLEET' }, CARS],
  ['who buys a fleet', validatePurchaserDetail, { bookingType: 'FLEET' }, [...PURCHASER, ...CONSENT]],
])('%s is asked for one thing after the other', (_, validate, start, steps) => {
  const booking = new BookingBean(start)
  for (const [message, answers] of steps) {
    expect(validate(booking)).toMatchObject({ success: false, message })
    Object.assign(booking, answers)
  }
  expect(validate(booking)).toMatchObject({ success: true, message: '' })
})

test('a foreigner is asked for a passport and a tax number', () => {
  const booking = new BookingBean({ jpjOwnerCategory: entry('9') })
  expect(validateIndividualDetail(booking).message).toBe('Please enter Passport No.')
  Object.assign(booking, { icNumber: 'A1', callingName: 'Jo', dateOfBirth: '1990-01-01', salutation: any })
  Object.assign(booking, { firstName: 'Jo' })
  expect(validateIndividualDetail(booking).message).toBe('Please enter your TIN No.')
})

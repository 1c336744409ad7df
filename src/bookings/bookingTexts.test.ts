import { expect, test } from 'vitest'
import { categoryFromString } from '../model/BookingCategory'
import { ContactNumberBean } from '../model/ContactNumberBean'
import { entry } from '../model/entry'
import { carModel } from '../vehicles/models/CarModelBean'
import { VehicleBean } from '../vehicles/price/VehicleBean'
import { BookingBean } from './BookingBean'
import {
  addressInfo,
  getBookingDisplayName,
  individualContactInfo,
  purchaserContactInfo,
  refDealerInfo,
} from './bookingTexts'

test('contact lines leave out what is missing', () => {
  const booking = new BookingBean({
    mobileContact: new ContactNumberBean({ mobileNo: '12-3456789' }),
    otherContacts: [
      new ContactNumberBean({ type: 'FAX', mobileNo: '3-12345678', code: null }),
      new ContactNumberBean({ type: 'HOME' }),
    ],
    email: 'aminah@example.com',
    purchaserContact: new ContactNumberBean({ mobileNo: '12-3456789' }),
  })
  expect(individualContactInfo(booking)).toBe('(mobile) (+60) 12-3456789\n(fax) 3-12345678\n(email) aminah@example.com')
  expect(purchaserContactInfo(booking)).toBe('(mobile) (+60 ) 12-3456789')
  expect(purchaserContactInfo(new BookingBean())).toBe('')
})

test.each<[Partial<BookingBean>, string]>([
  [{ city: entry('KL'), country: null }, '1 Jalan Ampang'],
  [{ postcode: '50000', city: entry('KL') }, '1 Jalan Ampang,\n50000, \nKL'],
  [{ address3: 'Ampang', postcode: '50000', country: entry('MY') }, '1 Jalan Ampang,\nAmpang,\n50000,\nMY'],
])('an address with %j', (fields, text) => {
  expect(addressInfo(new BookingBean({ address: '1 Jalan Ampang', ...fields }))).toBe(text)
})

test.each<[string | null, Partial<BookingBean>, string]>([
  [null, { firstName: 'Aminah', lastName: 'Ali' }, 'AMINAH ALI'],
  ['PRIVATE', { firstName: 'Aminah', compName: 'Ampang Motors' }, 'AMINAH'],
  ['PRIVATE', {}, '-'],
  ['COMPANY', { firstName: 'Aminah', compName: 'Ampang Motors' }, 'AMPANG MOTORS'],
  ['GOVERNMENT', { firstName: 'Aminah' }, '-'],
])('a buyer of category %s with %j is called %s', (category, fields, name) => {
  expect(
    getBookingDisplayName(new BookingBean({ category: category ? categoryFromString(category) : null, ...fields })),
  ).toBe(name)
})

test('the reference dealer is named as long as one of the cars is electric', () => {
  const car = (evStatus: boolean) => Object.assign(new VehicleBean(), { model: carModel({ evStatus }) })
  const booking = new BookingBean({ bookingType: 'FLEET', refDealer: { label: 'Bayu Auto', value: 'D1' } })
  const infoWith = (...fleetVehicles: VehicleBean[]) => refDealerInfo(Object.assign(booking, { fleetVehicles }))
  expect(infoWith(car(false), car(true))).toBe('Bayu Auto')
  expect(infoWith(car(false))).toBeNull()
  // No longer in the catalogue: it is what the server says.
  booking.evStatus = true
  expect(infoWith(new VehicleBean())).toBe('Bayu Auto')
})

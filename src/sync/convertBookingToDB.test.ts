import { expect, test } from 'vitest'
import { NormalBookingRequestEnt } from '../api/NormalBookingRequest'
import { convertBookingToDB } from './convertBookingToDB'

test.each([
  ['CASH', '500', '100', '500', ''],
  ['normal', '500', '100', '500', ''],
  ['E-payment', '500', '100', '', '100'],
  ['Both', '500', '350', '150.00', '350'],
  ['both', '350', '500.50', '-150.50', '500.50'],
  ['both', '1,000', '', '1000.00', ''],
  ['both', null, null, '0.00', null],
  ['cheque', '500', '100', '500', '100'],
  [null, '500', '100', '500', '100'],
])('paid by %s, %s in all with %s online: %s and %s', (paymentMode, bookingFee, ePaymentAmount, cash, online) => {
  const booking = NormalBookingRequestEnt.newInstance({ paymentMode, bookingFee, ePaymentAmount })
  expect(convertBookingToDB(booking)).toMatchObject({ bookingFee: cash, ePaymentAmount: online })
})

test('the kind of sale moves one column on', () => {
  const booking = NormalBookingRequestEnt.newInstance({
    priceStructure: 'structure',
    specialSalesCat: 'category',
    dealerTaxIndicator: '1',
  })
  expect(convertBookingToDB(booking)).toMatchObject({
    priceType: 'structure',
    priceStructure: 'category',
    specialSalesCat: null,
    dealerTaxIndicator: '',
  })
})

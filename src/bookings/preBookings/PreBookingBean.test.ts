import { beforeEach, expect, test, vi } from 'vitest'
import { type BookingDB, BookingDBEnt } from '../../db/bookings'
import * as UserBloc from '../../user/UserBloc'
import { toPreBookingBean, toPreBookingCustomerBean } from './PreBookingBean'

beforeEach(() => {
  vi.spyOn(UserBloc, 'isSM').mockReturnValue(false)
})

const show = (row: Partial<BookingDB>) =>
  toPreBookingBean(BookingDBEnt.newInstance(row), new Map([['IC1', 'Nurul Aina']]))

test.each<[Partial<BookingDB>, Partial<ReturnType<typeof show>>]>([
  [
    { preBookFee: '2500.5', paidDate: '2024-03-05 14:30:00' },
    { preBookingFee: '2,500.50', paidOn: '05 Mar 2024' },
  ],
  [
    { preBookFee: '1,000', paidDate: '2024-03-05T14:30:00' },
    { preBookingFee: '1,000.00', paidOn: '05 Mar 2024' },
  ],
  [{ preBookFee: '0' }, { preBookingFee: '0.00' }],
  [
    { preBookFee: '', paidDate: '' },
    { preBookingFee: null, paidOn: null },
  ],
  [
    { preBookFee: 'free', paidDate: 'yesterday' },
    { preBookingFee: null, paidOn: null },
  ],
  [{ mobileTelNo: '12-3456789' }, { customerMobile: '(+60)12-3456789' }],
  [{ mobileTelNo: '81234567', mobileCountryCode: '+65' }, { customerMobile: '(+65)81234567' }],
  [{ mobileCountryCode: '+60' }, { customerMobile: null, customerName: '-' }],
  [{ testDrive: 'TRUE' }, { isTestDrive: true }],
  [{ testDrive: 'yes' }, { isTestDrive: false }],
  [{ salesPersonId: 'IC1' }, { assignedTo: 'Nurul Aina' }],
  [{ salesPersonId: 'IC2' }, { assignedTo: null }],
])('of %j people read %j', (row, shown) => {
  expect(show(row)).toMatchObject(shown)
})

test('who ticks pre-bookings sees the booked model and all that was paid', () => {
  const row = { interestedModels: 'Kilat, Merak', modelGroup: 'Kilat', preBookFee: '100', bookingFee: '600' }
  expect(toPreBookingCustomerBean(BookingDBEnt.newInstance(row))).toMatchObject({
    ...{ modelName: 'Kilat', preBookingFee: '600.00' },
  })
  expect(show(row)).toMatchObject({ modelName: 'Kilat, Merak', preBookingFee: '100.00' })
  const open = BookingDBEnt.newInstance({ ...row, modelGroup: '' })
  expect(toPreBookingCustomerBean(open)).toMatchObject({ modelName: 'Kilat, Merak' })
})

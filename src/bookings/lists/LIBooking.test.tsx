// @vitest-environment jsdom
import { render } from '@testing-library/react'
import { expect, test } from 'vitest'
import { type ListedBookingDB, ListedBookingDBEnt } from '../../db/bookings'
import { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { LIBooking } from './LIBooking'
import { type ListedBooking, listBookings } from './ListedBooking'

const AIMAN = {
  firstName: 'Aiman',
  lastName: 'Roslan',
  interestedModels: 'Kilat',
  bookingDate: new Date(2027, 2, 4, 14, 7),
}

test.each<[string, Partial<ListedBookingDB>, string[]]>([
  [
    'with its numbers',
    { ...AIMAN, bookingStatus: 'REG', bookingNo: 'BK1', bookingReferenceNo: 'TR1', paymentMode: 'e-Payment' },
    [
      'NORMAL',
      '04 Mar 2027, 14:07',
      'Registered',
      'AIMAN ROSLAN',
      'Kilat',
      'Booking No. BK1',
      'Ref. No. TR1',
      'E-Payment',
    ],
  ],
  [
    'that waits for its number',
    { ...AIMAN, bookingStatus: 'TULM_SM_APPROVED', bookingNo: 'BK1' },
    ['Pending LOU DMS', 'Booking No. Attach LOU in DMS to generate', 'Ref. No. -', 'Cash'],
  ],
  ['that says nothing', { interestedModels: '-' }, ['NORMAL', '-', 'Pending Approval', 'Booking No. -', 'Cash']],
  [
    'of a fleet',
    { bookingType: 'Fleet', fleetId: 'f', category: 'COMPANY', compName: 'Bayu', firstName: 'Aiman', bookingNo: 'BK1' },
    ['FLEET', 'BAYU', 'No. of Vehicles 1', 'Cash'],
  ],
])('the row of a booking %s', (_, fields, texts) => {
  const text = textOf(listBookings([ListedBookingDBEnt.newInstance({ interestedModels: 'Kilat', ...fields })]))
  const places = texts.map((each) => text.indexOf(each))
  expect(places).not.toContain(-1)
  expect(places).toEqual([...places].sort((a, b) => a - b))
  expect(text.includes('BK1')).toBe(texts.some((each) => each.includes('BK1')))
})

test('an adviser whom nobody knows has a place where others are named', () => {
  const row = ListedBookingDBEnt.newInstance({ salesPersonId: 'gone' })
  expect(textOf(listBookings([row], new Map()))).toMatch(/^N\/A/)
  expect(textOf(listBookings([row]))).not.toContain('N/A')
})

function textOf([booking]: readonly ListedBooking[]): string {
  if (!booking) throw new Error('There is no row')
  const list = QELListViewBloc.of([booking])
  const { container, unmount } = render(<LIBooking bean={booking} index={0} list={list} onItemClick={() => {}} />)
  const text = container.textContent ?? ''
  unmount()
  return text
}

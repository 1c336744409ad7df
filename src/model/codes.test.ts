import { makeAutoObservable, runInAction } from 'mobx'
import { expect, test } from 'vitest'
import { categoryFromString } from './BookingCategory'
import { bookingStatusFromString } from './BookingStatus'
import { bookingTypeFromString } from './BookingType'
import { LeadStatusType, leadStatusFromString } from './LeadStatusType'
import { paymentMethodFromString } from './PaymentMethod'
import { quotationStatusFromString } from './QuotationStatus'

test('a code is still itself after it was written into a screen model', () => {
  const bean = makeAutoObservable({ status: LeadStatusType.HOT })
  runInAction(() => {
    bean.status = LeadStatusType.COLD
  })
  expect(bean.status).toBe(LeadStatusType.COLD)
  expect(`${bean.status}`).toBe('LeadStatusType.COLD')
})

// Each parser with its fallback, then texts and the members that they give.
const parsers: [parse: (text?: string | null) => { name: string } | string | null, otherwise: string, texts: object][] =
  [
    [
      leadStatusFromString,
      'CUSTOMER',
      {
        hot: 'HOT',
        'Not Interested': 'NOT_INTERESTED',
        notinterested: 'NOT_INTERESTED2',
        'No Response': 'NO_RESPONSE',
        'sales won': 'SALES_WON',
        SALES_WON: 'CUSTOMER',
        CUSTOMER: 'CUSTOMER',
        'TESTDRIVE COMPLETED': 'CUSTOMER',
        'TESTDRIVE NOT INTERESTED': 'CUSTOMER',
      },
    ],
    [
      bookingStatusFromString,
      'TULM_PENDING_APPROVAL',
      { pen: 'PENDING', PENDING: 'TULM_PENDING_APPROVAL', TULM_VID: 'TULM_VOID', draft: 'DRAFT' },
    ],
    [bookingTypeFromString, 'NORMAL', { fleet: 'FLEET', 'Fleet ': 'NORMAL' }],
    [(text) => categoryFromString(text).payload, 'PRIVATE', { Company: 'COMPANY', corporate: 'PRIVATE' }],
    [paymentMethodFromString, 'CASH', { 'E-Payment': 'E_PAYMENT', BOTH: 'BOTH', cash: 'CASH' }],
    [quotationStatusFromString, 'PENDING', { Approved: 'APPROVED', rejected: 'REJECTED' }],
  ]

test.each(parsers)('%o reads stored codes', (parse, otherwise, texts) => {
  for (const [text, name] of Object.entries({ ...texts, '': otherwise, unheard: otherwise })) {
    const code = parse(text)
    expect(typeof code === 'string' ? code : code?.name, text).toBe(name)
  }
  expect(parse(null)).toBe(parse(undefined))
  expect(parse(null)).toBe(parse(''))
})

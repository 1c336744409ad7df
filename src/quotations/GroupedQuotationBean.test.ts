import { expect, test } from 'vitest'
import { QuotationEnt } from '../api/quotations'
import { QuotationStatus } from '../model/QuotationStatus'
import { groupQuotations } from './GroupedQuotationBean'

const quotation = (quotationId: string, day: number, fleetId: string | null, quotationStatus: string | null = null) =>
  QuotationEnt.newInstance({ quotationId, modifiedDate: new Date(2027, 0, day), fleetId, quotationStatus })

test('the cars of a fleet make one row, which has the date and the status of the first', () => {
  const rows = groupQuotations([
    quotation('1', 2, 'A', 'PENDING APPROVAL'),
    quotation('2', 3, null, 'Approved'),
    quotation('3', 9, 'A', 'APPROVED'),
    quotation('4', 1, '', 'REJECTED'),
    quotation('5', 4, ''),
  ])
  expect(rows.map(({ type, status, quotationIds }) => [type, status, quotationIds.join()])).toEqual([
    ['NORMAL', QuotationStatus.PENDING, '5'],
    ['NORMAL', QuotationStatus.APPROVED, '2'],
    ['FLEET', QuotationStatus.PENDING, '1,3'],
    ['NORMAL', QuotationStatus.REJECTED, '4'],
  ])
})

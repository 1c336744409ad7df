import { expect, test } from 'vitest'
import { readFiscalYear, writeFiscalYear } from './CorporateLeadCustomer'

test('a fiscal year keeps its months', () => {
  const text = writeFiscalYear(new Date(2023, 3, 17), new Date(2024, 2, 31))
  expect(text).toBe('04/2023 - 03/2024')
  expect(readFiscalYear(text)).toEqual({ start: new Date(2023, 3, 1), end: new Date(2024, 2, 1) })
})

test.each([null, '', '01/2023 - 31/2024', '17/2023 - 01/2024', '00/2023 - 03/2024', '04/2023', 'April'])(
  'a fiscal year of %s is no answer',
  (text) => expect(readFiscalYear(text)).toBeNull(),
)

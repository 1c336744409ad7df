import { expect, test } from 'vitest'
import { addMoney, formatMoney, moneyText, percentOf } from './QELMoneyUtil'

test.each([
  ['1234.5', '1234.50', '1,234.50'],
  ['1,234,567.891', '1234567.89', '1,234,567.89'],
  ['1.005', '1.01', '1.01'],
  ['-1.005', '-1.01', '-1.01'],
  ['-123456', '-123456.00', '-123,456.00'],
  ['0.994999', '0.99', '0.99'],
  ['999.995', '1000.00', '1,000.00'],
  ['-0.001', '0.00', '0.00'],
  ['.5', '0.50', '0.50'],
  // More than a floating-point number can hold to the cent.
  ['90071992547409931.07', '90071992547409931.07', '90,071,992,547,409,931.07'],
  ['', null, '0.00'],
  ['-', null, '0.00'],
  ['12a', null, '0.00'],
  [null, null, '0.00'],
])('%j is kept as %j and reads %j', (amount, kept, read) => {
  expect(moneyText(amount)).toBe(kept)
  expect(formatMoney(amount)).toBe(read)
})

test('a total is exact to the cent', () => {
  expect(addMoney('0.10', '0.20', '-0.30')).toBe('0.00')
  expect(addMoney('1,000.00', null, '', 'none', '-2000.01')).toBe('-1000.01')
  expect(addMoney(...Array(1000).fill('0.01'))).toBe('10.00')
})

test('a part is rounded once, halves away from zero', () => {
  expect(percentOf('102.50', '1.00')).toBe('1.03')
  expect(percentOf('-102.50', '1.00')).toBe('-1.03')
  expect(percentOf('1,234,567.89', '38.33')).toBe('473209.87')
  expect(percentOf(null, '8.00')).toBe('0.00')
})

import { expect, test } from 'vitest'
import { premiumBeforeDiscount, readRounding, writeRounding } from './BookingPrice'
import { decimalText } from './decimalText'

test.each([
  ['0.40', { amount: '0.40', sign: 'POSITIVE' }, '0.40'],
  ['-0.40', { amount: '0.40', sign: 'NEGATIVE' }, '-0.40'],
  ['--0.40', { amount: '0.40', sign: 'NEGATIVE' }, '-0.40'],
  [null, { amount: '0.00', sign: 'POSITIVE' }, '0.00'],
])('the rounding %s keeps its sign, and no more than one', (text, rounding, written) => {
  expect(readRounding(text)).toEqual(rounding)
  expect(writeRounding(readRounding(text))).toBe(written)
})

test('a rounding whose amount has a sign of its own gets no second one', () => {
  expect(writeRounding({ amount: '-0.40', sign: 'NEGATIVE' })).toBe('-0.40')
  expect(writeRounding({ amount: '-0.40', sign: 'POSITIVE' })).toBe('-0.40')
})

test.each([
  ['1234.57', 0, '1234.57'],
  ['900.00', 25, '1200.00'],
  ['1000.00', 38.33, '1621.53'],
  ['675.45', 55, '1501.00'],
  ['900.00', 100, '900.00'],
  ['1,575.00', 25, '2100.00'],
  [null, 25, '0.00'],
  ['none', 25, '0.00'],
])('a premium of %s after %d %% discount was %s before', (after, discount, before) => {
  expect(premiumBeforeDiscount(after, discount)).toBe(before)
})

test('numbers as text always have a point', () => {
  expect([0, 25, 38.33, 1234.5].map(decimalText)).toEqual(['0.0', '25.0', '38.33', '1234.5'])
})

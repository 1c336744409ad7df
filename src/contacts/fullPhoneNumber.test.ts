import { expect, test } from 'vitest'
import { fullPhoneNumber } from './fullPhoneNumber'

test.each([
  ['+60', '12-3456789', '+60123456789'],
  ['+60', '012-345 6789', '+60123456789'],
  [null, '12-3456789', '+60123456789'],
  ['+60', '60123456789', '+60123456789'],
  ['+65', '81234567', '+6581234567'],
  [null, '(+60)12-3456789', '+60123456789'],
  [null, '(+60)012-3456789', '+60123456789'],
  ['+60', '', null],
  ['+60', null, null],
])('the number %s %s is called as %s', (countryCode, number, expected) => {
  expect(fullPhoneNumber(countryCode, number)).toBe(expected)
})

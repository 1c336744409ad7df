import { expect, test } from 'vitest'
import { checkAndAddDashToMobileNo, expectedMobileDigits, isMobileNumberValid, withoutPrefix } from './MobileNumberUtil'

test.each<[code: string | null, number: string | null, isValid: boolean]>([
  ['+60', '123456789', true],
  ['+60', '12-345 678', true],
  ['+60', '12345678', false],
  ['+60', '1112345678', true],
  ['+60', '111234567', false],
  ['+60', '88123456', true],
  ['+60', '312345678', true],
  ['+60', '41234567', true],
  ['+60', '01234567', true],
  ['+60', '1', false],
  ['+65', '12345', true],
  ['+65', '1234', false],
  ['+65', '1234567890123456', false],
  [null, '123456789', false],
  ['+60', '', false],
])('%s %s is valid: %s', (code, number, isValid) => {
  expect(isMobileNumberValid(code, number)).toBe(isValid)
})

test.each<[code: string | null, number: string | null, digits: number]>([
  ['+60', '123', 9],
  ['+60', '111', 10],
  ['+60', '881', 8],
  ['+60', '0123', 9],
  ['+60', '31', 9],
  ['+60', '12', 8],
  ['+60', '3', 8],
  ['+60', null, 8],
  ['+65', '123', 8],
  [null, '123', 8],
])('the field asks at %s %s for %i digits', (code, number, digits) => {
  expect(expectedMobileDigits(code, number)).toBe(digits)
})

test.each([
  ['123456789', '12-3456789'],
  ['88123456', '88-123456'],
  ['312345678', '3-12345678'],
  ['12-3456789', '12-3456789'],
  ['123', '123'],
  [null, null],
])('%s is written %s', (number, written) => {
  expect(checkAndAddDashToMobileNo(number)).toBe(written)
})

test.each([
  ['+60', '0123456789', '123456789'],
  ['+60', '60123456789', '123456789'],
  ['+60', '600123456789', '123456789'],
  ['+60', '0060123456789', '123456789'],
  ['+60', '123456789', '123456789'],
  ['+60', '61234567', '61234567'],
  ['+65', '0123456789', '0123456789'],
  [null, '60123456789', '60123456789'],
])('behind %s, %s is %s', (code, number, rest) => {
  expect(withoutPrefix(code, number)).toBe(rest)
})

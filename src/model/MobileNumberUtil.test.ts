import { expect, test } from 'vitest'
import {
  checkAndAddDashToMobileNo,
  expectedMobileDigits,
  isMobileNumberValid,
  splitNumber,
  withoutPrefix,
} from './MobileNumberUtil'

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

test.each<[code: string | null, number: string | null, digits: string]>([
  ['+60', '123', 'exactly 9'],
  ['+60', '111', 'exactly 10'],
  ['+60', '881', 'exactly 8'],
  ['+60', '0123', 'exactly 9'],
  ['+60', '31', 'exactly 9'],
  ['+60', '12', 'exactly 8'],
  ['+60', '3', 'exactly 8'],
  ['+60', null, 'exactly 8'],
  ['+65', '123', '5 to 15'],
  [null, '123', 'exactly 8'],
])('the field asks at %s %s for %s digits', (code, number, digits) => {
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

const CODES = ['+1', '+1242', '+60', '+65', null].map((value) => ({ value }))

test.each<[text: string, code: string | null, number: string]>([
  ['+65 9123 4567', '+65', '91234567'],
  ['(+65) 9123-4567', '+65', '91234567'],
  ['+1 212 555 0100', '+1', '2125550100'],
  ['+1 242 555 0100', '+1242', '5550100'],
  ['+60 12-345 6789', '+60', '123456789'],
  ['+999 123 456', null, '999123456'],
  ['+', null, '+'],
  ['+6', null, '+6'],
  ['65123456', null, '65123456'],
  ['65 12+3456', null, '65123456'],
])('%s has the code %s and the number %s', (text, code, number) => {
  const split = splitNumber(text, CODES)
  expect([split.code?.value ?? null, split.number]).toEqual([code, number])
})

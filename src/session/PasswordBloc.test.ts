import { expect, test } from 'vitest'
import { isGoodPassword } from './PasswordBloc'

test.each([
  ['Passw0rd', true],
  ['Pässw0rd lang', true],
  ['Passw0r', false],
  ['Password', false],
  ['passw0rd', false],
  ['PASSW0RD', false],
])('%s is good enough for a first password: %s', (password, isGood) => {
  expect(isGoodPassword(password)).toBe(isGood)
})

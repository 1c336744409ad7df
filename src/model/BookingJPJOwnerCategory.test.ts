import { expect, test } from 'vitest'
import { identityFieldOf, isNRIC } from './BookingJPJOwnerCategory'

test.each<[code: string | null, label: string, minLength: number, maxLength: number]>([
  [null, 'NRIC No.', 12, 12],
  ['', 'NRIC No.', 12, 12],
  ['0', 'NRIC/ID No.', 1, 12],
  ['1', 'NRIC No.', 12, 12],
  ['2', 'NRIC/ID No.', 1, 12],
  ['3', 'NRIC/ID No.', 1, 14],
  ['4', 'Passport No.', 1, 15],
  ['7', 'Certificate No.', 1, 12],
  ['8', 'Receipt No.', 1, 12],
  ['9', 'Passport No.', 1, 15],
  ['1,2', 'NRIC No.', 12, 12],
  ['12', 'Passport No.', 1, 15],
])('an owner of category %j gives a %s of %i to %i characters', (value, label, minLength, maxLength) => {
  expect(identityFieldOf({ value })).toMatchObject({ label, minLength, maxLength })
  expect(isNRIC({ value })).toBe(label === 'NRIC No.')
})

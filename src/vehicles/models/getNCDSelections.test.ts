import { expect, test } from 'vitest'
import { findNCD } from './getNCDSelections'

test.each([
  ['0.0', '0%'],
  ['25.0', '25%'],
  ['38.33', '38.33%'],
  ['12.5', '12.5%'],
  ['', undefined],
  [null, undefined],
])('a stored discount of %s is %s', (stored, title) => {
  expect(findNCD(stored)?.title).toBe(title)
})

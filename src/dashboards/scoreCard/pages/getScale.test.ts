import { expect, test } from 'vitest'
import { getScale } from './getScale'

test.each([
  [0, [0, 1]],
  [1, [0, 1]],
  [4, [0, 1, 2, 3, 4]],
  [5, [0, 2, 4, 6]],
  [9, [0, 5, 10]],
  [40, [0, 10, 20, 30, 40]],
  [41, [0, 20, 40, 60]],
  [21605, [0, 10000, 20000, 30000]],
])('a chart up to %i has lines at %j', (highest, expected) => {
  expect(getScale(highest)).toEqual(expected)
})

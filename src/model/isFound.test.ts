import { expect, test } from 'vitest'
import { isFound } from './isFound'

test.each([
  [' TAN ', ['Lim', 'tan Wei Ling'], true],
  ['tan', ['Lim', null], false],
  [' ', [null], true],
  [null, [], true],
])('a search for "%s" among %j: %s', (keyword, texts, expected) => {
  expect(isFound({ keyword }, ...texts)).toBe(expected)
})

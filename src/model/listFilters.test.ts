import { expect, test } from 'vitest'
import { entry } from './entry'
import { choiceFilter, createdDateFilter, createdDateTests, passesFilters } from './listFilters'

test('a filter whose test was forgotten is named before anything is chosen', () => {
  const filters = [createdDateFilter(), choiceFilter('byColour', 'Colour', [entry('Red')])]
  const tests = createdDateTests(() => null)
  expect(() => passesFilters({}, filters, tests)).toThrow('"byColour"')
  expect(passesFilters({}, filters, { ...tests, byColour: () => false })).toBe(true)
})

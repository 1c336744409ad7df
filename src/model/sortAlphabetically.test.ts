import { expect, it } from 'vitest'
import { AppDropdownSelectionBean } from './AppDropdownSelectionBean'
import { sortAlphabetically } from './sortAlphabetically'

it.each([
  [
    ['b', 'A', 'Others', 'c'],
    ['A', 'b', 'c', 'Others'],
  ],
  // Only the first that contains the word moves.
  [
    ['Others', 'Tan Brothers', 'b', 'Zul'],
    ['b', 'Tan Brothers', 'Zul', 'Others'],
  ],
  [
    ['c', 'Brothers', 'Others'],
    ['c', 'Others', 'Brothers'],
  ],
])('sorts %s', (labels, sorted) => {
  const entries = labels.map((label) => new AppDropdownSelectionBean({ label }))
  expect(sortAlphabetically(entries).map(({ title }) => title)).toEqual(sorted)
  expect(entries[0]?.title).toBe(labels[0])
})

import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { dateToString } from '../qel/core/QELDTUtil'
import {
  addDashToNRIC,
  getBirthDateFromIcNo,
  getCalculatedAgeFromDOB,
  getGenderFromIcNo,
  readsAsNRIC,
} from './identity'

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 2, 14, 12) })
})
afterEach(() => {
  vi.useRealTimers()
})

test.each([
  ['900101145678', '1990-01-01'],
  ['900101-14-5678', '1990-01-01'],
  ['260315145678', '2026-03-15'],
  ['270101145678', '1927-01-01'],
  ['000229145678', '2000-02-29'],
  ['010229145678', null],
  ['050230145678', null],
  ['051301145678', null],
  ['050100145678', null],
  ['90010114567', null],
  ['T90101145678', null],
  ['', null],
])('the number "%s" tells the birth date %s', (number, date) => {
  expect(dateToString(getBirthDateFromIcNo(number), 'yyyy-MM-dd')).toBe(date)
})

test.each([
  [new Date(2000, 2, 14), 26],
  [new Date(2000, 2, 15), 25],
  [new Date(2000, 3, 1), 25],
  [new Date(2000, 1, 28), 26],
])('born on %s, somebody is %i', (birth, age) => {
  expect(getCalculatedAgeFromDOB(birth)).toBe(age)
})

test.each([
  ['900101145678', 'female'],
  ['900101-14-5677', 'male'],
  ['9001011456771', null],
  ['90010114567', null],
  ['90010114567X', null],
  [null, null],
])('the number %s is that of a %s', (number, gender) => {
  expect(getGenderFromIcNo(number)).toBe(gender)
})

test('only numbers of twelve characters are set apart by dashes', () => {
  const numbers = ['900101145678', '900101-14-5678', '90010114567']
  expect(numbers.map(addDashToNRIC)).toEqual(['900101-14-5678', '900101-14-5678', '90010114567'])
})

test('police, army and residents have numbers like those of identity cards', () => {
  const like = ['0', '1', '2', '3', '4', '7', '8', '9'].filter((value) => readsAsNRIC({ value }))
  expect([like, readsAsNRIC(null)]).toEqual([['0', '1', '2', '3'], true])
})

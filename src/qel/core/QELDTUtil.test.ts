import { beforeAll, expect, test, vi } from 'vitest'
import { dateToString, detectDateFormat, stringToDate } from './QELDTUtil'

beforeAll(() => void vi.spyOn(console, 'info').mockImplementation(() => {}))

const date = new Date(2024, 2, 5, 9, 4, 3, 70)

test.each([
  ['yyyy-MM-dd HH:mm:ss', '2024-03-05 09:04:03'],
  ['yyyy-MM-ddTHH:mm:ss', '2024-03-05T09:04:03'],
  ['yyyy-MM-dd HH:mm:ss.SSS', '2024-03-05 09:04:03.070'],
  ['yyyy-MM-dd', '2024-03-05'],
  ['dd/yyyy', '05/2024'],
  ['hh:mm a', '09:04 AM'],
  ['d MMM yyyy, HH:mm', '5 Mar 2024, 09:04'],
  ['EEE, dd MMM yyyy', 'Tue, 05 Mar 2024'],
  ['EEEE, dd MMM yyyy', 'Tuesday, 05 Mar 2024'],
])('writes %s', (pattern, text) => {
  expect(dateToString(date, pattern)).toBe(text)
})

test('no date is no text', () => {
  expect(dateToString(null, 'yyyy')).toBeNull()
  expect(dateToString(new Date(Number.NaN), 'yyyy')).toBeNull()
})

test.each<[text: string, pattern: string | undefined, expected: Date | null]>([
  ['2024-03-05 14:07:00', 'dd/MM/yyyy', new Date(2024, 2, 5, 14, 7)],
  ['2024-03-05', undefined, new Date(2024, 2, 5)],
  ['20240305T1407', undefined, new Date(2024, 2, 5, 14, 7)],
  ['2024-03-05 10:15:30.1239567', undefined, new Date(2024, 2, 5, 10, 15, 30, 123)],
  ['2024-03-05T02:00:00+08:00', undefined, new Date(Date.UTC(2024, 2, 4, 18))],
  ['2024-12-31T23:00:00.5-0330', undefined, new Date(Date.UTC(2025, 0, 1, 2, 30, 0, 500))],
  ['2024-03-05T02:00:00Z', undefined, new Date(Date.UTC(2024, 2, 5, 2))],
  ['05/03/2024', undefined, new Date(2024, 2, 5)],
  ['5 Mar 2024', undefined, new Date(2024, 2, 5)],
  ['20240305_140700', undefined, new Date(2024, 2, 5, 14, 7)],
  ['31/2023', 'dd/yyyy', new Date(2023, 0, 31)],
  ['0000-00-00 00:00:00', undefined, null],
  ['2024-02-31', undefined, null],
  ['tomorrow', undefined, null],
  ['', undefined, null],
])('reads %j by %j', (text, pattern, expected) => {
  expect(stringToDate(text, pattern)).toEqual(expected)
})

test('a year of the first century stays there', () => {
  expect(stringToDate('0001-01-01T00:00:00')?.getFullYear()).toBe(1)
})

test.each([
  ['05/03/2024', 'dd/MM/yyyy'],
  ['5 Mar 2024', 'd MMM yyyy'],
  ['09:15 AM', 'hh:mm a'],
  ['2024.03.05', 'yyyy-MM-dd HH:mm:ss'],
])('the shape of %s suggests %s', (text, pattern) => {
  expect(detectDateFormat(text)).toBe(pattern)
})

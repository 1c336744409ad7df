import { expect, test } from 'vitest'
import { capitalize, contains, formatNumber, isNullOrEmpty, match, randomUUID, splitByComma } from './QELStringUtil'

test.each<[number: number | null, options: Parameters<typeof formatNumber>[1], text: string | null]>([
  [1234.5, undefined, '1,234.50'],
  [1234.5, { decimals: 0, showComma: false }, '1235'],
  [-1234.5, { decimals: 0 }, '-1,235'],
  [1.005, undefined, '1.01'],
  [0.1 + 0.2 - 0.3 - 1e-9, undefined, '0.00'],
  [-0.4, { decimals: 0 }, '0'],
  [-0.05, { decimals: 1 }, '-0.1'],
  [0, undefined, '0.00'],
  [null, undefined, null],
])('%j with %j is shown as %j', (number, options, text) => {
  expect(formatNumber(number, options)).toBe(text)
})

test('texts are joined, compared and tested', () => {
  expect(splitByComma(['A', '', null, undefined, 'B'])).toBe('A, B')
  expect(splitByComma([null, 'A', 'B'], ' / ')).toBe('A / B')
  expect(match('TRUE', 'true')).toBe(true)
  expect(match(null, null)).toBe(false)
  expect(contains('Kuala Lumpur', 'Lumpur')).toBe(true)
  expect(contains('Kuala Lumpur', 'lumpur')).toBe(false)
  expect(contains(null, '')).toBe(false)
  expect(capitalize('new lead')).toBe('New lead')
  expect([null, undefined, '', []].every(isNullOrEmpty)).toBe(true)
  expect([0, false, {}, ' ', [null]].some(isNullOrEmpty)).toBe(false)
})

test('ids carry their moment and never repeat', () => {
  const before = Date.now()
  const ids = Array.from({ length: 5000 }, randomUUID)
  const after = Date.now()
  expect(new Set(ids.map((id) => id.slice(0, 18))).size).toBe(ids.length)
  for (const id of [ids[0], ids.at(-1)]) {
    expect(id).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-1[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/)
    const [low, middle, high = ''] = id?.split('-') ?? []
    const sinceGregorian = BigInt(`0x${high.slice(1)}${middle}${low}`)
    const milliseconds = Number(sinceGregorian / 10_000n) + Date.UTC(1582, 9, 15)
    expect(milliseconds).toBeGreaterThanOrEqual(before)
    expect(milliseconds).toBeLessThanOrEqual(after + 1)
  }
})

import { expect, test } from 'vitest'
import { typeAmount } from './typeAmount'

const DELETE = '<'

/** What the field reads after each key, typed at its end. */
function type(keys: string, showComma = true): string[] {
  let text = ''
  return [...keys].map((key) => {
    text = typeAmount(key === DELETE ? text.slice(0, -1) : text + key, { showComma })
    return text
  })
}

test.each([
  ['1234567<<', ['0.01', '0.12', '1.23', '12.34', '123.45', '1,234.56', '12,345.67', '1,234.56', '123.45']],
  ['5<', ['0.05', '']],
  ['-12<<<', ['-', '-0.01', '-0.12', '-0.01', '-', '']],
  ['a5.0', ['', '0.05', '0.05', '0.50']],
])('%s', (keys, texts) => {
  expect(type(keys)).toEqual(texts)
})

test('an amount in a list of prices is typed without separators', () => {
  expect(type('123456', false).at(-1)).toBe('1234.56')
})

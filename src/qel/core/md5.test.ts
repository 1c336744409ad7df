import { createHash } from 'node:crypto'
import { expect, test } from 'vitest'
import { md5 } from './md5'

test('digests texts of every length and script', () => {
  expect(md5('Passw0rd')).toBe('D41E98D1EAFA6D6011D3A70F1A5B92F0')
  for (const letter of ['a', 'é', '陈', '🚗']) {
    for (let length = 0; length < 130; length++) {
      const text = letter.repeat(length)
      expect(md5(text)).toBe(createHash('md5').update(text).digest('hex').toUpperCase())
    }
  }
})

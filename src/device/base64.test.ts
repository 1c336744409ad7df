import { expect, test } from 'vitest'
import { base64ToBytes, bytesToBase64 } from './base64'

test('a file of a photo’s size comes back from its text byte for byte', () => {
  const bytes = Uint8Array.from({ length: 2_000_003 }, (_, at) => (at * 31 + (at >> 8)) % 256)
  const base64 = bytesToBase64(bytes)
  expect(base64.endsWith('=')).toBe(true)
  expect(Buffer.from(base64, 'base64').equals(bytes)).toBe(true)
  expect(Buffer.from(base64ToBytes(base64)).equals(bytes)).toBe(true)
})

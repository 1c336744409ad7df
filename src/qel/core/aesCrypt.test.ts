import { createHash } from 'node:crypto'
import { beforeEach, expect, test, vi } from 'vitest'
import { base64ToBytes } from '../../device/base64'
import { decryptFile, encryptFile } from './aesCrypt'

const PASSWORD = 'pässwörd 1'
const bytes = (text: string) => new TextEncoder().encode(text)

/** "The quick brown fox of 陈", written by another program, with two extensions. */
const FOREIGN = base64ToBytes(
  'QUVTAgAAEUNSRUFURURfQlkAc2Vjb25kABAAAAAAAAAAAAAAAAAAAAAAAACLhzRbWv52GzttcpPyG8IijeWmzyt91VqvTdOzApk2qx/s/JrC' +
    'df6t5lXI1cnVuJPLQmNHZmrbgmh5Y5UUsU8gTN/+u3HqKJ8P7RuaqEEXbGFmrS8qn9y+wm1okYaHSU6XBo4D+1BuhfWIzHB10wvRo+mp4vmU' +
    'fA31Cxlq5/ao3wp6bf0nVW64DkonCrSex7ROqkAP1UhT9zwnoJ3eZUxpQw==',
)

// A password is hashed thousands of times, and Node.js hands each hash to another thread, which takes long.
beforeEach(() => {
  vi.spyOn(crypto.subtle, 'digest').mockImplementation(async (_, data) => {
    const hash = createHash('sha256').update(data as Uint8Array)
    return new Uint8Array(hash.digest()).buffer
  })
})

test('opens what another program has encrypted', async () => {
  expect(await decryptFile(FOREIGN, PASSWORD)).toEqual(bytes('The quick brown fox of 陈'))
})

test.each([0, 17, 4096])('%i bytes come back as they were', async (length) => {
  const plain = crypto.getRandomValues(new Uint8Array(length))
  expect(await decryptFile(await encryptFile(plain, PASSWORD), PASSWORD)).toEqual(plain)
})

test('stays closed to another password', async () => {
  expect(await decryptFile(FOREIGN, 'pässwörd 2')).toBeNull()
})

test('tells a damaged file, wherever it is damaged', async () => {
  const size = FOREIGN.length - 33 // the one byte that the format leaves unsigned
  const start = FOREIGN.length - 32 - 1 - 32 - 32 - 48 - 16
  const places = [0, 3, start, start + 16, start + 64, start + 96, size - 1, size + 1, FOREIGN.length - 1]
  for (const place of places) {
    const damaged = FOREIGN.slice()
    damaged[place] = (damaged[place] ?? 0) ^ 1
    expect(await decryptFile(damaged, PASSWORD), `byte ${place}`).toBeNull()
  }
  for (const length of [0, 4, 6, 40, 150, size, FOREIGN.length - 1]) {
    expect(await decryptFile(FOREIGN.slice(0, length), PASSWORD), `${length} bytes`).toBeNull()
  }
})

import { expect, test } from 'vitest'
import { AppImageEnt, bytesOfAppImage } from './AppImageBean'
import { base64OfFileAttachment, fileAttachmentFromBase64 } from './FileAttachmentBean'

test('a file of a photo’s size comes back from its text byte for byte', () => {
  const bytes = Uint8Array.from({ length: 2_000_003 }, (_, at) => (at * 31 + (at >> 8)) % 256)
  const base64 = base64OfFileAttachment({ bytes, filename: null })
  expect(base64.endsWith('=')).toBe(true)
  expect(Buffer.from(base64, 'base64').equals(bytes)).toBe(true)
  expect(Buffer.from(fileAttachmentFromBase64(base64).bytes).equals(bytes)).toBe(true)
})

test('an image without text has no bytes, and damaged text is an error', () => {
  expect(bytesOfAppImage(AppImageEnt.newInstance())).toBeNull()
  expect(bytesOfAppImage(AppImageEnt.newInstance({ base64: '' }))).toBeNull()
  expect(() => bytesOfAppImage(AppImageEnt.newInstance({ base64: 'no*base64' }))).toThrow()
})

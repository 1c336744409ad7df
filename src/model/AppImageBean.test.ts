import { expect, test } from 'vitest'
import { AppImageEnt, bytesOfAppImage } from './AppImageBean'

test('an image without text has no bytes, and damaged text is an error', () => {
  expect(bytesOfAppImage(AppImageEnt.newInstance())).toBeNull()
  expect(bytesOfAppImage(AppImageEnt.newInstance({ base64: '' }))).toBeNull()
  expect(() => bytesOfAppImage(AppImageEnt.newInstance({ base64: 'no*base64' }))).toThrow()
})

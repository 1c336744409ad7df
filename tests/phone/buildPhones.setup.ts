import { mkdirSync } from 'node:fs'
import { test } from '@playwright/test'
import { buildPhones } from '../native/buildPhones'
import { phonesFolder } from './phonesFolder'

test('the app for phones is built', () => {
  mkdirSync(phonesFolder())
  buildPhones(phonesFolder())
})

import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import { expect } from '@playwright/test'
import { test } from '../browser/app'
import { buildPage } from '../browser/buildPage'
import { Chromium } from './Chromium'

const STARTS = 100
/** Milliseconds within which the app is ended: enough to decrypt and encrypt the file several times. */
const LONGEST = 2000

test('an encrypted file keeps all that was written, whenever the app is ended', async ({ address }) => {
  const page = new URL(await buildPage('tests/storm/encryptionPage'), address).href
  const profile = await mkdtemp(join(tmpdir(), 'tulm-storm-'))
  const added: number[] = []
  try {
    for (let start = 0; start <= STARTS; start++) {
      const chromium = await Chromium.start(profile)
      try {
        await chromium.page.exposeFunction('added', (number: number) => void added.push(number))
        await chromium.page.goto(page)
        if (start < STARTS) {
          chromium.page.evaluate(`addFrom(${start * 1000})`).catch(() => {}) // It goes on until the app is ended.
          await pause(Math.random() * LONGEST)
        } else {
          const expected = [...added]
          expect(await chromium.page.evaluate('add(-1)')).toEqual(expect.arrayContaining(expected))
        }
      } finally {
        await chromium.end()
      }
    }
  } finally {
    await rm(profile, { recursive: true })
  }
  console.log(`${added.length} numbers were written in ${STARTS} starts, and none was lost.`)
})

import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import { expect, type Page } from '@playwright/test'
import { test } from '../browser/app'
import { buildPage } from '../browser/buildPage'
import { Chromium } from './Chromium'
import type { Editions } from './draftsPage/page'

const PHONES = 4
const STARTS = 50
/** Milliseconds from the beginning of a phase within which the app is ended. */
const PHASES = { loading: 500, migrating: 250, saving: 3000 }
type Phase = keyof typeof PHASES

const ends = { loading: 0, migrating: 0, open: 0, saving: 0 }
let saves = 0

test('no draft that was reported as saved is lost, whenever the app is ended', async ({ address }) => {
  const path = await buildPage('tests/storm/draftsPage')
  const phones = Array.from({ length: PHONES }, () => usePhone(new URL(path, address)))
  await Promise.allSettled(phones) // so that none is left running when another has failed
  await Promise.all(phones)
  console.log(`${saves} drafts were saved and none was lost. The app was ended while`, ends)
})

async function usePhone(address: URL) {
  const profile = await mkdtemp(join(tmpdir(), 'tulm-storm-'))
  const reported: Editions = {}
  try {
    for (let start = 0; start <= STARTS; start++) {
      const chromium = await Chromium.start(profile)
      const { page } = chromium
      try {
        await page.exposeFunction('saved', (id: string, edition: number) => {
          reported[id] = edition
          saves++
        })
        await page.goto(`${address}?version=${start}`, { waitUntil: 'commit' })
        if (start < STARTS) ends[await useApp(page, reported)]++
        else await expectAll(page, reported)
      } finally {
        await chromium.end()
      }
    }
  } finally {
    await rm(profile, { recursive: true })
  }
}

/** Comes back at a random moment, and answers what the app is doing then. */
async function useApp(page: Page, reported: Editions): Promise<keyof typeof ends> {
  const phases = Object.keys(PHASES) as Phase[]
  const phase = phases[Math.floor(Math.random() * phases.length)] ?? 'saving'
  let isOpen = false
  if (phase !== 'loading') {
    await page.waitForLoadState()
    await page.evaluate('migrating')
    const opened = page.evaluate('opened').then(() => {
      isOpen = true
    })
    opened.catch(() => {}) // It was ended before.
  }
  if (phase === 'saving') {
    await expectAll(page, reported)
    page.evaluate('save()').catch(() => {}) // It goes on until the app is ended.
  }
  await pause(Math.random() * PHASES[phase])
  return phase === 'migrating' && isOpen ? 'open' : phase
}

/** A newer edition may be there, whose report did not come through any more. */
async function expectAll(page: Page, reported: Editions) {
  await page.waitForLoadState()
  const stored = await page.evaluate<Editions>('stored')
  const lost = Object.keys(reported).filter((id) => (stored[id] ?? -1) < (reported[id] ?? 0))
  expect(lost).toEqual([])
}

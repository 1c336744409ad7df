import { readFile } from 'node:fs/promises'
import { setTimeout as pause } from 'node:timers/promises'
import { type Browser, expect } from '@playwright/test'
import { test } from '../browser/app'
import { buildAppPage } from '../browser/buildAppPage'
import { ADVISER } from '../users'
import { budget } from './budget'
import type { Times } from './syncPage/page'

const RUNS = 5
const MEGABYTES = 300

// An adviser with 10,000 contacts.
test.use({ size: 'large' })
test.beforeEach(async ({ page }) => {
  await page.goto(await buildAppPage('tests/bench/syncPage'))
  await page.evaluate(`signIn('${ADVISER}')`)
})

test('the first synchronisation', async ({ page }) => {
  await page.evaluate('prepareBare()') // warms the app up, too
  const times: Times[] = []
  for (let run = 0; run < RUNS; run++) times.push(await page.evaluate<Times>('measure()'))
  const all = (kind: keyof Times) => times.map((time) => time[kind])
  budget('The first synchronisation, to download, JSON.parse and bare inserts', all('app'), all('bare'), 1.5)
  // Half of it is the browser's own work on the text of an answer, which phones do natively.
  budget('Its longest time without a frame, to JSON.parse of one answer', all('still'), all('parse'), 4)
})

test('the memory that the first synchronisation takes', async ({ browser, page }) => {
  test.skip(process.platform !== 'linux', 'Only Linux tells what a process has for itself')
  let isOver = false
  const done = page.evaluate('synchronise()').finally(() => {
    isOver = true
  })
  let most = 0
  while (!isOver) {
    most = Math.max(most, await memoryOf(browser))
    await pause(20)
  }
  await done
  console.log(`The page with the first synchronisation took up to ${most} MB, at most ${MEGABYTES} MB`)
  expect(most).toBeLessThan(MEGABYTES)
})

/** The megabytes that the browser's processes for pages have for themselves. */
async function memoryOf(browser: Browser): Promise<number> {
  const devTools = await browser.newBrowserCDPSession()
  const { processInfo } = await devTools.send('SystemInfo.getProcessInfo')
  await devTools.detach()
  const pages = processInfo.filter(({ type }) => type === 'renderer')
  const sizes = pages.map(async ({ id }) => {
    const status = await readFile(`/proc/${id}/status`, 'utf8')
    return Number(/RssAnon:\s*(\d+)/.exec(status)?.[1] ?? 0) / 1024
  })
  return Math.round(Math.max(...(await Promise.all(sizes))))
}

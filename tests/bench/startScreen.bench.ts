import { join } from 'node:path'
import type { Browser } from '@playwright/test'
import { build } from 'vite'
import { test } from '../browser/app'
import { budget } from './budget'

const RUNS = 15

test('the start screen, cold', async ({ browser, address }) => {
  await build({
    configFile: false,
    root: 'tests/bench/emptyPage',
    base: '/emptyPage/',
    logLevel: 'warn',
    build: { outDir: join(process.env.APP_FOLDER ?? '', 'emptyPage'), emptyOutDir: true },
  })

  const app: Start[] = []
  const emptyPage: Start[] = []
  for (let run = 0; run < RUNS; run++) {
    app.push(await start(browser, address))
    emptyPage.push(await start(browser, `${address}emptyPage/index.html`))
  }

  const compare = (what: string, time: (start: Start) => number) =>
    budget(`${what}, cold, to an empty React page`, app.map(time), emptyPage.map(time), 1.5)
  compare('The start screen', ({ painted }) => painted)
  // The page itself brings the start screen, so its paint does not tell how much the app has to load.
  compare('The app behind it', ({ drawn }) => drawn)
})

interface Start {
  /** Milliseconds to the first contentful paint. */
  painted: number
  /** Milliseconds until React has put its first element into the page. */
  drawn: number
}

/** Opens a page with nothing in the cache and a processor as slow as a phone's. */
async function start(browser: Browser, address: string): Promise<Start> {
  const context = await browser.newContext()
  const page = await context.newPage()
  const devTools = await context.newCDPSession(page)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.addInitScript(noteFirstDraw)
  await page.goto(address)
  await page.waitForFunction(() => 'drawn' in window && performance.getEntriesByName('first-contentful-paint').length)
  const times = await page.evaluate(() => ({
    painted: performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? Number.NaN,
    drawn: (window as unknown as Start).drawn,
  }))
  await context.close()
  return times
}

function noteFirstDraw() {
  const observer = new MutationObserver(() => {
    if (!document.querySelector('#app > *')) return
    Object.assign(window, { drawn: performance.now() })
    observer.disconnect()
  })
  observer.observe(document, { childList: true, subtree: true })
}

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

  const app: number[] = []
  const emptyPage: number[] = []
  for (let run = 0; run < RUNS; run++) {
    app.push(await firstPaint(browser, address))
    emptyPage.push(await firstPaint(browser, `${address}emptyPage/index.html`))
  }
  budget('The start screen, cold, to an empty React page', app, emptyPage, 1.5)
})

/** Milliseconds to the first contentful paint, with nothing in the cache and a processor as slow as a phone's. */
async function firstPaint(browser: Browser, address: string): Promise<number> {
  const context = await browser.newContext()
  const page = await context.newPage()
  const devTools = await context.newCDPSession(page)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.goto(address)
  const time = await page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const observer = new PerformanceObserver((list) => {
          const paint = list.getEntriesByName('first-contentful-paint')[0]
          if (paint) resolve(paint.startTime)
        })
        observer.observe({ type: 'paint', buffered: true })
      }),
  )
  await context.close()
  return time
}

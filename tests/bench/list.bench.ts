import { join } from 'node:path'
import { build } from 'vite'
import { test } from '../browser/app'
import { budget } from './budget'

const RUNS = 25

test('a list of 10,000 rows, drawn', async ({ page }) => {
  await build({
    configFile: false,
    root: 'tests/bench/listPage',
    base: '/listPage/',
    logLevel: 'error',
    build: { outDir: join(process.env.APP_FOLDER ?? '', 'listPage'), emptyOutDir: true },
  })
  const devTools = await page.context().newCDPSession(page)
  await page.goto('/listPage/index.html')
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 6 })
  await page.evaluate('measure(50)') // warms up

  const long: number[] = []
  const short: number[] = []
  for (let run = 0; run < RUNS; run++) {
    long.push(await page.evaluate<number>('measure(10_000)'))
    short.push(await page.evaluate<number>('measure(50)'))
  }
  budget('A list of 10,000 rows, drawn, to one of 50', long, short, 2)
})

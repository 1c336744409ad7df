import { test } from '../browser/app'
import { buildPage } from '../browser/buildPage'
import { budget } from './budget'
import type { Times } from './databasePage/page'

const RUNS = 9

test('saving and reading 10,000 contacts', async ({ page }) => {
  await page.goto(await buildPage('tests/bench/databasePage'))
  await page.evaluate('ready')
  await page.evaluate('measure()') // warms both up

  const times: Times[] = []
  for (let run = 0; run < RUNS; run++) times.push(await page.evaluate<Times>('measure()'))
  const all = (kind: keyof Times) => times.map((time) => time[kind])
  budget('Saving 10,000 contacts, to the bare SQLite package', all('save'), all('bareSave'), 1.3)
  budget('Reading 10,000 contacts, to the bare SQLite package', all('read'), all('bareRead'), 1.3)
})

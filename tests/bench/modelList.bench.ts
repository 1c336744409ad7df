import { test } from '../browser/app'
import { buildPage } from '../browser/buildPage'
import { budget } from './budget'
import type { Times } from './modelListPage/page'

const RUNS = 25

test('the list of models with their lowest prices', async ({ page }) => {
  await page.goto(await buildPage('tests/bench/modelListPage'))
  await page.evaluate('ready')
  await page.evaluate('measure()') // warms both up

  const times: Times[] = []
  for (let run = 0; run < RUNS; run++) times.push(await page.evaluate<Times>('measure()'))
  const all = (kind: keyof Times) => times.map((time) => time[kind])
  budget('The model list, to its three queries', all('list'), all('queries'), 2)
})

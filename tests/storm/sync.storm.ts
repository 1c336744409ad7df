import { test } from '../browser/app'
import { buildAppPage } from '../browser/buildAppPage'
import { weatherSync } from './weatherSync'

const PHONES = 16
const STEPS = 300

// A failure tells its seed. `SEED=… npm run storm` takes the same steps again.
for (let phone = 1; phone <= PHONES; phone++) {
  test(`the tables are the server's after any weather, phone ${phone}`, async ({ page, server }) => {
    const seed = process.env.SEED ?? `${Math.random()}`.slice(2, 8)
    await weatherSync(page, server, await buildAppPage('tests/storm/syncPage'), seed, STEPS)
  })
}

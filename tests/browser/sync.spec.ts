import { weatherSync } from '../storm/weatherSync'
import { test } from './app'
import { buildAppPage } from './buildAppPage'

test("the tables are the server's after any weather", async ({ page, server }) => {
  await weatherSync(page, server, await buildAppPage('tests/storm/syncPage'), 'every day', 40)
})

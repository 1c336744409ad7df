import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { ADVISER, MANAGER, signIn } from './signIn'

const home = (page: Page) => page.getByRole('button', { name: 'Home', exact: true })

const everything = [
  { path: 'syncMasterData', body: { lastSyncDate: null } },
  { path: 'syncModelSpecs', body: null },
  { path: 'syncSA' },
  { path: 'syncNotifications', body: { lastSyncDate: null } },
]
const contacts = {
  path: 'tulmPlus/syncLeadsCustomers',
  body: { lastSyncDate: '1970-01-01 00:00:00', leadsCustomers: [], salesPersonId: null },
}

for (const { role, number, wanted } of [
  { role: 'an adviser', number: ADVISER, wanted: [...everything, contacts] },
  { role: 'a manager', number: MANAGER, wanted: everything },
]) {
  test(`the device has all that ${role} needs before the home screen opens`, async ({ page, server }) => {
    await page.goto('/')
    await server.answers({ path: 'syncMasterData', delay: 2000 })
    await signIn(page, number)
    const progress = page.getByRole('progressbar', { name: 'Getting your data' })
    await expect(progress).toHaveAttribute('aria-valuenow', `${wanted.length - 1}`)
    await expect(progress).toHaveAttribute('aria-valuetext', 'Loading cars and prices')

    const asked = (await server.requests()).slice(1)
    expect(asked).toHaveLength(wanted.length)
    expect(asked).toEqual(expect.arrayContaining(wanted.map((request) => expect.objectContaining(request))))
    await expect(home(page)).toHaveCount(0)
    await expect(home(page)).toBeVisible()
  })
}

test('a user is let in although nothing could be loaded', async ({ page, server }) => {
  await page.goto('/')
  for (const { path } of [...everything, contacts]) await server.answers({ path, status: 0 })
  await signIn(page, ADVISER)
  await expect(home(page)).toBeVisible()
})

test('without a connection a user is at home within a second after the start', async ({ page }) => {
  await page.goto('/')
  await signIn(page, ADVISER)
  await expect(home(page)).toBeVisible()

  await page.route('**/api/**', (route) => route.abort())
  await page.addInitScript(() => {
    Object.defineProperty(navigator, 'onLine', { value: false })
    new MutationObserver(() => {
      for (const screen of document.querySelectorAll('[data-screen]')) {
        const name = screen.getAttribute('data-screen') ?? ''
        if (!performance.getEntriesByName(name).length) performance.mark(name)
      }
    }).observe(document, { childList: true, subtree: true })
  })
  await page.reload()
  await expect(home(page)).toBeVisible()
  const [first, last] = await page.evaluate(() =>
    ['Syncing', 'Home'].map((name) => performance.getEntriesByName(name)[0]?.startTime ?? Number.NaN),
  )
  expect((last ?? 0) - (first ?? 0)).toBeLessThan(1000)
})

test("who has yesterday's data does not wait for a server that is slow", async ({ page, server }) => {
  await page.goto('/')
  await signIn(page, ADVISER)
  await expect(home(page)).toBeVisible()
  await server.answers({ path: 'syncMasterData', delay: 60_000 })
  await page.reload()
  await expect(home(page)).toBeVisible()
})

test('an outdated app leads nowhere', async ({ page, server }) => {
  await page.goto('/')
  const outdated = { success: false, message: 'E0400: Please update the app' }
  await server.answers({ path: 'login', body: outdated })
  await signIn(page, ADVISER)
  await expect(page.getByRole('dialog', { name: 'App Outdated' })).toBeVisible()
  await expect(page.getByRole('status')).toHaveCount(0)

  await page.reload()
  await server.answers({ path: 'syncSA', body: outdated })
  await server.answers({ path: 'syncMasterData', delay: 2000 })
  await signIn(page, ADVISER)
  await expect(page.getByRole('dialog', { name: 'App Outdated' })).toBeVisible()
  await page.waitForTimeout(2500)
  await expect(page.getByRole('dialog', { name: 'App Outdated' })).toBeVisible()
})

import type { Page } from '@playwright/test'
import { ADVISER, MANAGER, TOP_MANAGEMENT } from '../users'
import { expect, test } from './app'
import { holdAnswer } from './holdAnswer'
import { openHome } from './openHome'
import { signIn } from './signIn'

declare global {
  interface Window {
    firstPictures: Record<string, { opacity: string; headings: number }>
  }
}

/** Keeps how each screen looks in the first picture of it. */
const watchScreens = () => {
  window.firstPictures = {}
  const look = () => {
    for (const screen of document.querySelectorAll<HTMLElement>('[data-screen]')) {
      const { opacity } = getComputedStyle(screen)
      window.firstPictures[`${screen.dataset.screen}`] ??= { opacity, headings: screen.querySelectorAll('h2').length }
    }
    requestAnimationFrame(look)
  }
  look()
}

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
    const letGo = await holdAnswer(page, 'syncMasterData')
    await holdAnswer(page, 'syncNotifications') // for which nobody waits
    await signIn(page, number)
    await expect(page.getByRole('heading', { name: 'Getting your data' })).toBeFocused()
    const progress = page.getByRole('progressbar', { name: 'Getting your data' })
    await expect(progress).toHaveAttribute('aria-valuenow', `${wanted.length - 2}`)
    await expect(progress).toHaveAttribute('aria-valuetext', 'Loading cars and prices')

    const requests = await server.requests()
    const asked = requests.slice(requests.findIndex(({ path }) => path === 'login') + 1)
    expect(asked).toHaveLength(wanted.length)
    expect(asked).toEqual(expect.arrayContaining(wanted.map((request) => expect.objectContaining(request))))
    await expect(home(page)).toHaveCount(0)
    letGo()
    await expect(home(page)).toBeVisible()
    // Only now the push provider tells which device this is.
    await expect.poll(async () => (await server.data('pushDevices')).length).toBe(1)
  })
}

test('who signs in has the server asked for each list once, however much opens with home', async ({ page, server }) => {
  await page.goto('/')
  await signIn(page, ADVISER)
  await expect(home(page)).toBeVisible()
  const asked = async () => (await server.requests()).map(({ path }) => path).filter((path) => /sync/.test(path))
  await expect.poll(asked).toContain('syncEvents') // by the last tab that opens
  await page.waitForLoadState('networkidle')
  const all = await asked()
  expect(all).toEqual([...new Set(all)])
})

for (const number of [ADVISER, TOP_MANAGEMENT]) {
  test(`home does not come in empty, and the splash goes on until then: ${number}`, async ({ page }) => {
    await page.addInitScript(watchScreens)
    await page.route('**/*DashboardScreen*.js', (route) => setTimeout(() => route.continue(), 500))
    const greeting = page.getByRole('heading', { name: 'Good' })
    await page.goto('/')
    await signIn(page, number)
    await expect(greeting).toBeVisible()
    expect(await page.evaluate(() => window.firstPictures.Home?.headings)).toBeGreaterThan(0)
    await page.reload()
    await expect(greeting).toBeVisible()
    expect(await page.evaluate(() => window.firstPictures.Syncing?.opacity)).toBe('1')
  })
}

test('a user is let in although nothing could be loaded, and the pick-lists of all forms follow', async ({
  page,
  server,
}) => {
  await page.goto('/')
  for (const { path } of [...everything, contacts]) await server.answers({ path, status: 0 })
  await signIn(page, ADVISER)
  await expect(home(page)).toBeVisible()
  const tries = async () => (await server.requests()).filter(({ path }) => path === 'syncMasterData').length
  await expect.poll(tries).toBe(2)
})

const hindrances = [
  { who: 'without a connection', hinder: (page: Page) => page.route('**/api/**', (route) => route.abort()) },
  { who: 'with a server that does not answer', hinder: (page: Page) => page.route('**/api/**', () => {}) },
]

for (const { who, hinder } of hindrances) {
  test(`${who} a user goes on with the data of the last time`, async ({ page }) => {
    await openHome(page)
    await hinder(page)
    await page.reload()
    await expect(home(page)).toBeVisible()
  })
}

test('an outdated app leads nowhere', async ({ page, server }) => {
  await page.goto('/')
  const outdated = { success: false, message: 'E0400: Please update the app' }
  await server.answers({ path: 'login', body: outdated })
  await signIn(page, ADVISER)
  await expect(page.getByRole('dialog', { name: 'App Outdated' })).toBeVisible()
  await expect(page.getByRole('dialog', { name: 'Loading' })).toHaveCount(0)
  expect(await page.getByRole('status').textContent(), 'messages, which would go by themselves').toBe('')

  await page.reload()
  await server.answers({ path: 'syncSA', body: outdated })
  const letGo = await holdAnswer(page, 'syncMasterData')
  await signIn(page, ADVISER)
  await expect(page.getByRole('dialog', { name: 'App Outdated' })).toBeVisible()
  letGo()
  await page.waitForTimeout(2000) // the home screen would have come
  await expect(page.getByRole('dialog', { name: 'App Outdated' })).toBeVisible()
})

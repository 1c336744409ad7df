import { addDays, differenceInMinutes, endOfMonth, format, set, subDays } from 'date-fns'
import type { Memo } from '../../src/api/notifications'
import type { Price } from '../../src/api/vehicles'
import { MANAGER } from '../users'
import { expect, test } from './app'
import { beAwayFor } from './beAwayFor'
import { openHome } from './openHome'
import { openMore } from './openMore'
import type { TestServer } from './TestServer'

const untilMorning = () => differenceInMinutes(addDays(set(new Date(), { hours: 8 }), 1), new Date())

const paths = async (server: TestServer) => (await server.requests()).map(({ path }) => path)

/** Home and the tabs beside it have all asked for what they show. */
const opened = (server: TestServer) =>
  expect
    .poll(() => paths(server))
    .toEqual(
      expect.arrayContaining(['dashboard', 'syncBookings', 'syncNotifications', 'syncEvents', 'syncLeadActivities']),
    )

/** What others do while the user sleeps. */
async function goOnOvernight(server: TestServer) {
  const memos = await server.data<Memo>('memos')
  await server.setData('memos', [...memos, { ...memos[0], memoId: 'overnight', title: 'New prices from today' }])

  const contacts = await server.data<Record<string, unknown>>('contacts')
  const own = contacts.find(({ salesPersonId }) => salesPersonId === '1001')
  const lead = { ...own, leadId: 'overnight', callingName: 'Aamir Marzuki', modifiedDate: null }
  await server.setData('contacts', [...contacts, lead])

  const events = await server.data<Record<string, unknown>>('events')
  const [startDate, endDate] = [0, 3].map((days) => format(addDays(new Date(), days), 'yyyy-MM-dd'))
  const event = { ...events[0], campaignId: 'overnight', title: 'Breakfast Sale', startDate, endDate }
  await server.setData('events', [...events, event])
  await server.clearRequests()
}

test('who takes up the app in the morning finds what came overnight, without a tap', async ({ page, server }) => {
  await openHome(page)
  await opened(server)
  const bell = page.getByRole('button', { name: /^Notifications/ })
  const unread = async () => Number(/\d+/.exec((await bell.getAttribute('aria-label')) ?? '')?.[0] ?? 0)
  const before = await unread()

  await beAwayFor(page, untilMorning(), () => goOnOvernight(server))
  await expect(page.getByRole('heading', { name: 'Good' })).toContainText('Good Morning')
  await expect(page.getByRole('region', { name: 'Recent Contacts' })).toContainText('Aamir')
  await expect.poll(unread).toBe(before + 1)
  const asked = await paths(server)
  expect(asked).toContain('dashboard')
  expect(asked.length).toBeLessThan(10)
  expect(asked).toEqual([...new Set(asked)])

  await page.getByRole('button', { name: 'Reminders', exact: true }).click()
  await expect(page.getByRole('list', { name: 'Reminders' })).toContainText('Breakfast Sale')
})

test('cars cost what they cost today, wherever the user had left the app', async ({ page, server }) => {
  const becomeDearer = async () => {
    const prices = await server.data<Price>('prices')
    const dearer = prices.map((price) => ({ ...price, sellingPrice: (Number(price.sellingPrice) + 1000).toFixed(2) }))
    await server.setData('prices', dearer)
    await server.clearRequests()
  }
  const asked = async () => (await paths(server)).filter((path) => path === 'syncMasterData').length
  await openMore(page)
  await page.getByRole('button', { name: 'Loan Calculator' }).click()
  await page.getByRole('button', { name: 'Choose Vehicle Model' }).click()
  await page.getByRole('button', { name: 'BANJARAN' }).click()
  await page.getByLabel('Variants').selectOption('Banjaran 1.5 AX')
  const price = page.getByText('Estimated Selling Price').locator('xpath=following-sibling::dd')
  await expect(price).toHaveText('RM 112,243.30')
  await beAwayFor(page, untilMorning(), becomeDearer)
  await expect(price).toHaveText('RM 113,243.30')
  expect(await asked()).toBe(1)

  await page.goBack()
  await page.getByRole('button', { name: 'Catalogue' }).click()
  const banjaran = page.getByRole('listitem').filter({ hasText: 'Banjaran' })
  const before = await banjaran.textContent()
  await beAwayFor(page, untilMorning(), becomeDearer)
  await expect(banjaran).not.toHaveText(before ?? '')
  expect(await asked()).toBe(1)
})

test('a glance at something else asks for nothing, and nothing that was chosen changes', async ({ page, server }) => {
  await openHome(page, MANAGER)
  await opened(server)
  const month = page.getByRole('combobox', { name: 'Month' })
  const earlier = format(subDays(set(new Date(), { date: 1 }), 1), 'MMMM')
  await month.selectOption(earlier)
  const figures = async () => (await paths(server)).filter((path) => path === 'dashboard').length
  await expect.poll(figures).toBe(2)

  await beAwayFor(page, 0.5)
  await server.answers({ path: 'dashboard', status: 500 })
  const refused = page.waitForResponse((response) => response.status() === 500)
  await beAwayFor(page, 5)
  await (await refused).finished()
  // A notice would be drawn by now.
  await page.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn, 100))))
  expect(await figures()).toBe(3)
  await expect(month.locator('option:checked')).toHaveText(earlier)
  await expect(page.getByRole('button', { name: 'The figures could not be loaded' })).toHaveCount(0)
})

test('whoever has scrolled a list stays with the rows they see, whatever comes before them', async ({
  page,
  server,
}) => {
  await openHome(page)
  await page.getByRole('button', { name: 'Contacts', exact: true }).click()
  const row = (place: number) => page.getByRole('list', { name: 'Contacts' }).locator(`[aria-posinset="${place}"]`)
  const top = async (place: number) => (await row(place).boundingBox())?.y ?? 0
  await row(3).evaluate((element) => element.scrollIntoView())
  const name = await row(3).getByRole('article').getAttribute('aria-label')
  const before = await top(3)
  await beAwayFor(page, 5, () => goOnOvernight(server))
  await expect(row(4).getByRole('article')).toHaveAccessibleName(name ?? '')
  await expect.poll(async () => Math.abs((await top(4)) - before)).toBeLessThanOrEqual(1)
})

for (const way of ['Team Perf.', /Team's Lead/]) {
  test(`whoever takes up the team behind ${way} in a new month finds that month`, async ({ page, server }) => {
    const evening = set(endOfMonth(new Date()), { hours: 18 })
    await page.clock.setFixedTime(evening)
    await openHome(page, MANAGER)
    await page.getByRole('button', { name: way }).click()
    const month = async () => {
      const asked = (await server.requests()).filter(({ path }) => path === 'amrmtm/getLeadsForEngagementRate')
      return asked.at(-1)?.query.month
    }
    await expect.poll(month).toBe(format(evening, 'M'))
    await expect(page.getByRole('list', { name: 'Leads' }).getByRole('button').first()).toBeVisible()
    await beAwayFor(page, 14 * 60)
    await expect.poll(month).toBe(format(addDays(evening, 1), 'M'))
  })
}

test('a phone that wakes up without connection shows what it has, and asks once it has one', async ({
  page,
  server,
}) => {
  await openHome(page)
  const contacts = page.getByRole('region', { name: 'Recent Contacts' })
  await expect(contacts.getByRole('listitem').first()).toBeVisible()
  await page.context().setOffline(true)
  await beAwayFor(page, untilMorning(), () => goOnOvernight(server))
  await expect(contacts.getByRole('listitem').first()).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await page.context().setOffline(false)
  await expect(contacts).toContainText('Aamir')
})

test('a phone that wakes up in a Wi-Fi that wants to be signed in to asks again after that', async ({
  page,
  server,
}) => {
  await openHome(page)
  await opened(server)
  const signInPage = { contentType: 'text/html', body: '<h1>Welcome to our hotel</h1>' }
  const caught: string[] = []
  await page.route('**/api/**', (route) => {
    caught.push(route.request().url().replace(/.*\//, ''))
    return route.fulfill(signInPage)
  })
  await beAwayFor(page, untilMorning(), () => goOnOvernight(server))
  await expect(page.getByRole('heading', { name: 'Good' })).toContainText('Good Morning')
  // Whatever is asked later would reach the server.
  await expect
    .poll(() => caught)
    .toEqual(
      expect.arrayContaining([
        expect.stringContaining('dashboard'),
        ...['syncNotifications', 'syncBookings', 'syncLeadsCustomers', 'syncLeadActivities'],
      ]),
    )
  await page.unroute('**/api/**')
  await beAwayFor(page, 0.2)
  await expect(page.getByRole('region', { name: 'Recent Contacts' })).toContainText('Aamir')
})

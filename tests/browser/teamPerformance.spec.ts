import { MANAGER, REGIONAL_MANAGER } from '../users'
import { expect, test } from './app'
import { openHome } from './openHome'

test('a manager finds the team behind its tab, and each adviser behind a row', async ({ page, server }) => {
  await openHome(page, MANAGER)
  await server.answers({ path: 'amrmtm/getLeadsForEngagementRate', status: 500, body: 'oops' })
  await page.getByRole('button', { name: 'Team Perf.' }).click()
  await page.getByRole('button', { name: 'Try again' }).click()
  const leads = page.getByRole('list', { name: 'Leads' }).getByRole('button')
  await expect(leads.first()).toContainText('Contacted')
  const asked = (await server.requests()).filter(({ path }) => path === 'amrmtm/getLeadsForEngagementRate')
  for (const { query } of asked) expect(query).toMatchObject({ month: `${new Date().getMonth() + 1}` })
  await expect(page.getByRole('button', { name: 'Try again' })).toHaveCount(0)
  await expect(page.locator('[data-screen]'), 'all figures have come').not.toContainText('not known yet')
  await expect(page.getByText('All items displayed').first()).toBeVisible()

  for (const [tab, screen] of [
    ['Bookings', 'AdviserBookings'],
    ['Prospects', 'AdviserProspects'],
    ['Leads', 'AdviserLeads'],
  ] as const) {
    await page.getByRole('tab', { name: tab }).click()
    await page.getByRole('list', { name: tab }).getByRole('button').first().click()
    await expect(page.locator(`[data-screen=${screen}]`)).toBeVisible()
    await page.goBack()
    await expect(page.locator('[data-screen]')).toHaveCount(1)
  }
})

test('behind each figure of the management stand the dealers, and below a dealer the same of its people', async ({
  page,
  server,
}) => {
  await openHome(page, REGIONAL_MANAGER)
  await server.clearRequests()
  const screens = page.locator('[data-screen]')
  for (const [figure, kind, people] of [
    ['Registration Target', 'Registrations'],
    ['Prospects', 'Hot', "Sales Advisor's Prospects"],
    ['Test Drive', 'TEST DRIVE', "Sales Advisor's Test Drive"],
    ['Bookings', 'Bookings'],
  ] as const) {
    await page.getByRole('button', { name: figure }).click()
    for (const level of [1, 2, 3]) {
      const row = screens.nth(level).getByRole('listitem').first()
      await expect(row).toContainText(kind)
      if (level < 3 || people) await row.getByRole('button').click()
    }
    if (people) await expect(screens.nth(4)).toContainText(people)
    for (let left = people ? 4 : 3; left > 0; left--) {
      await page.goBack()
      await expect(screens).toHaveCount(left)
    }
  }
  const asked = (await server.requests()).filter(({ path }) => path.startsWith('amrmtm/'))
  for (const { query } of asked) expect(query).toMatchObject({ month: `${new Date().getMonth() + 1}` })
})

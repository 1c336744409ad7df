import type { Page } from '@playwright/test'
import { ADVISER, MANAGER, SELLS_ELECTRIC_CARS } from '../users'
import { expect, test } from './app'
import { beAwayFor } from './beAwayFor'
import { openHome } from './openHome'
import { press } from './press'

async function pickAina(page: Page) {
  await page.getByRole('searchbox', { name: 'Search for Sales Advisor Name' }).fill('nur aina')
  await page.getByRole('button', { name: 'Nur Aina binti Zulkarnain' }).click()
  await press(page, 'Yes, Confirm')
}

async function assignToAina(page: Page) {
  await pickAina(page)
  await page.getByRole('dialog').getByText('Leads Successfully').click()
}

test('a manager hands out the leads, and the adviser has them', async ({ page, browser, baseURL, server }) => {
  // Chance may have named a lead like one of the adviser's contacts.
  const name = 'Abang Hamdan'
  const names = { firstName: 'Abang', lastName: 'Hamdan', callingName: name }
  const contacts = await server.data<{ leadId: string }>('contacts')
  await server.setData(
    'contacts',
    contacts.map((row) => (row.leadId === 'lead-1' ? { ...row, ...names } : row)),
  )
  await openHome(page, MANAGER)
  await press(page, 'More')
  await press(page, 'New Leads')
  const first = page.getByRole('article', { name })
  await first.getByRole('button', { name: 'More' }).click()
  // To a button that still moves, the test would scroll the tabs.
  await first.evaluate((card) => Promise.all(card.getAnimations({ subtree: true }).map(({ finished }) => finished)))
  await first.getByRole('button', { name: 'Assign To' }).click()
  await assignToAina(page)

  // From a card the way leads back to where the leads were opened.
  await press(page, 'New Leads')
  await expect(page.getByText('39 Leads')).toBeVisible()
  const assigned = page.getByRole('tabpanel', { name: 'Assigned', exact: true }).getByText(/\d+ Assigned Leads/)
  const openTab = (name: string) => page.getByRole('tab', { name, exact: true }).click()
  await openTab('Assigned')
  const before = Number.parseInt((await assigned.textContent()) ?? '', 10)
  await openTab('Not Assigned')
  await server.clearRequests()
  await press(page, 'Assign Leads')
  await expect(
    page.getByRole('list', { name: 'Leads' }).getByRole('listitem').first(),
    'is read once',
  ).toMatchAriaSnapshot(`
      - listitem:
        - /children: equal
        - checkbox
    `)
  for (const index of [0, 1]) await page.getByRole('checkbox').nth(index).check()
  await expect(page.getByRole('status').filter({ hasText: '2 Selected' })).toBeVisible()
  await press(page, 'Next>')
  await assignToAina(page)

  await expect(page.getByText('37 Leads')).toBeVisible()
  const countLongLoads = async () => (await server.requests()).filter(({ path }) => path === 'leads/assigned').length
  expect(await countLongLoads()).toBe(0)
  await beAwayFor(page, 5)
  await openTab('Assigned')
  await expect(assigned).toHaveText(`${before + 2} Assigned Leads`)
  expect(await countLongLoads()).toBe(1)
  await openTab('Not Assigned')
  await press(page, 'Assign Leads')
  await page.getByRole('searchbox', { name: 'Search for Client Name' }).fill('nobody')
  await press(page, 'Auto Assign')
  await expect(page.getByRole('dialog')).toContainText('all 37 new leads')
  await press(page, 'Yes, Auto Assign')
  await page.getByRole('dialog').getByText('Leads auto assigned!').click()
  await expect(page.getByRole('tabpanel').getByText('No leads to display')).toBeVisible()

  const phone = await browser.newPage({ baseURL })
  await openHome(phone, ADVISER)
  await press(phone, 'Contacts')
  await phone.getByRole('searchbox').fill(name)
  await expect(phone.getByRole('article', { name })).toContainText('Assigned by Chong Mei Xuan')
  await phone.close()
})

test('a manager hands out a pre-booking, but none that a colleague has given out meanwhile', async ({
  page,
  server,
}) => {
  await openHome(page, MANAGER)
  await page.getByRole('button', { name: 'Pre-Booking (Not Assigned)' }).click()
  const choose = async () => {
    await press(page, 'Assign Pre-Booking')
    await page.getByRole('checkbox').first().check()
    await press(page, 'Next>')
  }
  await choose()
  await pickAina(page)
  await page.getByRole('dialog').getByText('PreBooks Successfully').click()

  await choose()
  const bookings = await server.data<{ bookingStatus: string }>('bookings')
  // Without a date it is new at any time.
  const taken = { salesPersonId: SELLS_ELECTRIC_CARS, assignBy: 'colleague', modifiedDate: null }
  const given = bookings.map((row) => (row.bookingStatus === 'PRE_BOOKING' ? { ...row, ...taken } : row))
  await server.setData('bookings', given)
  await pickAina(page)
  await expect(page.getByText('Somebody else has assigned one of these pre-bookings')).toBeVisible()
  await press(page, 'OK')
  await expect(page.getByText('No pre-bookings to display')).toBeVisible()
})

import type { Page } from '@playwright/test'
import { DATE_TIME, dateToString } from '../../src/qel/core/QELDTUtil'
import { CORPORATE_ADVISER, MANAGER } from '../users'
import { expect, test } from './app'
import { holdAnswer } from './holdAnswer'
import { openHome } from './openHome'
import type { TestServer } from './TestServer'

const strip = (page: Page, name: string) => page.getByRole('region', { name }).getByRole('listitem')
const screens = (page: Page) => page.locator('[data-screen]')

/** A contact of the adviser who was changed last, and who wants no electric car. */
async function addNewestContact(server: TestServer) {
  const contacts = await server.data<Record<string, unknown>>('contacts')
  const own = contacts.find(({ salesPersonId, evStatus }) => salesPersonId === '1001' && !evStatus)
  const names = { callingName: 'Zulaikha', firstName: 'Zulaikha', lastName: 'Marzuki' }
  const modifiedDate = dateToString(new Date(), DATE_TIME)
  await server.setData('contacts', [...contacts, { ...own, ...names, leadId: 'newest', modifiedDate }])
}

test('a booking that was left half done waits at home, and goes on with a tap', async ({ page, server }) => {
  await addNewestContact(server)
  await openHome(page)
  await expect(strip(page, 'Recent Drafts')).toHaveText('No Recent Draft')
  await strip(page, 'Recent Contacts').filter({ hasText: 'Zulaikha' }).getByRole('button').dblclick()
  await page.getByRole('button', { name: 'Add booking' }).click()
  await page.getByRole('button', { name: 'Normal Booking' }).click()
  await expect(page.getByRole('heading', { name: 'STEP 1' })).toBeVisible()
  await page.getByRole('button', { name: 'Close' }).click()
  await page.getByRole('button', { name: 'Save Draft' }).click()
  await page.getByRole('button', { name: 'Back' }).click()

  await expect(screens(page)).toHaveCount(1)
  const draft = strip(page, 'Recent Drafts')
  await expect(draft).toContainText('Zulaikha')
  await page.getByRole('region', { name: 'Recent Drafts' }).getByRole('button', { name: 'View More' }).click()
  await expect(page.getByRole('tab', { name: 'Draft' })).toHaveAttribute('aria-selected', 'true')
  await page.goBack()
  await draft.getByRole('button').dblclick()
  await expect(page.getByRole('heading', { name: 'Add Booking - Normal' })).toBeVisible()
  await expect(screens(page)).toHaveCount(2)
})

test('a manager reads no zeros as figures, and one tap brings what is missing', async ({ page, server }) => {
  await openHome(page, MANAGER)
  const approvals = page.getByRole('button', { name: 'Bookings Approval' })
  await expect(approvals).toHaveText(/^[1-9]/)
  const known = await approvals.textContent()

  await server.answers({ path: 'dashboard', status: 500 })
  await page.reload()
  const notice = page.getByRole('button', { name: 'The figures could not be loaded' })
  await expect(approvals, 'who listens does not see the grey').toContainText('not known yet')
  await notice.dblclick()
  await expect(notice).toHaveCount(0)
  await expect(approvals).toHaveText(known ?? '')
})

test('a card that comes before the first one at home is in sight', async ({ page, server }) => {
  await addNewestContact(server)
  const letGo = await holdAnswer(page, 'tulmPlus/syncLeadsCustomers')
  await openHome(page)
  const first = strip(page, 'Recent Contacts').first()
  await first.scrollIntoViewIfNeeded()
  await expect(first).not.toContainText('Zulaikha')
  letGo()
  await expect(first).toContainText('Zulaikha')
  await expect(first).toBeInViewport({ ratio: 0.9 })
})

test('the bar of quotations opens those that it counts', async ({ page }) => {
  await openHome(page, CORPORATE_ADVISER)
  const bar = page.getByRole('button', { name: /^\d+ Quotation$/ })
  await expect(bar).toHaveText(/^[1-9]/)
  const count = parseInt((await bar.textContent()) ?? '', 10)
  await bar.click()
  await expect(page.getByRole('tab', { name: 'Rejected' })).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByText(`Rejected count: ${count}`)).toBeVisible()
})

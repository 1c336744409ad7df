import type { Page } from '@playwright/test'
import { MANAGER } from '../users'
import { expect, test } from './app'
import { openHome } from './openHome'

const strip = (page: Page, name: string) => page.getByRole('region', { name }).getByRole('listitem')
const screens = (page: Page) => page.locator('[data-screen]')

test('a booking that was left half done waits at home, and goes on with a tap', async ({ page }) => {
  await openHome(page)
  await expect(strip(page, 'Recent Drafts')).toHaveText('No Recent Draft')
  const contact = strip(page, 'Recent Contacts').first()
  const name = await contact.getByRole('strong').first().textContent()
  await contact.getByRole('button').dblclick()
  await page.getByRole('button', { name: 'Add booking' }).click()
  await page.getByRole('button', { name: 'Normal Booking' }).click()
  await expect(page.getByRole('heading', { name: 'STEP 1' })).toBeVisible()
  await page.getByRole('button', { name: 'Close' }).click()
  await page.getByRole('button', { name: 'Save Draft' }).click()
  await page.getByRole('button', { name: 'Back' }).click()

  await expect(screens(page)).toHaveCount(1)
  const draft = strip(page, 'Recent Drafts')
  await expect(draft).toContainText(name ?? '')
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
  await notice.dblclick()
  await expect(notice).toHaveCount(0)
  await expect(approvals).toHaveText(known ?? '')
})

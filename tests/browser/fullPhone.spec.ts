import type { Page } from '@playwright/test'
import { ADVISER } from '../users'
import { expect, test } from './app'
import { beAwayFor } from './beAwayFor'
import { fillSale, next, openBookingForm, step } from './bookingForm'
import { fillForm } from './fillForm'
import { press } from './press'
import { signIn } from './signIn'

/** The returned function makes room again. */
async function fillUp(page: Page): Promise<() => Promise<unknown>> {
  const browser = await page.context().newCDPSession(page)
  const { origin } = new URL(page.url())
  await browser.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 1000 })
  return () => browser.send('Storage.overrideQuotaForOrigin', { origin })
}

test('a full phone says so, and can be used once there is room', async ({ page }) => {
  await page.goto('/')
  await page.getByLabel('NRIC No.').waitFor()
  const makeRoom = await fillUp(page)
  await signIn(page, ADVISER)
  await expect(page.getByRole('status')).toContainText('This phone is full.')

  await makeRoom()
  await signIn(page, ADVISER)
  await expect(page.getByRole('heading', { name: 'Good' })).toBeVisible()
})

test('a booking that a full phone cannot keep is still open when its user signs in again', async ({ page, server }) => {
  await openBookingForm(page, 'Normal')
  await fillUp(page)
  await fillSale(page)
  await fillForm(page, { texts: { 'First Name': 'AMINAH' } })
  await page.getByRole('checkbox', { name: 'PDPA' }).check()
  await beAwayFor(page, 2, () => server.setData('sessions', []))
  await press(page, 'Proceed to Login')
  await signIn(page, ADVISER)
  await expect(page.getByRole('textbox', { name: 'First Name' })).toHaveValue('AMINAH')
  await next(page).click()
  await expect(step(page, 'STEP 3: Vehicle Model & Price Detail')).toBeVisible()
})

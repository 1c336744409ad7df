import type { Locator, Page } from '@playwright/test'
import { CORPORATE_ADVISER, MANAGER } from '../users'
import { expect, test } from './app'
import { chooseCar, fillSale, next, openBookingForm, step } from './bookingForm'
import { openHome } from './openHome'
import { press } from './press'

/** How much slower the page's animations run meanwhile, so that a busy machine's delays don't count. */
const SLOWNESS = 5

/** A finger that comes down on the same spot again 300 ms later, whatever is there by then. */
async function tapTwice(page: Page, target: Locator) {
  await target.click({ trial: true })
  const { x, y, width, height } = (await target.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  const devTools = await page.context().newCDPSession(page)
  await devTools.send('Animation.enable')
  await devTools.send('Animation.setPlaybackRate', { playbackRate: 1 / SLOWNESS })
  await page.touchscreen.tap(x + width / 2, y + height / 2)
  await page.waitForTimeout(300 * SLOWNESS)
  await page.touchscreen.tap(x + width / 2, y + height / 2)
  await devTools.send('Animation.setPlaybackRate', { playbackRate: 1 })
  await devTools.detach()
}

test('a booking is approved only by who has seen both questions', async ({ page, server }) => {
  await openHome(page, MANAGER)
  await press(page, 'More')
  await press(page, 'Bookings Approval')
  await page.getByRole('tabpanel', { name: 'Pending' }).getByRole('listitem').first().getByRole('button').click()
  await press(page, 'APPROVE')
  await tapTwice(page, page.getByRole('dialog').getByRole('button', { name: 'APPROVE' }))
  const question = page.getByRole('dialog', { name: 'Please confirm on the Estimated Delivery Date' })
  await expect(question).toBeVisible()
  expect((await server.requests()).filter(({ path }) => /approve/i.test(path))).toEqual([])

  await question.getByRole('button', { name: 'Confirm' }).click()
  await expect(page.getByText('1 Booking approved!')).toBeVisible()
})

test('a quotation is not sent by the tap that opens it, or by the one that adds a car', async ({ page, server }) => {
  await openHome(page, CORPORATE_ADVISER)
  await press(page, 'More')
  await press(page, 'Quotations')
  await page.getByRole('tab', { name: 'Rejected' }).click()
  const fleets = page.getByRole('tabpanel', { name: 'Rejected' }).getByRole('listitem').filter({ hasText: 'Fleet: 2' })
  await fleets.first().getByRole('button').click()
  await tapTwice(page, page.getByRole('button', { name: 'Edit', exact: true }))
  const cars = page.getByRole('list', { name: 'Vehicles' }).getByRole('listitem')
  await expect(cars).toHaveCount(2)

  await page.getByRole('button', { name: 'Add Vehicle' }).click()
  await chooseCar(page, 'Rentak')
  await tapTwice(page, page.getByRole('button', { name: 'Add to Fleet' }))
  await expect(cars).toHaveCount(3)
  await expect(page.getByRole('heading', { name: 'Adding Vehicle' })).toHaveCount(0)
  expect((await server.requests()).filter(({ method, path }) => method !== 'GET' && /quotation/i.test(path))).toEqual(
    [],
  )
})

test('no step of a booking is skipped unseen', async ({ page }) => {
  await openBookingForm(page, 'Normal')
  await fillSale(page)
  await page.getByRole('checkbox', { name: 'PDPA' }).check()
  await next(page).click()
  await chooseCar(page, 'Rentak')
  await press(page, 'Back')
  await tapTwice(page, next(page))
  await expect(step(page, 'STEP 3: Vehicle Model & Price Detail')).toBeVisible()
  await tapTwice(page, next(page))
  await expect(step(page, 'STEP 4: Normal Booking Summary')).toBeVisible()
  await expect(page.getByText('Please make sure you have read')).toHaveCount(0)
  await tapTwice(page, page.getByRole('button', { name: 'Back', exact: true }))
  await expect(step(page, 'STEP 3: Vehicle Model & Price Detail')).toBeVisible()
})

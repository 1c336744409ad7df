import type { Locator, Page } from '@playwright/test'
import { CORPORATE_ADVISER, MANAGER } from '../users'
import { expect, test } from './app'
import { chooseCar, fillSale, next, openBookingForm, step } from './bookingForm'
import { drag } from './drag'
import { openHome } from './openHome'
import { press } from './press'

/** How much slower the page's animations run meanwhile, so that a busy machine's delays don't count. */
const SLOWNESS = 5

interface Spot {
  readonly x: number
  readonly y: number
}

/** A finger that comes down on the same spot again 300 ms later, whatever is there by then: to tap, or to do `more`. */
async function tapTwice(page: Page, target: Locator, more = ({ x, y }: Spot) => page.touchscreen.tap(x, y)) {
  await target.click({ trial: true })
  const { x, y, width, height } = (await target.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  const devTools = await page.context().newCDPSession(page)
  await devTools.send('Animation.enable')
  await devTools.send('Animation.setPlaybackRate', { playbackRate: 1 / SLOWNESS })
  const spot = { x: x + width / 2, y: y + height / 2 }
  await page.touchscreen.tap(spot.x, spot.y)
  await page.waitForTimeout(300 * SLOWNESS)
  await more(spot)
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

test('a finger that draws or scrolls from the spot does so', async ({ page }) => {
  const swipe = ({ x, y }: Spot) => drag(page, { x, y }, { x: x + 40, y: y - 100 })
  await openHome(page)
  await press(page, 'Contacts')
  await tapTwice(page, page.getByRole('article').nth(1), swipe)
  const details = page.getByRole('main')
  await expect.poll(() => details.evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(50)

  await openBookingForm(page, 'Normal')
  await fillSale(page)
  await page.getByRole('checkbox', { name: 'PDPA' }).check()
  await next(page).click()
  await chooseCar(page, 'Rentak')
  await next(page).click()
  const pad = page.getByRole('img', { name: 'Signature pad' })
  const open = page.getByRole('button', { name: 'Sign', exact: true })
  await tapTwice(page, open)
  await expect(pad).toHaveAccessibleName('Signature pad, empty')
  await page.goBack()
  await tapTwice(page, open, swipe)
  await expect(pad).toHaveAccessibleName('Signature pad, signed')
})

test('one row of a form is removed at a time', async ({ page }) => {
  await openHome(page)
  await press(page, 'Add')
  await press(page, 'Add New Prospect')
  const remove = page.getByRole('button', { name: 'Remove contact number' })
  for (const count of [1, 2, 3]) {
    await press(page, 'Add another contact number')
    await expect(remove).toHaveCount(count)
  }
  await tapTwice(page, remove.first())
  await expect(remove).toHaveCount(2)
})

test('a lead that makes room for "Assign To" is not assigned yet', async ({ page }) => {
  await openHome(page, MANAGER)
  await press(page, 'More')
  await press(page, 'New Leads')
  const lead = page.getByRole('article').first()
  await tapTwice(page, lead.getByRole('button', { name: 'More' }))
  await expect(lead.getByRole('button', { name: 'Assign To' })).toBeInViewport({ ratio: 0.9 })
})

import type { Page } from '@playwright/test'
import { ADVISER } from '../users'
import { expect, test } from './app'
import { chooseCar, fillSale, next, openBookingForm, sign, step } from './bookingForm'
import { choosePhoto, takePhoto } from './photos'
import { press } from './press'
import { signIn } from './signIn'

interface Booking {
  readonly bookingId: string
}

const UPLOAD = 'uploadBookingNricSignature'

const drafts = (page: Page) => page.getByRole('list', { name: 'Drafts' }).getByRole('button')

async function openDrafts(page: Page) {
  await press(page, 'More')
  await press(page, 'Bookings')
  await page.getByRole('tab', { name: 'Draft' }).click()
}

/** Fills in a booking up to its summary, with the front of the card alone saved. */
async function fill(page: Page) {
  await openBookingForm(page, 'Normal')
  await fillSale(page)
  await page.getByRole('checkbox', { name: 'PDPA' }).check()
  await press(page, 'Scan NRIC')
  const card = page.getByRole('dialog', { name: 'Scan NRIC Card' })
  await card.getByRole('button', { name: 'Tap to scan the front' }).click()
  await choosePhoto(page, 'Camera', 'front.jpg', await takePhoto(page, { width: 400, height: 300 }))
  await press(page, 'Done')
  await card.getByRole('img', { name: 'Front of NRIC Card' }).waitFor()
}

async function complete(page: Page) {
  await next(page).click()
  await chooseCar(page, 'Rentak')
  await next(page).click()
  await sign(page)
}

async function submit(page: Page) {
  await page.getByRole('checkbox', { name: 'Terms' }).check()
  await press(page, 'Confirm')
}

const answer = (page: Page) =>
  page.getByRole('dialog', { name: 'Booking', exact: true }).getByRole('button', { name: 'Submit' }).click()

/** Goes on with the only draft, on the summary. */
async function resume(page: Page) {
  await openDrafts(page)
  await expect(drafts(page)).toHaveCount(1)
  await drafts(page).click()
  await press(page, 'Yes')
  await expect(step(page, 'STEP 4: Normal Booking Summary')).toBeVisible()
  await expect(page.getByRole('img', { name: 'Signature of the customer' })).toBeVisible()
}

test('a booking outlives each session that ends while it is sent, and the app, and is sent once', async ({
  page,
  server,
}) => {
  const before = await server.data<Booking>('bookings')
  await fill(page)
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
  await complete(page)

  const body = { success: false, message: 'E0010: Your session has expired' }
  for (const path of ['checkSignature', UPLOAD, 'syncBookings']) {
    await server.answers({ path, body })
    await submit(page)
    if (path !== 'checkSignature') await answer(page)
    await press(page, 'Proceed to Login')
    await signIn(page, ADVISER)
    await resume(page)
  }

  await server.answers({ path: UPLOAD, delay: 600_000 })
  await server.clearRequests()
  await submit(page)
  await answer(page)
  await expect.poll(async () => (await server.requests()).some(({ path }) => path === UPLOAD)).toBe(true)
  await page.reload()
  await resume(page)

  await submit(page)
  await answer(page)
  await page.getByText('Booking submitted!').click()
  await expect(page.getByText('No drafts to display')).toBeVisible()
  const known = new Set(before.map(({ bookingId }) => bookingId))
  const sent = (await server.data<Booking>('bookings')).filter(({ bookingId }) => !known.has(bookingId))
  expect(sent).toHaveLength(1)
  const pictures = await server.data<Booking & { name: string }>('bookingPictures')
  const names = pictures.filter(({ bookingId }) => bookingId === sent[0]?.bookingId).map(({ name }) => name)
  expect(names.sort()).toEqual(['nric_front', 'signature'])
})

test('an app that ends while the camera is open has lost no photo', async ({ page }) => {
  await fill(page)
  await page.getByRole('dialog').getByRole('button', { name: 'Tap to scan the back' }).click()
  const chooser = page.waitForEvent('filechooser')
  await press(page, 'Camera')
  await chooser
  await page.reload()

  await openDrafts(page)
  await drafts(page).click()
  await press(page, 'Yes')
  await expect(page.getByRole('button', { name: 'Front of NRIC Card' })).toBeVisible()
  await expect(page.getByRole('checkbox', { name: 'PDPA' })).toBeChecked()
})

import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { fillSale, next, openBookingForm, step } from './bookingForm'
import { openHome } from './openHome'
import { press } from './press'

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true, level: 1 })

async function openContacts(page: Page) {
  await openHome(page)
  await press(page, 'Contacts')
  await page.getByRole('article').first().waitFor()
}

test('who comes back from the eighth contact of a list is there again', async ({ page }) => {
  await openContacts(page)
  const cards = page.getByRole('list', { name: 'Contacts' })
  const eighth = cards.locator('[aria-posinset="8"]').getByRole('button')
  await expect(async () => {
    await cards.getByRole('listitem').last().scrollIntoViewIfNeeded()
    await eighth.first().focus({ timeout: 1000 })
  }).toPass()
  const before = await eighth.first().boundingBox()

  await page.keyboard.press('Enter')
  await expect(heading(page, 'Contact Detail')).toBeFocused()
  await page.keyboard.press('Tab')
  await press(page, 'View Bookings >')
  await expect(heading(page, 'Booking History')).toBeFocused()
  await page.goBack()
  await expect(page.getByRole('button', { name: 'View Bookings >' })).toBeFocused()
  await page.goBack()
  await expect(eighth.first()).toBeFocused()
  expect(await eighth.first().boundingBox()).toEqual(before)
  await page.keyboard.press('Tab')
  await expect(eighth.nth(1)).toBeFocused()
})

test('the phone’s keyboard stays away from who comes back to where they typed', async ({ page }) => {
  await openContacts(page)
  const search = page.getByRole('searchbox')
  await search.fill('a')
  // On an iPhone a tapped button leaves the focus where it is.
  await page.getByRole('article').first().getByRole('button').first().dispatchEvent('click')
  await expect(heading(page, 'Contact Detail')).toBeFocused()
  await page.goBack()
  await expect(page.getByRole('search').locator('div:focus')).toBeVisible()
  await page.keyboard.press('Tab')
  await expect(search).toBeFocused()
})

test('who has a keyboard of their own stays in the field, and on the button, that they use', async ({ page }) => {
  await openContacts(page)
  const search = page.getByRole('searchbox')
  await search.fill('a')
  await search.press('Enter')
  await expect(search).not.toBeFocused()
  await page.keyboard.press('Shift+Tab')
  await search.press('Enter')
  await expect(search).toBeFocused()
  await page.getByRole('article').first().getByRole('button').first().dispatchEvent('click')
  await expect(heading(page, 'Contact Detail')).toBeFocused()
  await page.goBack()
  await expect(search).toBeFocused()

  const refresh = page.getByRole('button', { name: 'Refresh' })
  await refresh.press('Enter')
  await expect(refresh).toBeEnabled()
  await expect(refresh).toBeFocused()
})

test('each step of a booking is entered by its heading, and what is missing in it by its field', async ({ page }) => {
  await openBookingForm(page, 'Normal')
  await expect(step(page, 'STEP 1: Booking Details')).toBeFocused()
  await next(page).press('Enter')
  await expect(page.getByLabel('JPJ Owner Category')).toBeFocused()
  await fillSale(page)
  await expect(step(page, 'STEP 2: Individual Details')).toBeFocused()
  await press(page, 'Back')
  await expect(step(page, 'STEP 1: Booking Details')).toBeFocused()

  const close = page.getByRole('button', { name: 'Close' })
  await close.press('Enter')
  await expect(page.getByRole('dialog', { name: 'Save as Draft' })).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(close).toBeFocused()
  await close.press('Enter')
  await press(page, 'Discard')
  await expect(page.getByRole('button', { name: 'Add booking' }).first()).toBeFocused()
})

test('a part of a screen that comes in the place of another is entered as well', async ({ page }) => {
  await openHome(page)
  await page.getByRole('button', { name: 'Appts.' }).click()
  await expect(page.getByRole('region', { name: 'Reminders', exact: true })).toBeFocused()
  await press(page, 'More')
  await press(page, 'Tutorial')
  for (const title of ['Your day at a glance', 'Start with the plus', 'Stay close to your customers']) {
    await expect(heading(page, title)).toBeFocused()
    await press(page, 'Next')
  }
})

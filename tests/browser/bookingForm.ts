import type { Page } from '@playwright/test'
import { fillForm } from './fillForm'
import { openHome } from './openHome'

/** A contact of the adviser's of whom all is known that a booking asks. */
const BUYER = 'Adib bin Rosli'

export const PAYMENT = { 'Finance Type': 'Cash', 'Registration Type': 'Individual' }
export const DELIVERY = {
  'Estimated Delivery Date': 'MARCH',
  'Estimated Delivery Day': '1ST 10 DAYS',
  'Preferred Excise Year': `${new Date().getFullYear()}`,
}

export const next = (page: Page) => page.getByRole('button', { name: 'Next >' })
export const step = (page: Page, name: string) => page.getByRole('heading', { name, exact: true, level: 2 })

/** Opens the form of a booking from the page of a contact. */
export async function openBookingForm(page: Page, kind: 'Normal' | 'Fleet') {
  await openHome(page)
  await page.getByRole('button', { name: 'Contacts', exact: true }).click()
  await page.getByRole('article', { name: BUYER }).getByRole('button', { name: 'Add booking' }).click()
  await page.getByRole('button', { name: `${kind} Booking` }).click()
  await step(page, 'STEP 1: Booking Details').waitFor()
}

/** Fills in the first step as for a person who buys one car, and goes on. */
export async function fillSale(page: Page) {
  await fillForm(page, { choices: { 'JPJ Owner Category': 'Orang Awam', ...PAYMENT, ...DELIVERY } })
  await next(page).click()
}

/** Puts a car into the form that is open. */
export async function chooseCar(page: Page, model: string) {
  await page.getByRole('button', { name: 'Choose Vehicle Model' }).click()
  await page.getByRole('dialog').getByRole('button', { name: model }).click()
  await page.getByLabel('Colors').locator('option:checked').waitFor({ state: 'attached' })
}

/** Draws the customer's signature on the summary. */
export async function sign(page: Page) {
  await page.getByRole('button', { name: 'Sign', exact: true }).click()
  const sheet = page.getByRole('dialog', { name: 'Signature' })
  await sheet.getByRole('img', { name: 'Signature pad' }).hover()
  await page.mouse.down()
  await page.mouse.move(100, 600, { steps: 8 })
  await page.mouse.up()
  await sheet.getByRole('button', { name: 'Confirm' }).click()
  await page.getByRole('img', { name: 'Signature of the customer' }).waitFor()
}

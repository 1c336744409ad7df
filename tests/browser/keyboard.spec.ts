import type { Locator, Page } from '@playwright/test'
import { expect, test } from './app'
import { step } from './bookingForm'
import { openHome } from './openHome'

/** Takes as many steps as it needs to a control. */
async function tabTo(page: Page, control: Locator) {
  await control.waitFor()
  for (let steps = 0; !(await control.evaluate((element) => element === document.activeElement)); steps++) {
    if (steps === 60) throw new Error(`No keys lead to ${control}`)
    await page.keyboard.press('Tab')
  }
}

test('a car is booked by keyboard alone, and whatever is pressed leads to what comes next', async ({ page }) => {
  const button = (name: string) => page.getByRole('button', { name }).first()
  const dialog = (name: string) => page.getByRole('dialog', { name })
  const field = (label: string) => page.getByLabel(label, { exact: true })
  const press = async (name: string, next: Locator, within: Page | Locator = page) => {
    await tabTo(page, within.getByRole('button', { name }).first())
    await page.keyboard.press('Enter')
    await expect(next).toBeFocused()
  }

  await openHome(page)
  await press('Contacts', button('Contacts'))
  await press('Add booking', dialog('Select Action:'))
  await press('Normal Booking', step(page, 'STEP 1: Booking Details'))
  await press('Next >', field('JPJ Owner Category'))
  const choices = [
    ['JPJ Owner Category', 'O'],
    ['Finance Type', 'C'],
    ['Registration Type', 'I'],
    ['Estimated Delivery Date', 'M'],
    ['Estimated Delivery Day', '1'],
    ['Preferred Excise Year', '2'],
  ] as const
  for (const [label, firstLetter] of choices) {
    await tabTo(page, field(label))
    await page.keyboard.press(firstLetter)
  }
  await press('Next >', step(page, 'STEP 2: Individual Details'))

  const consent = page.getByRole('checkbox', { name: 'PDPA' })
  await press('Next >', consent)
  await page.keyboard.press('Space')
  await press('Next >', step(page, 'STEP 3: Vehicle Model & Price Detail'))
  await press('Next >', button('Choose Vehicle Model'))
  await press('Choose Vehicle Model', dialog('Select Model'))
  await press('RENTAK', button('Vehicle Model Rentak'))
  await field('Colors').locator('option:checked').waitFor({ state: 'attached' })
  await press('Next >', step(page, 'STEP 4: Normal Booking Summary'))

  await press('Sign', dialog('Signature'))
  await press('Confirm', page.getByRole('img', { name: 'Signature pad, empty' }), dialog('Signature'))
  await page.keyboard.press('Escape')
  await expect(button('Sign')).toBeFocused()
})

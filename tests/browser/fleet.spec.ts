import type { Locator, Page } from '@playwright/test'
import { expect, test } from './app'

const cards = (page: Page) => page.getByRole('list', { name: 'Vehicles' }).getByRole('listitem')

/** Adds the car of a model, with taps as fast as a hurried finger's. */
async function add(page: Page, model: string) {
  await page.getByRole('button', { name: 'Add Vehicle' }).dblclick()
  await page.getByRole('button', { name: 'Choose Vehicle Model' }).click()
  await page.getByRole('dialog').getByRole('button', { name: model }).click()
  await expect(page.getByLabel('Colors')).not.toHaveValue('')
  await page.getByRole('button', { name: 'Add to Fleet' }).dblclick()
}

async function swipe(page: Page, card: Locator, part: number) {
  // What moves: it may still be gliding back from the swipe before.
  const box = await card.getByRole('button').first().boundingBox()
  if (!box) throw new Error('The card is not shown')
  const [x, y] = [box.x + box.width * 0.9, box.y + box.height / 2]
  await page.mouse.move(x, y)
  await page.mouse.down()
  await page.mouse.move(x - box.width * part, y, { steps: 10 })
  await page.waitForTimeout(400) // slower than a flick
  await page.mouse.up()
}

test('cars are added, changed and swiped away one by one, also equal ones', async ({ page }) => {
  await page.goto('/controls.html#FleetVehicles/Quotation')
  await add(page, 'Rentak')
  await add(page, 'Rentak')
  await expect(cards(page)).toHaveCount(2)

  const discount = page.getByLabel('Discount')
  await cards(page).first().getByRole('button').first().click()
  await discount.fill('10000')
  await page.getByRole('button', { name: 'X Close' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Discard' }).click()
  await cards(page).first().getByRole('button').first().click()
  await expect(discount).toHaveValue('0.00')
  await discount.fill('10000')
  await page.getByRole('button', { name: 'Add to Fleet' }).click()
  const prices = cards(page).getByText(/^RM /)
  await expect(prices.first()).not.toHaveText((await prices.last().textContent()) ?? '')

  const dearer = await prices.last().textContent()
  await swipe(page, cards(page).first(), 0.2)
  await expect(cards(page)).toHaveCount(2)
  await swipe(page, cards(page).first(), 0.7)
  await expect(prices).toHaveText([dearer ?? ''])
  await page.getByRole('button', { name: /^Remove Rentak/ }).press('Enter')
  await expect(page.getByText('No Vehicles added yet.')).toBeVisible()
})

test('of two models picked one after the other, the second one is priced, however late the first arrives', async ({
  page,
}) => {
  await page.goto('/controls.html#VehiclePicker/Quotation')
  const card = page.getByRole('button', { name: /Vehicle Model/ })
  const pick = async (model: string) => {
    await card.click()
    await page.getByRole('dialog').getByRole('button', { name: model }).click()
  }
  await pick('Damar')
  await pick('Rentak')
  await expect(page.getByLabel('Variants').locator('option:checked')).toContainText('Rentak')
  await expect(page.getByLabel('Selling Price')).toHaveText('36,800.00')
  await expect(page.getByLabel('Total Amount')).toHaveText('36,965.00')
})

import type { Locator, Page } from '@playwright/test'
import { test } from '../browser/app'
import { chooseCar, fillSale, next, openBookingForm } from '../browser/bookingForm'
import { budget } from './budget'

const MOST = 4

test('a key typed in a form of a hundred fields', async ({ page }) => {
  await page.goto('/controls.html#LongForm/LongForm')
  const field = page.getByRole('textbox', { name: 'First Name' })
  await typeKeys(page, field, 'MUHAMMADDANISHHAZIQBINMOHD')
})

test('a key typed in the price of a booked car', async ({ page }) => {
  await page.goto('/controls.html#BookingSteps/VehicleDetails')
  await page.getByRole('button', { name: 'Choose Vehicle Model' }).click()
  await page.getByRole('dialog').getByRole('listitem').first().getByRole('button').click()
  await page.getByLabel('Colors').locator('option:checked').waitFor({ state: 'attached' })
  await typeKeys(page, page.getByRole('textbox', { name: 'Discount' }), '12345678'.repeat(3))
})

test('a key typed in a booking, where the identity number tells more of its owner', async ({ page }) => {
  await openBookingForm(page, 'Normal')
  await fillSale(page)
  const number = page.getByRole('textbox', { name: 'NRIC No.' })
  await number.fill('')
  await typeKeys(page, number, '900101145677')
})

test('a key typed in a booking, where totals follow the price', async ({ page }) => {
  await openBookingForm(page, 'Normal')
  await fillSale(page)
  await page.getByRole('checkbox', { name: 'PDPA' }).check()
  await next(page).click()
  await chooseCar(page, 'Rentak')
  await typeKeys(page, page.getByRole('textbox', { name: 'Discount' }), '12345678'.repeat(3))
})

test('a key typed in the form of a company', async ({ page }) => {
  await page.goto('/controls.html#CorporateProspectFields/NewCompany')
  await typeKeys(page, page.getByRole('textbox', { name: 'Company Name' }), 'ANJUNGBAYULOGISTICSSDNBHD')
})

/** Types each key into a field of a page with nothing else as well, so that both meet the same machine. */
async function typeKeys(page: Page, field: Locator, keys: string) {
  const barePage = await page.context().newPage()
  await barePage.setContent('<input>')
  const bareField = barePage.locator('input')
  for (const each of [bareField, field]) {
    await each.click()
    const devTools = await page.context().newCDPSession(each.page())
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: 2 })
    await each.page().evaluate(measureKeys)
  }
  for (const key of keys) {
    for (const each of [bareField, field]) {
      await each.press(key)
      await page.waitForTimeout(50)
    }
  }
  const times = (page: Page) => page.evaluate(() => (window as unknown as { times: number[] }).times)
  budget('A key typed in a form, to one in a bare field', await times(page), await times(barePage), MOST)
}

/** Notes the work from a key to its painted frame, without the wait for the screen in between. */
function measureKeys() {
  const times: number[] = []
  Object.assign(window, { times })
  let pressed = 0
  window.addEventListener('keydown', () => (pressed = performance.now()), { capture: true })
  // Heard last: React has drawn by then.
  window.addEventListener('input', () => {
    const handled = performance.now() - pressed
    requestAnimationFrame(() => {
      const frame = performance.now()
      const { port1, port2 } = new MessageChannel()
      port1.onmessage = () => times.push(handled + performance.now() - frame)
      port2.postMessage(null) // arrives when the frame is painted
    })
  })
}

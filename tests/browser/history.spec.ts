import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { openBookingForm, PAYMENT } from './bookingForm'
import { fillForm } from './fillForm'
import { press } from './press'

/** Takes all steps before the app, which is busy, hears of the first. */
const goBackAtOnce = (page: Page, ...steps: number[]) =>
  page.evaluate(async (steps) => {
    for (const by of steps) history.go(by)
    for (const end = performance.now() + 500; performance.now() < end; );
    await new Promise((heard) => addEventListener('popstate', heard, { once: true }))
  }, steps)

test('however quickly the user goes back, each step is answered and the form stays', async ({ page }) => {
  await openBookingForm(page, 'Normal')
  await fillForm(page, { choices: PAYMENT })
  const chosen = page.getByLabel('Finance Type')
  const value = await chosen.inputValue()

  // One step asks whether to leave, the next one closes the question.
  const question = page.getByRole('dialog', { name: 'Save as Draft' })
  await goBackAtOnce(page, -1, -1, -1)
  await expect(question).toBeVisible()
  await goBackAtOnce(page, -2)
  await expect(question).toBeVisible()
  await page.goBack()
  await expect(question).toHaveCount(0)
  await page.goForward()
  await expect(question).toHaveCount(0)
  await expect(chosen).toHaveValue(value)

  await page.goBack()
  await press(page, 'Discard')
  await expect(page.locator('[data-screen]')).toHaveCount(1)
})

test('who goes back with nothing open leaves the app, also after a reload', async ({ page }) => {
  await page.goto('/calendar.html')
  await page.goto('/')
  const screens = page.locator('[data-screen]')
  const openTermsAndGoBack = async () => {
    await press(page, 'Terms & Privacy Policy')
    await expect(screens).toHaveCount(2)
    await page.goBack()
    await expect(screens).toHaveCount(1)
  }
  await openTermsAndGoBack()
  await page.reload()
  await openTermsAndGoBack()
  await page.evaluate(() => history.back())
  await expect(page).toHaveURL(/calendar/)
})

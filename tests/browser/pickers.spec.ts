import type { Page } from '@playwright/test'
import { expect, test } from './app'

async function openSample(page: Page, sample: string, button: string) {
  await page.goto(`/controls.html#${sample}`)
  await page.getByRole('button', { name: button }).click()
}

test.describe('a date', () => {
  test.beforeEach(({ page }) => page.clock.setFixedTime(new Date(2027, 2, 4, 10, 30)))

  test('is offered from yesterday to a hundred days ahead, and answered as its midnight', async ({ page }) => {
    await openSample(page, 'selectDate/NearDay', 'Date: none')
    await expect(page.getByRole('button', { name: 'Thursday, 4 March 2027' })).toBeFocused()
    await expect(page.getByRole('button', { name: 'Wednesday, 3 March 2027' })).toBeEnabled()
    await expect(page.getByRole('button', { name: 'Tuesday, 2 March 2027' })).toBeDisabled()
    await expect(page.getByRole('button', { name: 'Previous month' })).toBeDisabled()
    for (let month = 0; month < 3; month++) await page.getByRole('button', { name: 'Next month' }).click()
    await expect(page.getByRole('button', { name: 'Next month' })).toBeDisabled()
    await expect(page.getByRole('button', { name: 'Sunday, 13 June 2027' })).toBeDisabled()
    await page.getByRole('button', { name: 'Saturday, 12 June 2027' }).click()
    await page.getByRole('button', { name: 'Save' }).click()
    await expect(page.getByRole('button', { name: 'Date: 2027-06-12 00:00' })).toBeVisible()
  })

  test('is picked by keyboard, within its bounds', async ({ page }) => {
    await openSample(page, 'selectDate/NearDay', 'Date: none')
    for (const key of ['ArrowUp', 'ArrowDown', 'PageDown', 'End', 'ArrowRight']) await page.keyboard.press(key)
    await expect(page.getByRole('button', { name: 'Saturday, 1 May 2027' })).toBeFocused()
    await page.getByRole('button', { name: 'Save' }).press('Enter')
    await expect(page.getByRole('button', { name: 'Date: 2027-05-01 00:00' })).toBeFocused()
  })

  test('far back is found by its year and month; leaving the calendar picks none', async ({ page }) => {
    await openSample(page, 'selectDate/Birthday', 'Date: 1990-01-01')
    await page.getByRole('button', { name: 'January 1990', exact: true }).click()
    await page.getByRole('button', { name: '1964' }).click()
    await page.getByRole('button', { name: 'Feb' }).click()
    await page.getByRole('button', { name: 'Saturday, 29 February 1964' }).click()
    await page.getByRole('button', { name: 'Save' }).click()
    await page.getByRole('button', { name: 'Date: 1964-02-29 00:00' }).click()
    await page.getByRole('button', { name: 'February 1964', exact: true }).click()
    await page.getByRole('button', { name: '1965' }).click()
    await expect(page.getByRole('button', { name: 'Feb' })).toBeFocused()
    await page.getByRole('button', { name: 'Cancel' }).click()
    await expect(page.getByRole('button', { name: 'Date: none' })).toBeVisible()
  })
})

test('a time is picked by its hour and minute, or in steps', async ({ page }) => {
  await openSample(page, 'selectTime/Filled', 'Time: 14:07')
  await page.getByRole('group', { name: 'Hour' }).getByRole('radio', { name: '00' }).check()
  await page.getByRole('group', { name: 'Minute' }).getByRole('radio', { name: '00' }).check()
  await page.getByRole('button', { name: 'One minute earlier' }).click()
  await page.getByRole('button', { name: 'Save' }).click()
  await expect(page.getByRole('button', { name: 'Time: 23:59' })).toBeVisible()
})

test('one of thousands of entries is found by a part of its title', async ({ page }) => {
  await openSample(page, 'AppSelectionSearchDialog/Thousands', 'Postcode: none')
  const rows = page.getByRole('listitem')
  await expect(rows.first()).toHaveText('10000 Petaling Jaya')
  expect(await rows.count()).toBeLessThan(50)
  await expect(page.getByRole('searchbox')).toBeFocused()
  await page.getByRole('searchbox').fill('94949 kota KIN')
  await expect(rows).toHaveText(['94949 Kota Kinabalu'])
  await page.getByRole('searchbox').fill('94949 kota KIN ')
  await expect(rows).toHaveCount(0)
  await page.getByRole('button', { name: 'Clear' }).click()
  await rows.nth(1).getByRole('button').click()
  await expect(page.getByRole('button', { name: 'Postcode: 10017 Shah Alam' })).toBeVisible()
})

test.describe('the filter panel', () => {
  test('hands over its choices only when they are confirmed', async ({ page }) => {
    await openSample(page, 'AppFilterDialog/Contacts', 'Filter')
    const chosen = page.getByRole('status').filter({ hasText: ',' })
    const chooseHot = async () => {
      await page.getByRole('button', { name: 'By Status' }).click()
      await page.getByRole('radio', { name: 'Hot' }).check()
    }
    await chooseHot()
    await page.getByRole('button', { name: 'Close' }).click()
    await expect(chosen).toHaveText('all, all, all, -, -')
    await page.getByRole('button', { name: 'Filter' }).click()
    await chooseHot()
    await page.getByRole('button', { name: 'Done' }).click()
    await expect(chosen).toHaveText('hot, all, all, -, -')
    await page.getByRole('button', { name: 'Filter' }).click()
    await page.getByRole('button', { name: 'Reset' }).click()
    await expect(chosen).toHaveText('all, all, all, -, -')
  })

  test('offers the cities of the chosen state, and keeps the city when it opens again', async ({ page }) => {
    await openSample(page, 'AppFilterDialog/Contacts', 'Filter')
    const chosen = page.getByRole('status').filter({ hasText: ',' })
    const city = page.getByRole('combobox', { name: 'City' })
    await page.getByRole('button', { name: 'Location' }).click()
    await page.getByRole('combobox', { name: 'State' }).selectOption('Selangor')
    await city.selectOption('Shah Alam')
    await page.getByRole('button', { name: 'Done' }).click()
    await expect(chosen).toHaveText('all, selangor, shah alam, -, -')

    await page.getByRole('button', { name: 'Filter' }).click()
    await expect(city.getByRole('option', { name: 'Petaling Jaya' })).toBeAttached()
    await page.getByRole('button', { name: 'Done' }).click()
    await expect(chosen).toHaveText('all, selangor, shah alam, -, -')

    await page.getByRole('button', { name: 'Filter' }).click()
    await page.getByRole('combobox', { name: 'State' }).selectOption('Johor')
    await expect(city.getByRole('option', { name: 'Muar' })).toBeAttached()
    await page.getByRole('button', { name: 'Done' }).click()
    await expect(chosen).toHaveText('all, johor, all, -, -')
  })

  test('brings into view what is opened at its end', async ({ page }) => {
    await page.setViewportSize({ width: 360, height: 400 })
    await openSample(page, 'AppFilterDialog/Contacts', 'Filter')
    await page.getByRole('button', { name: 'Created Date' }).click()
    await expect(page.getByRole('button', { name: 'To Date' })).toBeInViewport({ ratio: 1 })
  })

  test('shows a stored date, which is a whole day, until it is cleared', async ({ page }) => {
    await page.clock.setFixedTime(new Date(2027, 2, 4, 10, 30))
    await openSample(page, 'AppFilterDialog/Contacts', 'Filter')
    await page.getByRole('button', { name: 'Created Date' }).click()
    await page.getByRole('button', { name: 'From Date' }).click()
    await page.getByRole('button', { name: 'Monday, 1 March 2027' }).click()
    await page.getByRole('button', { name: 'Save' }).click()
    await page.getByRole('button', { name: 'Done' }).click()
    await expect(page.getByRole('status').filter({ hasText: ',' })).toHaveText('all, all, all, 2027-03-01 00:00:00, -')
    await page.getByRole('button', { name: 'Filter' }).click()
    await expect(page.getByRole('button', { name: 'From Date' })).toHaveText('01 Mar 2027')
    await page.getByRole('button', { name: 'Clear' }).click()
    await page.getByRole('button', { name: 'Done' }).click()
    await expect(page.getByRole('status').filter({ hasText: ',' })).toHaveText('all, all, all, -, -')
  })
})

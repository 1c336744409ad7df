import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { openMore } from './openMore'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const figure = (page: Page, label: string) =>
  page.getByRole('term').filter({ hasText: label }).locator('xpath=following-sibling::dd')

test('a loan is worked out, stays as it is behind the other tab, and outlives emptied fields', async ({ page }) => {
  await openMore(page)
  await button(page, 'Loan Calculator').click()
  await button(page, 'Choose Vehicle Model').click()
  await page.getByRole('button', { name: 'BANJARAN' }).click()
  await page.getByLabel('Variants').selectOption('Banjaran 1.5 AX')
  const price = figure(page, 'Estimated Selling Price')
  const payment = figure(page, 'Estimated Monthly Payment')
  await expect(price).toHaveText('RM 112,243.30')

  // Two accessories at one price.
  await page.getByText('Door Visors').click()
  await page.getByText('Floor mats').click()
  await expect(price).toHaveText('RM 112,483.30')
  const tint = page.getByLabel('Window Tint')
  await tint.selectOption({ index: 2 })
  await expect(price).not.toHaveText('RM 112,483.30')
  await tint.selectOption('None')
  await expect(price).toHaveText('RM 112,483.30')
  const downPayment = page.getByLabel('Down Payment(RM)')
  const rate = page.getByRole('tabpanel', { name: 'Loan', exact: true }).getByLabel('Interest Rate(%)')
  await expect(downPayment).toHaveValue('11,248.33')

  await downPayment.fill('')
  await expect(payment).toHaveText('RM 8,689.33')
  await downPayment.pressSequentially('1248330')
  await expect(payment).toHaveText('RM 8,583.33')
  await rate.fill('')
  await expect(payment).toHaveText('RM 8,583.33')
  await rate.pressSequentially('0')
  await expect(downPayment).toHaveValue('11,248.33')
  await rate.pressSequentially('300')
  await expect(payment).toHaveText('RM 8,689.33')

  await page.getByRole('tab', { name: 'Reverse Loan' }).click()
  await page.getByLabel('Monthly Payment (RM)').fill('')
  await button(page, 'Search').click()
  await expect(page.getByRole('status')).toHaveText('Please fill in all the required fields to proceed')
  await page.getByLabel('Monthly Payment (RM)').fill('386250')
  await button(page, 'Search').click()
  await expect(page.getByRole('list', { name: 'Results' }).getByRole('listitem')).toContainText(['Sanjung 1.3 E'])

  await page.getByRole('tab', { name: 'Loan', exact: true }).click()
  await expect(page.getByLabel('Door Visors')).toBeChecked()
  await expect(price).toHaveText('RM 112,483.30')
})

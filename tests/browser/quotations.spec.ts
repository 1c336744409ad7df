import type { Page } from '@playwright/test'
import { CORPORATE_ADVISER, CORPORATE_MANAGER } from '../users'
import { expect, test } from './app'
import { openHome } from './openHome'
import { press } from './press'

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
const rows = (page: Page, tab: string) => page.getByRole('tabpanel', { name: tab }).getByRole('listitem')
const price = (page: Page) => page.getByRole('status', { name: 'Estimated Price' })

async function openQuotations(page: Page, number: string) {
  await openHome(page, number)
  await press(page, 'More')
  await press(page, 'Quotations')
}

async function count(page: Page, tab: string): Promise<number> {
  const text = page.getByRole('tabpanel', { name: tab }).getByText(`${tab} count:`)
  await rows(page, tab).first().waitFor()
  return Number((await text.textContent())?.replace(/\D/g, ''))
}

async function addCar(page: Page, model: string, discount: string) {
  await page.getByRole('button', { name: 'Add Vehicle' }).click()
  await press(page, 'Choose Vehicle Model')
  await page.getByRole('dialog').getByRole('button', { name: model }).click()
  await expect(page.getByLabel('Colors')).not.toHaveValue('')
  await page.getByRole('textbox', { name: 'Discount' }).fill(discount)
  await press(page, 'Add to Fleet')
}

test('a fleet is quoted, rejected with a reason, changed and approved', async ({ page, browser, baseURL }) => {
  await openQuotations(page, CORPORATE_ADVISER)
  const waiting = await count(page, 'Pending')
  await press(page, '+ New Quotation')
  await page.getByRole('button', { name: 'Calling Name' }).click()
  await page.getByRole('dialog').getByRole('list', { name: 'Contacts' }).getByRole('button').first().click()
  await press(page, 'FLEET')
  await press(page, 'Send')
  await expect(page.getByText('Please add at least one vehicle')).toBeVisible()
  const discounts = ['1000', '2000', '3000']
  for (const discount of discounts) await addCar(page, 'Rentak', discount)
  await page.getByRole('button', { name: 'Send' }).dblclick()
  await page.getByRole('dialog').getByText('Quotation submitted').click()
  await expect(rows(page, 'Pending').first()).toContainText('Fleet: 3')
  expect(await count(page, 'Pending')).toBe(waiting + 1)

  const phone = await browser.newPage({ baseURL })
  await openQuotations(phone, CORPORATE_MANAGER)
  const undecided = await count(phone, 'Pending')
  const fleet = rows(phone, 'Pending').first()
  await expect(fleet).toContainText('Puspa a/p Ramesan')
  await fleet.getByRole('button').click()
  const prices = [await price(phone).textContent()]
  for (const _ of [1, 2]) {
    await press(phone, 'Next Vehicle')
    prices.push(await price(phone).textContent())
  }
  expect(new Set(prices).size).toBe(3)
  await press(phone, 'Reject')
  await phone.getByRole('textbox', { name: 'Remark' }).fill('Too dear for a fleet')
  await phone.getByRole('dialog').getByRole('button', { name: 'Reject' }).click()
  await phone.getByRole('dialog').getByText('Quotation rejected').click()
  await expect(phone.getByText(`Pending count: ${undecided - 1}`)).toBeVisible()
  await phone.getByRole('tab', { name: 'Rejected' }).click()
  await expect(rows(phone, 'Rejected').first()).toContainText('Fleet: 3')

  await page.getByRole('tab', { name: 'Rejected' }).click()
  await rows(page, 'Rejected').first().getByRole('button').click()
  await expect(page.getByText('Too dear for a fleet')).toBeVisible()
  await press(page, 'Edit')
  await expect(page.getByRole('button', { name: 'NORMAL', exact: true })).toBeDisabled()
  await page.getByRole('list', { name: 'Vehicles' }).getByRole('button').first().click()
  await page.getByRole('textbox', { name: 'Discount' }).fill('5000')
  await press(page, 'Add to Fleet')
  await press(page, 'Send')
  await page.getByRole('dialog').getByText('Quotation submitted').click()
  await page.getByRole('tab', { name: 'Pending' }).click()
  await expect(rows(page, 'Pending').first()).toContainText('Fleet: 3')

  await press(phone, 'Close')
  await press(phone, 'Quotations')
  await fleet.getByRole('button').click()
  await expect(price(phone)).not.toHaveText(prices[0] ?? '')
  await press(phone, 'Approve')
  await phone.getByRole('dialog').getByText('Quotation approved').click()
  await phone.getByRole('tab', { name: 'Approved' }).click()
  await expect(rows(phone, 'Approved').first()).toContainText('Fleet: 3')
  await phone.close()
})

test('a contact gets a quotation at the second try, and has it among theirs', async ({ page, server }) => {
  await openHome(page)
  await press(page, 'Contacts')
  const card = page.getByRole('article').first()
  const name = (await card.getAttribute('aria-label')) ?? ''
  await card.getByText(name).click()
  await heading(page, 'Contact Detail').waitFor()
  await page.getByRole('main').getByRole('button', { name: 'More' }).click()
  await press(page, 'Generate Quotation')
  await press(page, 'Choose Vehicle Model')
  await page.getByRole('dialog').getByRole('button', { name: 'Rentak' }).click()
  await expect(page.getByLabel('Colors')).not.toHaveValue('')
  await page.getByRole('textbox', { name: 'Discount' }).fill('123400')

  const before = await server.data('quotations')
  await page.context().setOffline(true)
  await press(page, 'Send')
  await expect(page.getByText('No internet connection found')).toBeVisible()
  await page.context().setOffline(false)
  await server.answers({ path: 'quotations', method: 'POST', status: 502, body: '<html>' })
  await press(page, 'Send')
  await press(page, 'OK') // it may have arrived
  await expect(page.getByLabel('Discount')).toHaveValue('1,234.00')
  await press(page, 'Send')
  await page.getByRole('dialog').getByText('Quotation submitted').click()
  expect(await server.data('quotations')).toHaveLength(before.length + 1)

  await press(page, 'View Quotations >')
  await page.getByRole('list', { name: 'Quotations' }).getByRole('button').first().click()
  await expect(page.getByRole('status', { name: 'Discount' })).toHaveText('1,234.00')
})

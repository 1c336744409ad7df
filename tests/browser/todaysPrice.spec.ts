import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { chooseCar, fillSale, next, openBookingForm, step } from './bookingForm'
import { press } from './press'
import type { TestServer } from './TestServer'

const NEW_PRICE = 'The price list has changed. Please look at the price again.'

type Row = Record<string, string>

/** Puts other rows on the server. Without a date they come with every synchronisation. */
async function change(server: TestServer, name: string, changes: (row: Row) => Row) {
  const rows = await server.data<Row>(name)
  await server.setData(
    name,
    rows.map((row) => ({ ...row, ...changes(row), modifiedDate: null })),
  )
}

const raise = (server: TestServer, amount: number) =>
  change(server, 'prices', ({ sellingPrice }) => ({ sellingPrice: (Number(sellingPrice) + amount).toFixed(2) }))

const netValue = (page: Page) => page.getByLabel('Net Invoice Value', { exact: true })

/** Fills in a booking up to the car's step, and chooses the car. */
async function fill(page: Page) {
  await openBookingForm(page, 'Normal')
  await fillSale(page)
  await page.getByRole('checkbox', { name: 'PDPA' }).check()
  await next(page).click()
  await chooseCar(page, 'Rentak')
  await page.getByRole('textbox', { name: 'Discount' }).fill('50000')
  await expect(netValue(page)).toHaveText('37,899.60')
}

test('a price that rises while a booking is filled in is told, and only what was seen is sent', async ({
  page,
  server,
}) => {
  await fill(page)
  await raise(server, 1000)
  await next(page).click()
  await expect(page.getByText(NEW_PRICE)).toBeVisible()
  await expect(netValue(page)).toHaveText('38,899.60')

  await page.getByRole('checkbox', { name: 'Terms' }).check()
  await page.getByRole('switch', { name: 'Digital Signature' }).click()
  await expect(page.getByText(NEW_PRICE)).toHaveCount(0)
  await raise(server, 1000)
  const submit = async () => {
    await press(page, 'Confirm')
    await page.getByRole('dialog', { name: 'Booking', exact: true }).getByRole('button', { name: 'Submit' }).click()
  }
  await submit()
  await expect(page.getByText(NEW_PRICE)).toBeVisible()
  await expect(netValue(page)).toHaveText('39,899.60')
  await submit()
  await page.getByText('Booking submitted!').click()
  const bookings = await server.data<{ bookingPrice: Row | null }>('bookings')
  expect(bookings.filter(({ bookingPrice }) => bookingPrice?.discount === '500.00')).toMatchObject([
    { bookingPrice: { sellingPrice: '38800.00' } },
  ])
})

test('a draft names the car that is no longer sold, and wants another', async ({ page, server }) => {
  await fill(page)
  await press(page, 'Close')
  await press(page, 'Save Draft')
  await expect(netValue(page)).toHaveCount(0) // the form closes once the draft is written
  await change(server, 'modelTypes', ({ modelTypeCode, status }) => ({
    status: modelTypeCode === 'RT10E' ? '0' : `${status}`,
  }))
  await page.reload()
  await press(page, 'More')
  await press(page, 'Bookings')
  await page.getByRole('tab', { name: 'Draft' }).click()
  await page.getByRole('list', { name: 'Drafts' }).getByRole('button').click()
  await expect(page.getByText('Rentak 1.0 E is no longer sold. Please choose another car.')).toBeVisible()
  await press(page, 'Yes')
  await expect(step(page, 'STEP 3: Vehicle Model & Price Detail')).toBeVisible()
  await next(page).click()
  await expect(page.getByText('Please select a model')).toBeVisible()
  await chooseCar(page, 'Rentak')
  await expect(page.getByLabel('Variants').locator('option:checked')).not.toHaveText('Rentak 1.0 E')
})

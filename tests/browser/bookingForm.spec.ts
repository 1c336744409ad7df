import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { chooseCar, DELIVERY, fillSale, next, openBookingForm, PAYMENT, sign, step } from './bookingForm'
import { fillForm } from './fillForm'
import { press } from './press'
import type { TestServer } from './TestServer'

interface Booking {
  readonly bookingId: string
  readonly fleetId: string | null
}

async function confirm(page: Page) {
  await press(page, 'Confirm')
  await page.getByRole('dialog', { name: 'Booking', exact: true }).getByRole('button', { name: 'Submit' }).dblclick()
}

test('a car is booked, kept as a draft while the app is closed, and sent once though it fails at first', async ({
  page,
  server,
}) => {
  const before = await server.data<Booking>('bookings')
  await openBookingForm(page, 'Normal')
  await next(page).click()
  await expect(page.getByText('Please select JPJ owner category.')).toBeVisible()
  await fillSale(page)

  await next(page).click()
  await expect(page.getByText('Please agree to the PDPA.')).toBeVisible()
  await page.getByRole('checkbox', { name: 'PDPA' }).check()
  await next(page).click()
  await chooseCar(page, 'Rentak')
  await page.getByRole('textbox', { name: 'Discount' }).fill('100000')

  await page.goBack()
  await page.goBack()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page.getByRole('textbox', { name: 'Discount' })).toHaveValue('1,000.00')
  const total = await page.getByRole('status', { name: 'Net Invoice Value' }).textContent()
  await next(page).click()
  await sign(page)
  await press(page, 'Close')
  await press(page, 'Save Draft')
  await expect(step(page, 'STEP 4: Normal Booking Summary')).toHaveCount(0)

  await page.reload()
  await page.getByRole('button', { name: 'More', exact: true }).click()
  await press(page, 'Bookings')
  await page.getByRole('tab', { name: 'Draft' }).click()
  await page.getByRole('list', { name: 'Drafts' }).getByRole('button').click()
  await press(page, 'Yes')
  const signature = page.getByRole('img', { name: 'Signature of the customer' })
  await expect(signature).toBeVisible()
  await expect(page.getByRole('status', { name: 'Net Invoice Value' })).toHaveText(total ?? '')

  await press(page, 'Back')
  await next(page).click()
  await expect(signature).toBeVisible()
  await press(page, 'Back')
  await page.getByRole('textbox', { name: 'Metallic Paint' }).fill('10000')
  await next(page).click()
  await expect(page.getByText('The customer signed for another car or price.')).toBeVisible()
  await expect(signature).toHaveCount(0)
  await sign(page)
  await press(page, 'Confirm')
  await expect(page.getByText('Please make sure you have read and accepted the Terms & Conditions.')).toBeVisible()
  const terms = 'I have read and accepted the Terms & Conditions.'
  await expect(page.getByRole('button', { name: terms })).toHaveAccessibleDescription('Opens the text')
  await page.getByRole('checkbox', { name: terms }).check()

  await server.answers({ path: 'uploadBookingNricSignature', body: { success: false, message: 'No pictures today' } })
  const sending = { path: 'syncBookings', sends: 'bookings' }
  await server.answers({ ...sending, body: { success: false, message: 'No bookings today' } })
  await server.answers({ ...sending, status: 0 })
  for (const reason of ['No pictures today', 'No bookings today', 'The connection to the server failed']) {
    await confirm(page)
    await expect(page.getByText(reason)).toBeVisible()
  }
  await confirm(page)
  await page.getByText('Booking submitted!').click()
  await expect(page.getByText('No drafts to display')).toBeVisible()

  expect(await newBookings(server, before)).toMatchObject([
    {
      callingName: 'Adib bin Rosli',
      exciseYear: DELIVERY['Preferred Excise Year'],
      bookingPrice: { discount: '1000.00' },
    },
  ])
})

test('a fleet for a company is priced anew when it turns out to be for a ministry', async ({ page, server }) => {
  const before = await server.data<Booking>('bookings')
  await openBookingForm(page, 'Fleet')
  await fillForm(page, { choices: { Category: 'Company' } })
  await fillForm(page, { choices: { 'JPJ Owner Category': 'Syarikat', ...PAYMENT } })
  await next(page).click()
  await fillForm(page, {
    texts: {
      'Company Name': 'Kementerian Kesihatan',
      'Company Registration No.': 'K-1',
      'Office Telephone No.': '388883000',
      'Company Address Line 1': '1 Jalan Semarak',
      'Postal/Zip Code': '50480',
    },
    choices: { 'Company Industry': 'Agriculture', 'Company Type': 'Berhad' },
  })
  await next(page).click()
  await fillForm(page, {
    texts: { 'Purchaser Name': 'Lim', 'Purchaser Contact No.': '123456789', 'Purchaser Email': 'lim@moh.example' },
    choices: { Salutation: 'Dr', 'Purchaser Designation': 'Business Owner' },
  })
  await page.getByRole('checkbox', { name: 'PDPA' }).check()
  await next(page).click()
  for (const model of ['Rentak', 'Sanjung']) {
    await page.getByRole('button', { name: 'Add Vehicle' }).click()
    await chooseCar(page, model)
    await fillForm(page, { choices: DELIVERY })
    await press(page, 'Add to Fleet')
  }
  const cars = page.getByRole('list', { name: 'Vehicles' })
  await expect(cars.getByRole('listitem')).toHaveCount(2)
  const prices = await cars.textContent()
  for (const _ of [1, 2, 3]) await press(page, 'Back')
  await fillForm(page, { choices: { 'Price Type': 'Special', 'Price Structure': 'Government' } })
  await fillForm(page, { choices: { 'JPJ Owner Category': 'Kerajaan' } })
  for (const _ of [1, 2, 3]) await next(page).click()
  await expect(cars).not.toHaveText(prices ?? '')
  await next(page).click()
  await page.getByRole('switch', { name: 'Digital Signature' }).click()
  await page.getByRole('checkbox', { name: 'Terms' }).check()
  await confirm(page)
  await page.getByText('Booking submitted!').click()

  const sent = await newBookings(server, before)
  expect(sent).toMatchObject([
    { specialSalesCat: 'Government', bookingPrice: { sellingPrice: '35700.00' } },
    { specialSalesCat: 'Government', fleetId: sent[0]?.fleetId },
  ])
})

async function newBookings(server: TestServer, before: readonly Booking[]): Promise<Booking[]> {
  const known = new Set(before.map(({ bookingId }) => bookingId))
  return (await server.data<Booking>('bookings')).filter(({ bookingId }) => !known.has(bookingId))
}

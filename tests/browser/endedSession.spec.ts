import type { Page } from '@playwright/test'
import { ADVISER, CORPORATE_ADVISER, CORPORATE_MANAGER, MANAGER, OTHER_DEALERS_ADVISER } from '../users'
import { expect, test } from './app'
import { fillForm } from './fillForm'
import { holdAnswer } from './holdAnswer'
import { listen } from './listen'
import { openHome } from './openHome'
import { openMore } from './openMore'
import { press } from './press'
import { signIn } from './signIn'
import type { TestServer } from './TestServer'

const screens = (page: Page) => page.locator('[data-screen]')
const filledIn = (page: Page) =>
  page.evaluate(() => [...document.querySelectorAll<HTMLInputElement>('input, textarea')].map(({ value }) => value))

/** The returned function has an answer that home waits for tell that the session is over. */
async function prepareExpiry(page: Page, server: TestServer) {
  const path = 'users/getSetting'
  await server.answers({ path, body: { success: false, message: 'E0010: Your session has expired' } })
  return holdAnswer(page, path)
}

/** Goes on to the sign-in, where nothing but that is to be seen, and whence no way leads back. */
async function meetSignIn(page: Page) {
  await press(page, 'Proceed to Login')
  await page.goBack()
  await page.keyboard.press('Escape')
  await expect(page.getByLabel('Password')).toHaveValue('')
  await expect(screens(page).filter({ visible: true })).toHaveCount(1)
  await expect(page.getByRole('dialog')).toHaveCount(0)
}

async function chooseCar(page: Page, discount: string) {
  await press(page, 'Choose Vehicle Model')
  await page.getByRole('dialog').getByRole('button', { name: 'Rentak' }).click()
  await expect(page.getByLabel('Colors')).not.toHaveValue('')
  await page.getByRole('textbox', { name: 'Discount' }).fill(discount)
}

test('whoever signs in again is back in their form, however often the session ends in it, and it is saved', async ({
  page,
  server,
}) => {
  const expire = await prepareExpiry(page, server)
  await openHome(page, CORPORATE_ADVISER)
  await press(page, 'More')
  await press(page, 'Quotations')
  await press(page, '+ New Quotation')
  await page.getByRole('button', { name: 'Calling Name' }).click()
  await page.getByRole('dialog').getByRole('list', { name: 'Contacts' }).getByRole('button').first().click()
  await press(page, 'FLEET')
  const add = page.getByRole('button', { name: 'Add Vehicle' })
  await add.click()
  await chooseCar(page, '1000')
  await press(page, 'Add to Fleet')
  await add.click()
  await chooseCar(page, '2000')

  expire()
  await meetSignIn(page)
  await signIn(page, CORPORATE_ADVISER, 'wrong')
  await expect(page.getByRole('status')).toHaveText('Invalid NRIC or password')
  const spoken = await listen(page)
  await signIn(page, CORPORATE_ADVISER)
  const discount = page.getByRole('textbox', { name: 'Discount' })
  await expect(discount).toHaveValue('20.00')
  await expect(discount.locator('..'), 'the field’s frame, which brings up no keyboard').toBeFocused()
  await expect.poll(() => spoken.jsonValue()).toContain('You are back where you were')
  await press(page, 'Add to Fleet')

  await server.setData('sessions', [])
  await press(page, 'Send')
  await meetSignIn(page)
  await signIn(page, CORPORATE_ADVISER)
  await press(page, 'Send')
  await page.getByRole('dialog').getByText('Quotation submitted').click()
  await expect(page.getByRole('tabpanel', { name: 'Pending' }).getByRole('listitem').first()).toContainText('Fleet: 2')
})

test('what was being saved when the session ended can be saved again, and is there once', async ({ page, server }) => {
  await server.setData('activities', [])
  const expire = await prepareExpiry(page, server)
  await openHome(page)
  await press(page, 'Add')
  await press(page, 'Add Follow-up Reminder')
  await page.getByRole('button', { name: 'Calling Name' }).click()
  await page.getByRole('dialog').getByRole('list', { name: 'Contacts' }).getByRole('button').first().click()
  await fillForm(page, { choices: { Activity: 'Appointment' } })
  for (const field of ['Date', 'Time']) {
    await page.getByRole('button', { name: field }).click()
    await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
    await expect(page.getByRole('dialog')).toHaveCount(0)
  }
  await server.answers({ path: 'syncLeadActivities', delay: 600_000 })
  await press(page, 'Save')
  const activities = () => server.data('activities')
  await expect.poll(activities).toHaveLength(1)
  expire()
  await meetSignIn(page)
  await signIn(page, ADVISER)
  await press(page, 'Save')
  await page.getByText('Activity saved!').click()
  await expect(page.getByRole('heading', { name: 'Good' })).toBeVisible()
  expect(await activities()).toHaveLength(1)
})

for (const [what, manager, list, field] of [
  ['booking', MANAGER, 'Bookings Approval', 'Reason'],
  ['quotation', CORPORATE_MANAGER, 'Quotations', 'Remark'],
] as const) {
  test(`a manager who signs in again finds why they were rejecting a ${what}`, async ({ page, server }) => {
    await openHome(page, manager)
    await press(page, 'More')
    await press(page, list)
    await page.getByRole('tabpanel').getByRole('listitem').first().getByRole('button').first().click()
    await press(page, 'Reject')
    await page.getByRole('textbox', { name: field }).fill('No stock')
    await server.setData('sessions', [])
    await page.getByRole('dialog').getByRole('button', { name: 'Reject' }).click()
    await meetSignIn(page)
    await signIn(page, manager)
    await press(page, 'Reject')
    await expect(page.getByRole('textbox', { name: field })).toHaveValue('No stock')
  })
}

test('whoever else signs in finds nothing of the form', async ({ page, server }) => {
  await openMore(page)
  await press(page, 'Contact Us')
  await fillForm(page, { texts: { Title: 'My secret', Details: 'Told to the office alone' } })
  await server.setData('sessions', [])
  await press(page, 'Submit')
  await meetSignIn(page)
  expect(await filledIn(page)).toContain('My secret') // for the one who wrote it
  await signIn(page, OTHER_DEALERS_ADVISER)
  await expect(page.getByRole('heading', { name: 'Teoh Li Shan' })).toBeVisible()
  await expect(screens(page)).toHaveCount(1)
  expect((await filledIn(page)).join() + (await page.content())).not.toMatch(/secret|office alone/)
})

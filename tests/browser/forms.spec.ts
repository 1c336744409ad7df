import type { Locator, Page } from '@playwright/test'
import { expect, test } from './app'

const form = '/controls.html#LongForm/LongForm'
const total = (page: Page) => page.getByRole('status', { name: 'Total of all vehicles' })

test('digits enter a currency field from the right', async ({ page }) => {
  await page.goto('/controls.html#AppCustomInputField/Currency')
  const income = page.getByRole('textbox', { name: 'Monthly Income (RM)' })
  await income.pressSequentially('1234567')
  await expect(income).toHaveValue('12,345.67')
  await income.press('Backspace')
  await income.press('Backspace')
  await expect(income).toHaveValue('123.45')

  // A comma cannot be deleted. The next key deletes the digit before it.
  await income.fill('1234567')
  await income.evaluate((input: HTMLInputElement) => input.setSelectionRange(3, 3))
  await income.press('Backspace')
  await income.press('Backspace')
  await expect(income).toHaveValue('1,345.67')
})

test('a pasted number is read whole, whatever stands between its digits', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  const pasted = [
    ['AppCustomInputNumber/WithTotal', 'RM 1,234,567.89', '1234567.89'],
    ['AppCustomInputNumber/WithTotal', '12,345,678.90', '1234567.89'], // too long: refused, not cut
    ['AppCustomInputField/Digits', '4 7 3 0 1', '47301'],
    ['AppCustomMobileInputField/Filled', '012-345 67 89 01 23', '01234567890123'],
  ] as const
  for (const [sample, text, value] of pasted) {
    await page.goto(`/controls.html#${sample}`)
    const input = page.getByRole('textbox').first()
    await paste(input, text)
    await expect(input).toHaveValue(value)
  }
})

async function paste(input: Locator, text: string): Promise<void> {
  await input.page().evaluate((text) => navigator.clipboard.writeText(text), text)
  await input.press('ControlOrMeta+a')
  await input.press('ControlOrMeta+v')
}

test('a pasted or typed number brings its country along, digits alone bring none', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.goto('/controls.html#AppCustomMobileInputField/Filled')
  const number = page.getByRole('textbox', { name: 'Mobile No.' })
  const code = page.getByRole('combobox', { name: 'Mobile country code' }).locator('option:checked')
  await paste(number, '65123456')
  await expect(code).toHaveText('+60 Malaysia')
  await paste(number, '+65 6512 3456')
  await expect(number).toHaveValue('65123456')
  await expect(code).toHaveText('+65 Singapore')
  await expect(number).toHaveAccessibleDescription('Mobile No. must be 5 to 15 digits')
  await number.clear()
  await number.pressSequentially('+60 12-345 6789')
  await expect(number).toHaveValue('123456789')
  await expect(code).toHaveText('+60 Malaysia')
})

test('a keyboard that composes is not disturbed, and what it has composed is read as typed', async ({
  page,
  context,
}) => {
  const keyboard = await context.newCDPSession(page)
  const fields = [
    ['AppCustomInputField/Currency', '123', '1.23'],
    ['AppCustomInputNumber/WithTotal', '123', '1.23'],
    ['AppCustomInputField/Digits', '5a0', '50'],
    ['AppCustomMobileInputField/Filled', '+65 9', '9'],
  ] as const
  for (const [sample, text, value] of fields) {
    await page.goto(`/controls.html#${sample}`)
    const input = page.getByRole('textbox').first()
    await input.press('ControlOrMeta+a')
    for (let length = 1; length <= text.length; length++) {
      const composed = { text: text.slice(0, length), selectionStart: length, selectionEnd: length }
      await keyboard.send('Input.imeSetComposition', composed)
      await expect(input).toHaveValue(composed.text)
    }
    await keyboard.send('Input.insertText', { text })
    await expect(input).toHaveValue(value)
  }
})

test('an amount keeps its focus and cursor while the totals follow', async ({ page }) => {
  await page.goto(form)
  const price = page.getByRole('textbox', { name: 'Selling Price' }).first()
  const cursor = () => price.evaluate((input: HTMLInputElement) => input.selectionStart)

  // Typing replaces what stood there; the eleventh character is refused.
  await price.click()
  await price.pressSequentially('12345678901')
  await expect(price).toHaveValue('1234567.89')
  await expect(total(page)).toHaveText('RM 1,234,567.89')

  await price.press('Home')
  await price.press('Delete')
  await expect(total(page)).toHaveText('RM 234,567.89')
  await expect(price).toHaveValue('234567.89')
  await expect(price).toBeFocused()
  expect(await cursor()).toBe(0)

  await price.press('ControlOrMeta+a')
  await price.press('Delete')
  await expect(total(page)).toHaveText('RM 0.00')
  await expect(price).toHaveValue('')
  await price.pressSequentially('150000')
  await price.blur()
  await expect(price).toHaveValue('1,500.00')
})

test('each tap selects an amount that is nothing, and sets the cursor in any other', async ({ page }) => {
  for (const sample of ['AppCustomInputNumber/WithTotal', 'AppCustomInputField/Currency']) {
    await page.goto(`/controls.html#${sample}`)
    const amount = page.getByRole('textbox').first()
    const selection = () => amount.evaluate((input: HTMLInputElement) => [input.selectionStart, input.selectionEnd])
    await amount.fill('0')
    await amount.tap()
    await expect.poll(selection).toEqual([0, '0.00'.length])
    await amount.click()
    await expect.poll(selection).toEqual([0, '0.00'.length])
    await amount.fill('50000')
    await amount.tap({ position: { x: 20, y: 20 } })
    await amount.pressSequentially('11', { delay: 100 })
    await expect(amount).toHaveValue(/5/)
  }
})

test('a form leads to its first wrong field, says what it asks for, and is filled in by keyboard', async ({ page }) => {
  await page.goto(form)
  const save = page.getByRole('main').getByRole('button', { name: 'Save' })
  const salutation = page.getByRole('combobox', { name: 'Salutation' })
  const firstName = page.getByRole('textbox', { name: 'First Name' })
  await expect(firstName).toHaveAttribute('aria-required', 'true')
  await expect(firstName).toHaveAccessibleDescription('This field is required.')
  await expect(page.locator(':invalid'), 'nothing is wrong from the start').toHaveCount(0)
  await save.click()
  await expect(page.getByText('Please fill in all the required fields.')).toBeVisible()
  await expect(salutation).toBeFocused()
  await expect(salutation).toBeInViewport()
  const mark = page.locator('label:text-is("First Name") + span')
  await mark.click()
  await expect(mark).toHaveText('This field is required.')

  await salutation.selectOption('Others')
  await expect(salutation).not.toHaveAttribute('aria-invalid')
  await page.getByRole('textbox', { name: 'Salutation (Others)' }).fill('Tan Sri')
  await page.keyboard.press('Enter')
  await expect(firstName).toBeFocused()
  await page.keyboard.type('Wei Ling')
  await expect(firstName).toHaveAccessibleDescription('Maximum number of characters is 35.')
  await page.keyboard.press('Enter')
  await expect(page.getByRole('textbox', { name: 'Last Name' })).toBeFocused()

  const mobile = page.getByRole('textbox', { name: 'Mobile No.' })
  await mobile.fill('12345678')
  await expect(mobile).toHaveAccessibleDescription('Mobile No. must be exactly 9 digits')
  await mobile.fill('123456789')
  await mobile.blur()
  await expect(mobile).toHaveValue('12-3456789')
  await page.getByRole('textbox', { name: 'Email Address' }).fill('weiling@x.my')
  await page.keyboard.press('Enter')
  const dateOfBirth = page.getByRole('button', { name: 'Date of Birth' })
  await expect(dateOfBirth).toBeFocused()
  await dateOfBirth.press('Enter')
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
  await save.click()
  await expect(page.getByText('Saved')).toBeVisible()
})

test('an error shows by the ground of every kind of field, since the focus has a red frame, too', async ({ page }) => {
  for (const sample of [
    'AppCheckbox/Missing',
    'AppCustomDatePicker/Wrong',
    'AppCustomDropdown/Wrong',
    'AppCustomInputField/Wrong',
    'AppCustomMobileInputField/Wrong',
    'AppCustomSelectionInputField/Wrong',
    'AppMultiSelectionFormField/Wrong',
    'AppTwoChoicesSelectionField/Wrong',
  ]) {
    await page.goto(`/controls.html#${sample}`)
    const [wrong, right] = await page.locator('[aria-invalid]').evaluate((field) => {
      const groundOf = (element: Element | null) => element && getComputedStyle(element).backgroundColor
      const ground = () => `${groundOf(field)} on ${groundOf(field.parentElement)}`
      const wrong = ground()
      field.removeAttribute('aria-invalid')
      return [wrong, ground()]
    })
    expect.soft(wrong, sample).not.toBe(right)
  }
})

test('a pick-list of thousands is searched', async ({ page }) => {
  await page.goto('/controls.html#AppCustomDropdown/Thousands')
  await page.getByRole('button', { name: 'City' }).press('Enter')
  await page.getByRole('dialog').getByRole('searchbox').fill('city 4999')
  await page.getByRole('dialog').getByText('City 4999').click()
  await expect(page.getByRole('button', { name: 'City City 4999' })).toBeFocused()
})

test('a year is picked with one tap, a range by its two ends', async ({ page }) => {
  await page.clock.setFixedTime('2027-03-02T10:00:00')
  await page.goto('/controls.html#AppCustomDatePickerDialog/Year')
  await page.getByRole('button', { name: 'Last Purchase' }).click()
  const years = page.getByRole('dialog').getByRole('button', { name: /^\d+$/ })
  await expect(years.first()).toHaveText('1977')
  await expect(years.last()).toHaveText('2027')
  await years.filter({ hasText: '2019' }).click()
  await expect(page.getByRole('button', { name: 'Last Purchase 2019' })).toBeFocused()

  await page.goto('/controls.html#AppCustomDatePickerDialog/Range')
  await page.getByRole('button', { name: 'Fiscal Year 04/2026-03/2027' }).click()
  const pick = async (title: string, day: string) => {
    const dialog = page.getByRole('dialog', { name: title })
    await dialog.getByRole('button', { name: day }).click()
    await dialog.getByRole('button', { name: 'Save' }).click()
  }
  await pick('Start Date', 'Wednesday, 15 April 2026')
  await page.getByRole('dialog', { name: 'End Date' }).getByRole('button', { name: 'Cancel' }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await page.getByRole('button', { name: 'Fiscal Year 04/2026-03/2027' }).press('Enter')
  await pick('Start Date', 'Thursday, 30 April 2026')
  await page.getByRole('dialog', { name: 'End Date' }).getByRole('button', { name: 'Previous month' }).click()
  await pick('End Date', 'Sunday, 28 February 2027')
  await expect(page.getByRole('button', { name: 'Fiscal Year 04/2026-02/2027' })).toBeVisible()
})

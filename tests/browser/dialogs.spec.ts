import type { Page } from '@playwright/test'
import { expect, test } from './app'

const open = (page: Page, sample: string) => page.goto(`/controls.html#${sample}`)

/** Opens a sample whose time passes only when the test says so. */
async function openTimeless(page: Page, sample: string) {
  await page.clock.install({ time: '2027-03-04T10:00:00' })
  await open(page, sample)
  await page.getByRole('button').first().waitFor()
  await page.clock.pauseAt('2027-03-04T11:00:00')
}

test.describe('a dialog', () => {
  test('that is dismissed before it is drawn never shows', async ({ page }) => {
    await open(page, 'QELDialog/ClosedAtOnce')
    await page.getByRole('button', { name: 'Went on: 0' }).click()
    await expect(page.getByRole('button', { name: 'Went on: 1' })).toBeFocused()
    await expect(page.getByRole('dialog')).toHaveCount(0)
  })

  test('closes only itself, and the focus returns to where it was before', async ({ page }) => {
    await open(page, 'QELDialog/OneOverAnother')
    await page.getByRole('button', { name: 'Open first' }).click()
    await page.getByRole('button', { name: 'Open second' }).click()
    await page.getByRole('button', { name: 'Close first' }).click()
    await expect(page.getByRole('dialog')).toHaveCount(1)
    await page.getByRole('button', { name: 'Close second' }).click()
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await expect(page.getByRole('button', { name: 'Open first' })).toBeFocused()
  })

  test('stays open after a double tap, and closes on a tap beside it or on Escape', async ({ page }) => {
    await open(page, 'QELDialog/BesideClosesIt')
    const button = page.getByRole('button', { name: 'Open' })
    const dialog = page.getByRole('dialog', { name: 'Hint' })
    const { x = 0, y = 0 } = (await button.boundingBox()) ?? {}
    await page.mouse.dblclick(x + 5, y + 5)
    await page.waitForTimeout(600)
    await expect(dialog).toBeVisible()

    // The page below does not get the tap that closes the dialog.
    await page.touchscreen.tap(x + 5, y + 5)
    await expect(dialog).toHaveCount(0)
    await button.click()
    await page.keyboard.press('Escape')
    await expect(dialog).toHaveCount(0)
  })
})

const sliding = ['AppSelectionSearchDialog/Thousands', 'AppFilterDialog/Contacts', 'AppCustomDatePickerDialog/Year']
for (const sample of sliding) {
  test(`the screen stands still while a dialog comes in over it: ${sample}`, async ({ page }) => {
    await open(page, sample)
    const opener = page.locator('[data-sample] button').last()
    await opener.click({ trial: true })
    const places = await opener.evaluate(async (button: HTMLButtonElement) => {
      const seen = new Set<string>()
      button.click()
      for (const end = performance.now() + 500; performance.now() < end; ) {
        await new Promise(requestAnimationFrame)
        const { x, y } = button.getBoundingClientRect()
        seen.add(`${Math.round(x)} ${Math.round(y)}`)
      }
      return [...seen]
    })
    await expect(page.getByRole('dialog')).toBeVisible()
    expect(places).toHaveLength(1)
  })
}

test('a question is answered by its buttons, and with no by going back', async ({ page }) => {
  await open(page, 'AppConfirmCancelDialog/Question')
  const ask = page.getByRole('button', { name: 'Ask' })
  const dialog = page.getByRole('dialog', { name: 'Logout' })
  const ways = [
    [() => dialog.getByRole('button', { name: 'Logout' }).click(), 'true'],
    [() => dialog.getByRole('button', { name: 'Cancel' }).click(), 'false'],
    [() => dialog.getByRole('button', { name: 'Logout' }).click(), 'true'],
    [() => page.keyboard.press('Escape'), 'false'],
  ] as const
  for (const [answer, text] of ways) {
    await ask.click()
    await expect(dialog).toHaveAccessibleDescription('Are you sure you want to logout?')
    await answer()
    await expect(ask).toHaveText(`Ask: ${text}`)
  }
})

test('while the action of a button runs, all further taps are ignored', async ({ page }) => {
  await openTimeless(page, 'AppConfirmCancelDialog/Working')
  await page.getByRole('button', { name: 'Save: 0' }).click()
  const dialog = page.getByRole('dialog')
  await dialog.getByRole('button', { name: 'Save Draft' }).click()
  await dialog.getByRole('button', { name: 'Save Draft' }).click()
  await dialog.getByRole('button', { name: 'Discard' }).click()
  await expect(dialog).toBeVisible()
  await page.clock.fastForward(600)
  await expect(dialog).toHaveCount(0)
  await page.clock.fastForward(600)
  await expect(page.getByRole('button', { name: 'Save: 1' })).toBeVisible()
})

test('a wait takes the taps at once, and is seen only if it lasts', async ({ page }) => {
  await openTimeless(page, 'ViewBloc/Loading')
  await page.getByRole('button', { name: 'Load' }).click()
  const layer = page.locator(':has(> [role=dialog])')
  const veil = () =>
    page.evaluate(() => getComputedStyle(document.elementFromPoint(5, innerHeight / 2) as Element).opacity)
  await page.clock.fastForward(199)
  await expect(layer).toHaveCSS('clip-path', 'inset(100%)')
  expect(await veil()).toBe('0')
  await page.clock.fastForward(1)
  await expect(layer).toHaveCSS('clip-path', 'none')
  await expect.poll(veil).toBe('1')
  await page.clock.fastForward(1500)
  await expect(layer).toHaveCount(0)
})

test('a success message goes on once, whatever closes it', async ({ page }) => {
  await openTimeless(page, 'BlueAlertDialog/Success')
  const ways = [
    () => page.getByRole('button', { name: 'Booking submitted!' }).click(),
    () => page.keyboard.press('Escape'),
    () => page.clock.fastForward(2000),
  ]
  const message = page.getByRole('dialog', { name: 'Booking submitted!' })
  for (const [index, close] of ways.entries()) {
    await page.getByRole('button', { name: `Dismissed: ${index}` }).click()
    await expect(message).toBeFocused()
    await expect(page.getByRole('alert'), 'which would be read out as well').toHaveCount(0)
    await expect(page.getByRole('button', { name: 'Booking submitted!' })).toHaveCSS('background-color', /^rgb\(/) // opaque
    await close()
    await expect(message).toHaveCount(0)
    await page.clock.fastForward(3000)
    await expect(page.getByRole('button', { name: 'Dismissed' })).toHaveText(`Dismissed: ${index + 1}`)
  }
})

test('the end of the session is told once, and again after the next sign-in', async ({ page }) => {
  await open(page, 'ViewBloc/SessionExpired')
  for (const logins of [0, 1]) {
    await page.getByRole('button', { name: `Logins: ${logins}` }).click()
    await page.keyboard.press('Escape')
    await expect(page.getByRole('dialog')).toHaveCount(1)
    await page.getByRole('button', { name: 'Proceed to Login' }).click()
    await expect(page.getByRole('dialog')).toHaveCount(0)
  }
  await expect(page.getByRole('button', { name: 'Logins: 2' })).toBeVisible()
})

test('short messages follow each other, the same one once', async ({ page }) => {
  await openTimeless(page, 'toast/Toasts')
  await page.getByRole('button', { name: 'Toasts' }).click()
  const message = page.getByRole('status')
  await expect(message).toHaveText('Kindly fill in all the fields')
  await page.clock.fastForward(2000)
  await expect(message).toHaveText('Please add at least one vehicle')
  await page.clock.fastForward(2000)
  await expect(message).toHaveText('')
})

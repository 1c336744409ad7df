import type { Locator, Page } from '@playwright/test'
import { expect, test } from './app'

/** How a slow press ends. Android sends no click after it has asked for a menu; other browsers do. */
type Ending = 'without a click' | 'with a click' | 'beside' | 'below'

/** Rests a finger on a control until the browser asks for its menu. Answers whether that was allowed. */
async function hold(page: Page, control: Locator, ending: Ending): Promise<boolean> {
  await control.click({ trial: true })
  const { x, y, width, height } = (await control.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  const spot = { x: x + width / 2, y: y + height / 2 }
  const devTools = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    devTools.send('Input.dispatchTouchEvent', { type, touchPoints })
  // Once it has asked for a menu, Android scrolls no more with that finger.
  if (ending === 'beside') await control.evaluate((element) => element.setAttribute('style', 'touch-action: none'))
  const isDown = control.evaluate((element) => new Promise((down) => element.addEventListener('pointerdown', down)))
  await control.evaluate(() => {}) // the listener is there
  const pressed =
    ending === 'without a click'
      ? devTools.send('Input.synthesizeTapGesture', { ...spot, duration: 1500, gestureSourceType: 'touch' })
      : touch('touchStart', spot)
  await isDown
  const hasMenu = await control.evaluate((element) =>
    element.dispatchEvent(new PointerEvent('contextmenu', { bubbles: true, cancelable: true, pointerType: 'touch' })),
  )
  await pressed
  if (ending === 'beside') await touch('touchMove', { x: spot.x, y: y + height + 30 })
  if (ending === 'below') await touch('touchMove', { x: spot.x, y: spot.y + 20 })
  if (ending !== 'without a click') await touch('touchEnd')
  await devTools.detach()
  return hasMenu
}

test('what a finger rests on acts once when it is lifted over it', async ({ page }) => {
  await page.goto('/controls.html#QELButton/Text')
  const button = page.getByRole('button')
  await button.waitFor()
  const said: string[] = []
  page.on('console', (message) => said.push(message.text()))
  for (const ending of ['without a click', 'with a click', 'beside'] as const) {
    expect(await hold(page, button, ending)).toBe(false)
    await expect(button).toBeFocused()
  }
  await button.click()
  await page.evaluate(() => console.info('all'))
  await expect.poll(() => said).toEqual(['pressed', 'pressed', 'pressed', 'all'])
})

for (const [sample, role, name] of [
  ['AppSwitch/Off', 'switch', 'Notifications'],
  ['AppTwoChoicesSelectionField/Filled', 'radio', 'No'],
] as const) {
  test(`a slow press changes a ${role} once`, async ({ page }) => {
    for (const ending of ['without a click', 'with a click'] as const) {
      await page.goto('about:blank')
      await page.goto(`/controls.html#${sample}`)
      const control = page.getByRole(role, { name, exact: true })
      await hold(page, control, ending)
      await expect(control).toBeChecked()
    }
  })
}

test('a slow press follows a link', async ({ page }) => {
  await page.goto('/controls.html')
  await hold(page, page.getByRole('link', { name: 'Off', exact: true }).first(), 'without a click')
  await expect(page).toHaveURL(/#\w+\/Off$/)
})

test('a slow press opens the choices of a dropdown and what a field asks for, and leaves a field its menu', async ({
  page,
}) => {
  await page.goto('/controls.html#LongForm/LongForm')
  const dropdown = page.getByRole('combobox').first()
  for (const ending of ['without a click', 'with a click'] as const) {
    await hold(page, dropdown, ending)
    await expect.poll(() => dropdown.evaluate((select) => select.matches(':open'))).toBe(true)
    await page.keyboard.press('Escape')
  }
  const mark = page.locator('label:text-is("First Name") + span')
  await hold(page, mark, 'without a click')
  await expect(mark).toHaveText('This field is required.')
  expect(await hold(page, page.getByRole('textbox').first(), 'without a click')).toBe(true)
})

test('a finger that rests on a row before it pulls the list down opens nothing', async ({ page }) => {
  await page.goto('/controls.html#QELAnimatedList/TenThousandRows')
  const row = page.getByRole('button', { name: 'Customer 1 ' })
  const opened = page.locator('output')
  await hold(page, row, 'below')
  expect(await opened.textContent()).toBe('')
  await hold(page, row, 'without a click')
  await expect(opened).toHaveText('Customer 1, normal')
})

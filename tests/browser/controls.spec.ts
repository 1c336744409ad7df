import { expect, test } from './app'

test('the page of controls shows one state alone, or all with their code', async ({ page }) => {
  await page.goto('/controls.html#QELButton/Disabled')
  await expect(page.getByRole('button')).toHaveCount(1)
  await expect(page.getByRole('button')).toBeDisabled()

  await page.goto('/controls.html')
  await page.getByRole('button', { name: 'qel/media' }).click()
  await expect(page.getByRole('heading', { level: 3 })).toHaveText(['QELImage'])
  await page.getByRole('searchbox').fill('ui/qelbut')
  await expect(page.getByRole('heading', { level: 3 })).toHaveText(['QELButton'])
  const sample = page.getByRole('article', { name: 'QELButton/Disabled' })
  await sample.getByText('Source').click()
  await expect(sample.getByText('return <QELButton disabled>')).toBeVisible()
})

const CONTROLS = [
  'button',
  'checkbox',
  'combobox',
  'link',
  'radio',
  'searchbox',
  'slider',
  'switch',
  'tab',
  'textbox',
] as const

test('every control has a name and fits on a small phone with large text', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 })
  await page.goto('/controls.html')
  await page.addStyleTag({ content: '#root { -webkit-text-size-adjust: 130% !important }' })

  const files = await page.getByRole('heading', { level: 3 }).allTextContents()
  for (const file of files) await expect(page.getByRole('article', { name: `${file}/` }).first()).toBeAttached()
  for (const role of CONTROLS) {
    const nameless = page.getByRole(role, { name: /^$/ })
    expect.soft(await nameless.evaluateAll(describe), `a ${role} without a name`).toEqual([])
  }
  const places = page.locator('[data-sample], [data-sample] button').filter({ hasText: /\S/, visible: true })
  expect.soft(await places.evaluateAll(describeOverflowing), 'too small for its content').toEqual([])
})

/** Tells where on the page of controls the elements are. */
function describe(elements: Element[]): string[] {
  return elements.map((element) => `${element.closest('article')?.ariaLabel}: ${element.outerHTML}`)
}

function describeOverflowing(elements: Element[]): string[] {
  return elements
    .filter((place) => place.scrollWidth > place.clientWidth + 1 || place.scrollHeight > place.clientHeight + 1)
    .map((place) => `${place.closest('article')?.ariaLabel}: ${place.textContent}`)
}

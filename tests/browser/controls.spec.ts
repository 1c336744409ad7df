import { expect, test } from './app'

test('the page of controls shows one state alone, or all with their code', async ({ page }) => {
  await page.goto('/controls.html#QELButton/Disabled')
  await expect(page.getByRole('button')).toHaveCount(1)
  await expect(page.getByRole('button')).toBeDisabled()

  await page.goto('/controls.html')
  await page.getByRole('searchbox').fill('qel/qelbut')
  await expect(page.getByRole('heading', { level: 3 })).toHaveText(['QELButton'])
  const sample = page.getByRole('article', { name: 'QELButton/Disabled' })
  await sample.getByText('Source').click()
  await expect(sample.getByText('return <QELButton disabled>')).toBeVisible()
})

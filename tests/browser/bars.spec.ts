import { expect, test } from './app'

test('tabs are chosen by tap and by arrow key', async ({ page }) => {
  await page.goto('/controls.html#AppTabBar/ManyTabs')
  const selected = page.getByRole('tab', { selected: true })
  await expect(selected).toHaveText('Sales Won')
  await expect(selected).toBeInViewport({ ratio: 1 })

  await page.getByRole('tab', { name: 'Appointments' }).click()
  await expect(selected).toHaveText('Appointments')
  await page.keyboard.press('ArrowRight')
  await page.keyboard.press('ArrowRight')
  await page.keyboard.press('ArrowRight')
  await expect(selected).toHaveText('Not Interested')
  await expect(selected).toBeFocused()
  await expect(selected).toBeInViewport({ ratio: 1 })
})

test('a back toolbar closes its screen', async ({ page }) => {
  await page.goto('/controls.html#BackToolbar/OnAScreen')
  await page.getByRole('button', { name: 'Open a screen' }).click()
  await page.getByRole('button', { name: 'Close' }).click()
  await expect(page.getByRole('button', { name: 'Open a screen' })).toBeVisible()
})

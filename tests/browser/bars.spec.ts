import { expect, test } from './app'
import { openMore } from './openMore'
import { press } from './press'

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

test('between two tabs that are far apart no other ground passes by', async ({ page }) => {
  await openMore(page)
  await press(page, 'Bookings')
  await page.getByRole('tabpanel', { name: 'Pre-Booking' }).waitFor()
  const grounds = await page.locator('[role=tabpanel]').evaluateAll((pages) =>
    pages.map((page) => {
      let ground: Element | null = page.firstElementChild ?? page // which is still empty
      while (ground && getComputedStyle(ground).backgroundColor === 'rgba(0, 0, 0, 0)') ground = ground.parentElement
      return ground && getComputedStyle(ground).backgroundColor
    }),
  )
  expect(grounds).toEqual(Array(3).fill(grounds[0]))
})

import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { openMore } from './openMore'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

test('two cars are compared; two fast taps choose one of them, and going back keeps both', async ({ page }) => {
  await openMore(page)
  await button(page, 'Compare Sheet').click()
  const list = page.getByRole('dialog', { name: 'Select Model to Compare' })

  await button(page, 'Select a Model').first().dblclick()
  await button(page, 'Banjaran 1.5 AX').dblclick()
  await expect(list).toHaveCount(0)
  await expect(button(page, 'Select a Model')).toHaveCount(1)
  await button(page, 'Select a Model').click()
  await button(page, 'Banjaran 1.8 AX').click()
  const capacity = page.getByRole('definition').filter({ hasText: ' cc' })
  await expect(capacity).toHaveText(['1,499 cc', '1,799 cc'])

  await button(page, 'Banjaran 1.8 AX').click()
  await expect(list).toBeVisible()
  await page.goBack()
  await expect(list).toHaveCount(0)
  await expect(capacity).toHaveText(['1,499 cc', '1,799 cc'])
})

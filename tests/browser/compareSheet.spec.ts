import type { Page } from '@playwright/test'
import type { SpecValue } from '../../src/api/specifications'
import { expect, test } from './app'
import { beAwayFor } from './beAwayFor'
import { holdAnswer } from './holdAnswer'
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

test('the cars to compare are there at once, and their equipment is today’s', async ({ page, server }) => {
  await openMore(page)
  await button(page, 'Compare Sheet').click()
  const values = await server.data<SpecValue>('specValues')
  const bored = values.map((each) => (each.value === '1,499 cc' ? { ...each, value: '1,598 cc' } : each))
  await server.setData('specValues', bored)
  const letGo = await holdAnswer(page, 'syncModelSpecs')
  await button(page, 'Select a Model').first().click()
  await button(page, 'Banjaran 1.5 AX').click()
  const capacity = page.getByRole('definition').filter({ hasText: ' cc' })
  await expect(capacity).toHaveText('1,499 cc')
  letGo()
  await expect(capacity).toHaveText('1,598 cc')

  await beAwayFor(page, 5, () => server.setData('specValues', values))
  await expect(capacity).toHaveText('1,499 cc')
})

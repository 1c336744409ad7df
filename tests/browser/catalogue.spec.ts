import type { Price } from '../../src/api/vehicles'
import { expect, test } from './app'
import { openMore } from './openMore'

test.use({ permissions: ['clipboard-read', 'clipboard-write'] })

test('the catalogue hands over brochures, works without connection and follows the prices', async ({
  page,
  context,
  server,
}) => {
  await openMore(page)
  const open = () => page.getByRole('button', { name: 'Catalogue' }).click()
  const model = (name: string) => page.getByRole('listitem').filter({ hasText: name })
  await open()

  // The server that filled this phone may have been another test's, and be gone.
  const address = /^http:\/\/[^/]+\/api\/pages\/brochures\/cemara\.html$/
  await context.route(address, (route) => route.fulfill({ body: 'Cemara' }))
  await model('Cemara').getByRole('button', { name: 'Share >' }).click()
  await expect(page.getByText('Link copied')).toBeVisible()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(address)
  const brochure = context.waitForEvent('page')
  await model('Cemara').getByRole('button', { name: 'View >' }).click()
  await expect(await brochure).toHaveURL(address)
  await page.bringToFront()
  await page.mouse.wheel(0, 10_000) // only rows near the screen are in the page
  await expect(model('Selasih')).toBeVisible()
  await expect(model('Selasih').getByRole('button')).toHaveCount(0) // has no brochure

  const prices = await server.data<Price>('prices')
  const cheaper = { sellingPrice: '51999.00' }
  await server.setData(
    'prices',
    prices.map((price) => (price.modelTypeCode === 'CM13G' ? { ...price, ...cheaper } : price)),
  )
  await page.goBack()
  await context.setOffline(true)
  await open()
  await expect(model('Cemara')).toContainText('RM 52,800.00')
  await page.goBack()
  await context.setOffline(false)
  await open()
  await expect(model('Cemara')).toContainText('RM 51,999.00')
})

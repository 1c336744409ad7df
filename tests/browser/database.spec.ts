import { expect, test } from './app'
import { buildPage } from './buildPage'

test('ten quick reloads lose nothing that was saved', async ({ page }) => {
  await page.goto(await buildPage('tests/browser/databasePage'))
  const saved: string[] = []
  for (let reload = 0; reload < 10; reload++) {
    // Every other page is left while it still starts, the very first one too.
    if (reload % 2) {
      await page.waitForLoadState()
      expect(await page.evaluate('stored')).toEqual(saved)
      const id = `draft ${reload}`
      expect(await page.evaluate(`save('${id}')`)).toBe(true)
      saved.push(id)
      page.evaluate(`save('${id}')`).catch(() => {}) // still being written
    } else {
      await page.waitForTimeout(reload * 20)
    }
    await page.reload({ waitUntil: 'commit' })
  }
  await page.waitForLoadState()
  expect(await page.evaluate('stored')).toEqual(saved)
})

test('a second tab says that the app is open elsewhere, and takes over when it is not', async ({ page, context }) => {
  await page.goto('/')
  await expect(page.getByRole('button', { name: 'Login' })).toBeVisible()

  const second = await context.newPage()
  await second.goto('/')
  await expect(second.getByRole('alert')).toHaveText('The app is open in another tab or window')
  await page.close()
  await second.getByRole('button', { name: 'Try again' }).click()
  await expect(second.getByRole('button', { name: 'Login' })).toBeVisible()
})

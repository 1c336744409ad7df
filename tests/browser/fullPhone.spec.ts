import { ADVISER } from '../users'
import { expect, test } from './app'
import { signIn } from './signIn'

test('a full phone says so, and can be used once there is room', async ({ page }) => {
  await page.goto('/')
  await page.getByLabel('NRIC No.').waitFor()
  const browser = await page.context().newCDPSession(page)
  const { origin } = new URL(page.url())
  await browser.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 1000 })
  await signIn(page, ADVISER)
  await expect(page.getByRole('status')).toContainText('This phone is full.')

  await browser.send('Storage.overrideQuotaForOrigin', { origin })
  await signIn(page, ADVISER)
  await expect(page.getByRole('heading', { name: 'Good' })).toBeVisible()
})

import type { Page } from '@playwright/test'
import { signIn } from './signIn'

export const adviser = { number: '900101145678', password: 'Passw0rd' }

/** Signs an adviser in and opens the tab with the menu. */
export async function openMore(page: Page) {
  await page.goto('/')
  await signIn(page, adviser.number)
  await page
    .getByRole('tab', { name: 'More' })
    .or(page.getByRole('button', { name: 'More' }))
    .click()
}

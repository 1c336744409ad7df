import type { Page } from '@playwright/test'
import { ADVISER, signIn } from './signIn'

/** Signs an adviser in and opens the tab with the menu. */
export async function openMore(page: Page) {
  await page.goto('/')
  await signIn(page, ADVISER)
  await page.getByRole('button', { name: 'More' }).click()
}

import type { Page } from '@playwright/test'
import { signIn } from './signIn'

export const ADVISER = '900101145678'

/** Signs an adviser in and opens the tab with the menu. */
export async function openMore(page: Page) {
  await page.goto('/')
  await signIn(page, ADVISER)
  await page.getByRole('button', { name: 'More' }).click()
}

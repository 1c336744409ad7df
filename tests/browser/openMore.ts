import type { Page } from '@playwright/test'
import { openHome } from './openHome'

/** Opens the tab with the menu, as an adviser. */
export async function openMore(page: Page) {
  await openHome(page)
  await page.getByRole('button', { name: 'More', exact: true }).click()
}

import type { Page } from '@playwright/test'

export const adviser = { number: '900101145678', password: 'Passw0rd' }

/** Signs an adviser in and opens the tab with the menu. */
export async function openMore(page: Page) {
  await page.goto('/')
  await page.getByLabel('NRIC No.').fill(adviser.number)
  await page.getByLabel('Password').fill(adviser.password)
  await page.getByRole('button', { name: 'Login' }).click()
  await page
    .getByRole('tab', { name: 'More' })
    .or(page.getByRole('button', { name: 'More' }))
    .click()
}

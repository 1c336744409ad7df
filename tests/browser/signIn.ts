import type { Page } from '@playwright/test'
import { press } from './press.ts' // with its ending, as `npm run picture` runs this file by itself

/** Fills in the sign-in screen and taps "Login". */
export async function signIn(page: Page, number: string, password = 'Passw0rd') {
  await page.getByLabel('NRIC No.').fill(number)
  await page.getByLabel('Password').fill(password)
  await page.getByRole('button', { name: 'Login' }).click()
}

/** From home. */
export async function signOut(page: Page) {
  await press(page, 'More')
  await press(page, 'Logout')
  await page.getByRole('dialog').getByRole('button', { name: 'Logout' }).click()
}

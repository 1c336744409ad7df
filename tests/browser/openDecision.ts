import type { Page } from '@playwright/test'
import { press } from './press'

/** Opens a booking that the manager has approved. */
export async function openDecision(page: Page) {
  await press(page, 'More')
  await press(page, 'Bookings Approval')
  await page.getByRole('tab', { name: 'Approved' }).click()
  await page.getByRole('tabpanel').getByRole('button', { name: 'Pending LOU' }).first().click()
}

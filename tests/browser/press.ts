import type { Page } from '@playwright/test'

/** Taps the button of this name. */
export const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()

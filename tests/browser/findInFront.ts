import type { Locator, Page } from '@playwright/test'

// Keeps of what was found what lies on no covered or leaving screen, and on no leaving dialog.
const IN_FRONT = 'xpath=self::*[not(ancestor::*[@inert][@data-screen or @aria-hidden="true"])]'

const ways = ['getByLabel', 'getByRole', 'getByText', 'getByTitle'] as const

/**
 * Has a page find only what the user may see as the app's present state. Screens stay in the page while others cover
 * them, and for a moment after they were closed; `page.locator` finds those, too.
 */
export function findInFront(page: Page) {
  for (const way of ways) {
    const find = page[way].bind(page) as (...what: unknown[]) => Locator
    const findInFront = (...what: unknown[]) => {
      const found = find(...what)
      return found.locator(IN_FRONT).describe(`${found}`)
    }
    Object.assign(page, { [way]: findInFront })
  }
}

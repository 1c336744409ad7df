import { type Locator, type Page, selectors } from '@playwright/test'

const ways = ['getByLabel', 'getByRole', 'getByText', 'getByTitle'] as const

/** Keeps of what was found what lies on no covered or leaving screen, and on no leaving dialog. */
const inFront = () => {
  const find = (found: Element) => (found.closest('[inert]:is([data-screen], [aria-hidden=true])') ? [] : [found])
  return { query: (found: Element) => find(found)[0], queryAll: find }
}
await selectors.register('front', inFront, { contentScript: true })

/**
 * Has a page find only what is in front. Screens stay in the page while others cover them, and for a moment after they
 * were closed; `page.locator` finds those, too.
 */
export function findInFront(page: Page) {
  for (const way of ways) {
    const find = page[way].bind(page) as (...what: unknown[]) => Locator
    const findInFront = (...what: unknown[]) => find(...what).locator('front=')
    Object.assign(page, { [way]: findInFront })
  }
}

import type { Page } from '@playwright/test'

/** All that is said from now on. It is there to be read out for some seconds only. */
export const listen = (page: Page) =>
  page.evaluateHandle(() => {
    const spoken: (string | null)[] = []
    const place = document.querySelector('div[aria-live="polite"]') as Element
    const changes = { childList: true, characterData: true, subtree: true }
    new MutationObserver(() => spoken.push(place.textContent)).observe(place, changes)
    return spoken
  })

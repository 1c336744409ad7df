import type { Page } from '@playwright/test'

/** The user leaves the app, such as for a call or overnight, and comes back. Meanwhile something may happen. */
export async function beAwayFor(page: Page, minutes: number, meanwhile: () => Promise<unknown> = async () => {}) {
  await turn(page, 'hidden')
  await meanwhile()
  if (minutes > 0) await page.clock.setFixedTime((await page.evaluate(() => Date.now())) + minutes * 60_000)
  await turn(page, 'visible')
}

const turn = (page: Page, state: DocumentVisibilityState) =>
  page.evaluate((visibility) => {
    Object.defineProperty(document, 'visibilityState', { configurable: true, value: visibility })
    document.dispatchEvent(new Event('visibilitychange'))
  }, state)

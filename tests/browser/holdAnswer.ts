import type { Page } from '@playwright/test'

/** Keeps the server's next answer to a call from the app until the returned function is called. */
export async function holdAnswer(page: Page, path: string): Promise<() => void> {
  let letGo = () => {}
  const released = new Promise<void>((resolve) => {
    letGo = resolve
  })
  const answer = async (route: Parameters<Parameters<Page['route']>[1]>[0]) => {
    const response = await route.fetch({ timeout: 0 })
    await released
    await route.fulfill({ response })
  }
  await page.route(`**/api/*/${path}`, answer, { times: 1 })
  return () => letGo()
}

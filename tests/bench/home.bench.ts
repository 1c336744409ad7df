import { test } from '../browser/app'
import { openHome } from '../browser/openHome'
import { budget } from './budget'

test('at home without a connection', async ({ page }) => {
  await openHome(page)
  await page.route('**/api/**', (route) => route.abort())
  await page.addInitScript(noteScreens)

  const times: number[] = []
  for (let run = 0; run < 5; run++) {
    await page.reload()
    await page.getByRole('button', { name: 'Home', exact: true }).waitFor()
    times.push(await page.evaluate(() => timeOf('Home') - timeOf('Syncing')))
  }
  budget('From the splash to the home screen, without a connection, to a second', times, [1000], 1)
})

declare function timeOf(screen: string): number

/** Notes when each screen has first come into the page. */
function noteScreens() {
  const times: Record<string, number> = {}
  Object.assign(window, { timeOf: (screen: string) => times[screen] })
  new MutationObserver(() => {
    for (const screen of document.querySelectorAll('[data-screen]')) {
      times[screen.getAttribute('data-screen') ?? ''] ??= performance.now()
    }
  }).observe(document, { childList: true, subtree: true })
}

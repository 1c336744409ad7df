import type { Page } from '@playwright/test'
import { expect, test } from '../browser/app'
import { openHome } from '../browser/openHome'
import { press } from '../browser/press'
import { budget } from './budget'

const RUNS = 3
const MOST = 2
/** For so long the app has loaded nothing more ahead. */
const REST = 4000
/** What goes on behind a screen that has come in must not slow the next tap. */
const PAUSE = 500

const ROW = '[role=listitem]'

/** The main screens: the tab that leads there, the button that opens each, and what tells that its own content is there. */
const SCREENS = {
  'A contact': { tab: 'Contacts', button: /Created on/, content: 'h2' },
  Leads: { tab: 'Home', button: /Lead/, content: ROW },
  Prospects: { tab: 'Home', button: /Prospects/, content: ROW },
  Notifications: { tab: 'Home', button: /Notifications/, content: ROW },
  'The form of a prospect': { tab: 'Add', button: 'Add New Prospect', content: 'input' },
  Bookings: { tab: 'More', button: 'Bookings', content: ROW },
  Quotations: { tab: 'More', button: 'Quotations', content: ROW },
  'The catalogue': { tab: 'More', button: 'Catalogue', content: ROW },
  'The loan calculator': { tab: 'More', button: 'Loan Calculator', content: 'input' },
  'The activity history': { tab: 'More', button: 'Activity History', content: ROW },
}
type Screen = (typeof SCREENS)[keyof typeof SCREENS]

const EMPTY = 'An almost empty screen'
const ALMOST_EMPTY: Screen = { tab: 'More', button: 'Tutorial', content: 'h1' }

// An adviser with 10,000 contacts.
test.use({ size: 'large' })

test('screens on a phone, from the tap until their content is there', async ({ page }) => {
  test.slow()
  let requestedAt = 0
  page.on('request', () => {
    requestedAt = Date.now()
  })
  const devTools = await page.context().newCDPSession(page)
  await openHome(page)
  const times = new Map<string, number[]>()
  const note = (what: string, time: number) => times.set(what, [...(times.get(what) ?? []), time])
  for (let run = 0; run < RUNS; run++) {
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: 1 })
    await page.reload()
    while (Date.now() - requestedAt < REST) await page.waitForTimeout(100)
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: 6 })
    await open(page, ALMOST_EMPTY) // warms up: it is compared as it opens later
    for (const when of ['for the first time', 'later']) {
      note(EMPTY, await open(page, ALMOST_EMPTY))
      for (const [name, screen] of Object.entries(SCREENS)) {
        note(`${name}, opened ${when}`, await open(page, screen))
      }
    }
  }
  const compared = times.get(EMPTY) ?? []
  times.delete(EMPTY)
  for (const [what, all] of times) budget(`${what}, to an almost empty screen`, all, compared, MOST)
})

/** Opens a screen and goes back again. Answers how many milliseconds its content took. */
async function open(page: Page, { tab, button, content }: Screen): Promise<number> {
  await page.getByRole('navigation').getByRole('button', { name: tab, exact: true }).click()
  await page.waitForTimeout(PAUSE)
  const time = page.evaluate(timeNextTap, content)
  await page.getByRole('button', { name: button, exact: true }).first().click()
  const taken = await time
  await page.waitForTimeout(PAUSE)
  await page.goBack()
  await expect(page.locator('[data-screen]')).toHaveCount(1)
  if (tab === 'Add') await press(page, 'Close') // the menu that it was opened from is there again
  return taken
}

/** From a tap until another screen has come in, and what it is opened for is painted. */
function timeNextTap(content: string): Promise<number> {
  const findScreen = () => document.querySelector('[data-screen]:not([inert])')
  const home = findScreen()
  return new Promise((resolve) => {
    const look = (tappedAt: number) => {
      const screen = findScreen()
      const isThere = screen !== home && screen?.querySelector(content) && screen.getAnimations().length === 0
      if (!isThere) return requestAnimationFrame(() => look(tappedAt))
      const { port1, port2 } = new MessageChannel()
      port1.onmessage = () => resolve(performance.now() - tappedAt)
      port2.postMessage(null) // arrives when the frame is painted
    }
    window.addEventListener('click', ({ timeStamp }) => look(timeStamp), { capture: true, once: true })
  })
}

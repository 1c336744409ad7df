import type { Page } from '@playwright/test'
import { ADVISER, MANAGER } from '../users'
import { expect, test } from './app'
import { openHome } from './openHome'
import { press } from './press'

const places = [
  {
    what: 'the tabs of home',
    user: ADVISER,
    open: async (page: Page) => page.getByRole('navigation'),
  },
  {
    what: 'the reminders',
    user: ADVISER,
    open: async (page: Page) => {
      await press(page, 'Reminders')
      const reminders = page.getByRole('list', { name: 'Reminders' })
      await reminders.getByRole('button').first().waitFor()
      return reminders
    },
  },
  ...['Date', 'Time'].map((name) => ({
    what: `picking a ${name.toLowerCase()}`,
    user: ADVISER,
    open: async (page: Page) => {
      await press(page, 'Add')
      await press(page, 'Add Follow-up Reminder')
      await page.getByLabel(name, { exact: true }).click()
      return page.getByRole('dialog', { name: `Select ${name}` })
    },
  })),
  {
    what: 'the leads to assign',
    user: MANAGER,
    open: async (page: Page) => {
      await press(page, 'More')
      await press(page, 'New Leads')
      await press(page, 'Assign Leads')
      return page.getByText('0 Selected').locator('..')
    },
  },
]

for (const { what, user, open } of places) {
  test(`text of twice its size has room in ${what}`, async ({ page }) => {
    await openHome(page, user)
    await page.evaluate(() => document.documentElement.style.setProperty('--text-scale', '2'))
    const place = await open(page)
    await expect.poll(() => place.evaluate(findMisplaced)).toEqual([])
  })
}

/** Reads out the texts that reach out of the screen or lie over one before them. */
function findMisplaced(place: Element): (string | null)[] {
  const texts: { text: string | null; box: DOMRect }[] = []
  const walker = document.createTreeWalker(place, NodeFilter.SHOW_TEXT)
  while (walker.nextNode()) {
    const range = new Range()
    range.selectNode(walker.currentNode)
    texts.push({ text: walker.currentNode.textContent, box: range.getBoundingClientRect() })
  }
  const lieOver = (a: DOMRect, b: DOMRect) =>
    a.left < b.right - 1 && b.left < a.right - 1 && a.top < b.bottom - 4 && b.top < a.bottom - 4
  return texts
    .filter(({ box }, at) => box.right > innerWidth || texts.slice(0, at).some((other) => lieOver(box, other.box)))
    .map(({ text }) => text)
}

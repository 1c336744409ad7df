import type { Page } from '@playwright/test'
import { ADVISER, MANAGER } from '../users'
import { expect, test } from './app'
import { openDecision } from './openDecision'
import { openHome } from './openHome'
import { press } from './press'

const places = [
  {
    what: 'the tabs of home',
    user: ADVISER,
    open: async (page: Page) => page.getByRole('navigation'),
  },
  {
    what: 'the strips at home',
    user: ADVISER,
    open: async (page: Page) => {
      const reminder = page.getByRole('region', { name: 'Upcoming Reminders' }).getByRole('listitem').first()
      await reminder.getByText('Happening on').waitFor()
      return reminder
    },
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
    what: 'the car that a prospect drives',
    user: ADVISER,
    open: async (page: Page) => {
      await press(page, 'Add')
      await press(page, 'Add New Prospect')
      const driving = page.getByRole('radiogroup', { name: 'Are you driving a vehicle currently?' })
      await driving.getByLabel('Yes').check()
      const search = page.getByRole('button', { name: 'Search Brand' })
      await search.waitFor()
      return search.locator('xpath=ancestor::section')
    },
  },
  {
    what: 'the decision on a booking',
    user: MANAGER,
    open: async (page: Page) => {
      await openDecision(page)
      return page.getByRole('region', { name: 'Booking Status' })
    },
  },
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

test('the end of a contact’s menu is within reach in text of twice its size', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 })
  await openHome(page)
  await press(page, 'Contacts')
  await page.getByRole('article').first().click()
  await page.evaluate(() => document.documentElement.style.setProperty('--text-scale', '2'))
  await page.getByRole('button', { name: 'Change Contact' }).click()
  const menu = page.getByRole('dialog')
  await menu.getByRole('button', { name: 'Hot' }).hover()
  await page.mouse.wheel(0, 2000)
  await expect(menu.getByRole('button', { name: 'Delete' })).toBeInViewport({ ratio: 1 })
})

/** Reads out the texts that reach out of the screen, are cut off or lie over one before them, and buttons out of reach. */
function findMisplaced(place: Element): (string | null)[] {
  const texts: { text: string | null; box: DOMRect; end: number }[] = []
  const walker = document.createTreeWalker(place, NodeFilter.SHOW_TEXT)
  while (walker.nextNode()) {
    const range = new Range()
    range.selectNode(walker.currentNode)
    const parent = walker.currentNode.parentElement as HTMLElement
    const isCutOff = getComputedStyle(parent).overflowX !== 'visible'
    const end = isCutOff ? parent.getBoundingClientRect().right : innerWidth
    for (const box of range.getClientRects()) texts.push({ text: walker.currentNode.textContent, box, end })
  }
  const lieOver = (a: DOMRect, b: DOMRect) =>
    a.left < b.right - 1 && b.left < a.right - 1 && a.top < b.bottom - 4 && b.top < a.bottom - 4
  const misplaced = texts.filter(
    ({ box, end }, at) => box.right > end + 1 || texts.slice(0, at).some((other) => lieOver(box, other.box)),
  )
  const buttons = [...place.querySelectorAll('button')].filter((it) => it.getBoundingClientRect().right > innerWidth)
  return [...misplaced.map(({ text }) => text), ...buttons.map((button) => button.ariaLabel ?? button.textContent)]
}

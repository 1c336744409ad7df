import type { Page } from '@playwright/test'
import { ADVISER, CORPORATE_ADVISER, MANAGER } from '../users'
import { expect, test } from './app'
import { openDecision } from './openDecision'
import { openHome } from './openHome'
import { press } from './press'

const LONG_NAME = 'Muhammad Firdaus Hakimi bin Wan Ahmad'

const screens = [
  {
    what: 'leads with long names',
    user: MANAGER,
    open: async (page: Page) => {
      await press(page, 'More')
      await press(page, 'New Leads')
      await page.getByRole('article', { name: LONG_NAME }).first().waitFor()
    },
  },
  {
    what: 'the decision on a booking',
    user: MANAGER,
    open: async (page: Page) => {
      await openDecision(page)
      await page.getByRole('button', { name: 'Edit >' }).waitFor()
    },
  },
  {
    what: 'a booking in six steps',
    user: ADVISER,
    open: async (page: Page) => {
      await press(page, 'Contacts')
      await page.getByRole('button', { name: 'Add booking', disabled: false }).first().click()
      await press(page, 'Fleet Booking')
      await page.getByRole('list', { name: 'Step 1 of 6' }).waitFor()
    },
  },
]

for (const { what, user, open } of screens) {
  test(`the narrowest phone has room for ${what}`, async ({ page, server }) => {
    const contacts = await server.data<object>('contacts')
    const renamed = contacts.map((contact) => ({ ...contact, firstName: LONG_NAME, lastName: '-', callingName: null }))
    await server.setData('contacts', renamed)
    await page.setViewportSize({ width: 320, height: 640 })
    await openHome(page, user)
    await open(page)
    await expect.poll(() => page.locator('[data-screen]:not([inert])').evaluate(findMisplaced)).toEqual([])
  })
}

test('a phone of usual width breaks no label of a contact, and no word of a company', async ({ page, server }) => {
  const companies = await server.data<object>('companies')
  const industry = 'Manufacturing'
  await server.setData(
    'companies',
    companies.map((company) => ({ ...company, industry })),
  )
  await page.setViewportSize({ width: 360, height: 800 })
  await openHome(page, CORPORATE_ADVISER)
  await press(page, 'Contacts')
  const card = page.getByRole('article').first()
  const linesOf = (text: string) =>
    card.getByText(text).evaluate((element) => {
      const range = new Range()
      range.selectNodeContents(element)
      return range.getClientRects().length
    })
  for (const label of ['Model Interested:', 'Type of Purchase:', 'Test Drive Status:']) {
    expect(await linesOf(label), label).toBe(1)
  }
  await page.getByRole('searchbox', { name: 'Contact' }).fill('sdn bhd')
  expect(await linesOf(industry)).toBe(1)
})

/** Reads out what reaches beyond the right end of what it stands in, and texts that an icon lies on. */
function findMisplaced(screen: Element): (string | null)[] {
  const misplaced: Node[] = []
  const icons = [...screen.querySelectorAll('svg')].map((icon) => icon.getBoundingClientRect())
  for (const parent of screen.querySelectorAll(':not(svg, svg *)')) {
    const end = parent.getBoundingClientRect().right
    const isCutOff = getComputedStyle(parent).overflowX !== 'visible'
    for (const child of parent.childNodes) {
      if (child instanceof HTMLElement) {
        const { position, marginRight } = getComputedStyle(child)
        const right = child.getBoundingClientRect().right + Math.min(Number.parseFloat(marginRight), 0)
        if (right > end + 1 && !isCutOff && position !== 'absolute') misplaced.push(child)
      } else if (child instanceof Text) {
        const range = new Range()
        range.selectNode(child)
        const { left, right, top, bottom } = range.getBoundingClientRect()
        const seen = isCutOff ? Math.min(right, end) : right
        const isCovered = icons.some((i) => i.left < seen && i.right > left && i.top < bottom && i.bottom > top)
        if (seen > end + 1 || isCovered) misplaced.push(child)
      }
    }
  }
  return misplaced.map(({ textContent }) => textContent)
}

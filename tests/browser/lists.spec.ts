import type { Locator, Page } from '@playwright/test'
import { expect, test } from './app'
import { drag } from './drag'

const open = (page: Page, sample: string) => page.goto(`/controls.html#QELAnimatedList/${sample}`)
const customer = (page: Page, number: number) =>
  page.getByRole('button', { name: new RegExp(`^Customer ${number}\\b`) })
/** What the sample says of the row that was tapped. */
const clicked = (page: Page) => page.getByRole('main').getByRole('status')

/** Scrolls the element around the list. */
const scroll = (list: Locator, distance: number) =>
  list.evaluate((element, top) => {
    let scroller = element.parentElement
    while (scroller && scroller.scrollHeight <= scroller.clientHeight) scroller = scroller.parentElement
    scroller?.scrollBy({ top, behavior: 'instant' })
    return new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)))
  }, distance)

test('the first screenful comes in row by row; the rest of a long list is there when it is scrolled to', async ({
  page,
}) => {
  await page.addInitScript(noteComingRows)
  await open(page, 'TenThousandRows')
  const rows = page.getByRole('listitem')
  const times = () => page.evaluate(() => (window as unknown as { cameIn: number[] }).cameIn)
  await expect.poll(async () => (await times())[5]).toBeDefined()
  const [first = 0, ...others] = (await times()).slice(1, 6)
  expect(others).toEqual([...others].sort((a, b) => a - b))
  expect((others.at(-1) ?? 0) - first).toBeGreaterThan(300)

  await scroll(page.getByRole('list'), 300_000)
  await page.touchscreen.tap(200, 400)
  await expect(clicked(page)).toHaveText(/, normal$/)
  expect(await rows.evaluateAll((all) => all.flatMap((row) => row.getAnimations()))).toEqual([])
  expect(await rows.count()).toBeLessThan(30)
  await expect(rows.first()).toHaveAttribute('aria-setsize', '10000')
})

test('the end of a list is told after its last row', async ({ page }) => {
  await page.addInitScript(noteComingRows)
  await open(page, 'ComingBack')
  const times = () => page.evaluate(() => (window as unknown as { cameIn: number[] }).cameIn)
  await expect.poll(async () => (await times()).filter(Boolean).length).toBe(4)
  const [end, ...rows] = await times()
  expect(end).toBeGreaterThanOrEqual(Math.max(...rows))
})

/** Whether a ring is seen so many milliseconds after it has come into the page. */
const isSeenAt = (ring: Locator, time: number) =>
  ring.evaluate((element, time) => {
    element.style.animation = 'none' // what has ended is found no more: it begins anew
    element.getAnimations()
    element.style.animation = ''
    for (const movement of element.getAnimations()) movement.currentTime = time
    return getComputedStyle(element).opacity === '1'
  }, time)

test('a list shows that it loads only when that takes a while', async ({ page }) => {
  await open(page, 'Loading')
  const ring = page.getByRole('progressbar', { name: 'Loading' })
  expect([await isSeenAt(ring, 0), await isSeenAt(ring, 1000)]).toEqual([false, true])
})

test('scrolling back over rows of unknown heights moves what is on the screen no further than the finger', async ({
  page,
}) => {
  await open(page, 'TenThousandRows')
  await expect(customer(page, 1)).toBeVisible()
  const list = page.getByRole('list')
  await scroll(list, 300_000)
  await page.waitForTimeout(300) // the finger turns round
  for (let step = 0; step < 30; step++) {
    const row = page.getByRole('listitem').nth(2)
    const place = await row.getAttribute('aria-posinset')
    const before = await row.boundingBox()
    await scroll(list, -60)
    const after = await page.locator(`[aria-posinset="${place}"]`).boundingBox()
    expect(Math.abs((after?.y ?? 0) - (before?.y ?? 0) - 60)).toBeLessThanOrEqual(1)
  }
})

test('a row in focus stays so while the list is scrolled away from it', async ({ page }) => {
  await open(page, 'TenThousandRows')
  await customer(page, 1).focus()
  await expect(async () => {
    await page.keyboard.press('End')
    await expect(page.getByText('All items displayed')).toBeInViewport({ timeout: 1000 })
  }).toPass()
  await expect(customer(page, 1)).toBeFocused()
  await page.keyboard.press('Enter')
  await expect(clicked(page)).toHaveText('Customer 1, normal')
})

test('coming back to a list shows it as it was', async ({ page }) => {
  await open(page, 'ComingBack')
  await expect(customer(page, 3)).toBeVisible()
  await page.getByRole('button', { name: 'Leave' }).click()
  await expect(customer(page, 3)).toBeHidden()
  await page.getByRole('button', { name: 'Come back' }).click()
  await customer(page, 3).waitFor()
  const rows = page.getByRole('listitem')
  expect(await rows.evaluateAll((all) => all.flatMap((row) => row.getAnimations()))).toEqual([])
})

test('pulling a list down loads it anew, and a load that fails leaves its rows', async ({ page }) => {
  await open(page, 'FailingLoader')
  await expect(customer(page, 3)).toBeVisible()
  const top = async () => (await customer(page, 1).boundingBox())?.y
  const before = await top()

  await pull(page, 90)
  expect(await page.getByRole('progressbar').count()).toBe(0)
  await pull(page, 140)
  expect(await isSeenAt(page.getByRole('progressbar', { name: 'Refreshing' }), 0)).toBe(true)
  await expect(page.getByRole('img', { name: 'Failed' })).toBeVisible()
  await expect(page.getByRole('listitem')).toHaveCount(3)
  await expect.poll(top).toBe(before)

  await page.getByRole('button', { name: 'Refresh' }).press('Enter')
  await expect(page.getByRole('progressbar', { name: 'Refreshing' })).toBeVisible()
  await expect.poll(top, 'the button takes no room that the list would take back under a finger').toBe(before)
})

/** What is seen above a list once it has been pulled down, until it is back. */
const watchHeader = async () => {
  const button = [...document.querySelectorAll('button')].find(({ textContent }) => textContent?.includes('Refresh'))
  const header = button?.previousElementSibling as Element
  const offset = () => new DOMMatrix(getComputedStyle(header.parentElement as Element).transform).m42
  while (offset() < 100) await new Promise(requestAnimationFrame)
  const seen: string[] = []
  while (offset() > 35) {
    const sign = header.querySelector('[aria-label]')?.ariaLabel ?? (header.firstElementChild ? 'ring' : 'nothing')
    if (sign !== 'Refreshing' && sign !== seen.at(-1)) seen.push(sign) // that may take no time
    await new Promise(requestAnimationFrame)
  }
  return seen
}

const OUTCOMES = [
  ['TenThousandRows', ['ring']],
  ['FailingLoader', ['ring', 'Failed']],
] as const

for (const [sample, expected] of OUTCOMES) {
  test(`a list that was pulled down goes back with what tells the outcome: ${sample}`, async ({ page }) => {
    await open(page, sample)
    await expect(customer(page, 3)).toBeVisible()
    const seen = page.evaluate(watchHeader)
    await pull(page, 140)
    expect(await seen).toEqual(expected)
  })
}

test('what a search finds is shown from the first row, wherever the list was', async ({ page }) => {
  await page.goto('/controls.html#AppSelectionSearchDialog/Thousands')
  await page.getByRole('button', { name: 'Postcode' }).click()
  await expect(page.getByText('10000 Petaling Jaya')).toBeInViewport()
  await scroll(page.getByRole('list'), 50_000)
  await page.getByRole('searchbox').fill('Muar')
  await expect(page.getByText('10068 Muar')).toBeInViewport()
})

test('a pick-list entry is found by its kind and tells that it was tapped', async ({ page }) => {
  await page.goto('/controls.html#LIAppSelection/InList')
  await page.getByRole('list', { name: 'Cities' }).getByRole('button', { name: 'Shah Alam' }).click()
  await expect(page.getByRole('status')).toHaveText('Shah Alam')
})

test.describe('a screen of lists under tabs', () => {
  test.beforeEach(({ page }) => page.goto('/controls.html#ListScreen/ListScreen'))
  const tab = (page: Page) => page.getByRole('tab', { selected: true })
  const rows = (page: Page) => page.getByRole('tabpanel').getByRole('listitem')

  test('is swiped, makes a list when it is first seen, and keeps it as it was left', async ({ page }) => {
    await expect(rows(page)).toHaveCount(5)
    await expect(page.locator('[role=list]')).toHaveCount(1)
    await page.getByRole('searchbox').fill('danish')
    await expect(rows(page)).toHaveCount(1)

    await drag(page, { x: 340, y: 400 }, { x: 60, y: 400 })
    await expect(tab(page)).toHaveText('Assigned')
    await expect(page.getByRole('tabpanel', { name: 'Assigned', exact: true })).toBeFocused()
    await expect(rows(page)).toHaveText(['Nur Aina binti Zulkarnain', 'Lim Jia Hui'])
    await page.getByRole('tab', { name: 'Not Assigned' }).click()
    await expect(rows(page)).toHaveText(['Muhammad Danish bin Roslan'])
    await expect(page.getByRole('searchbox')).toHaveValue('danish')
    await expect(page.getByRole('tabpanel', { name: 'Not Assigned' })).toBeInViewport({ ratio: 1 })
  })

  test('counts what its filters leave, and shows and says that one is on', async ({ page }) => {
    await expect(page.getByText('Showing 5 Leads')).toBeVisible()
    const filter = page.getByRole('button', { name: 'Filter >', exact: true })
    await expect(filter).toHaveAccessibleDescription('')
    await filter.click()
    await page.getByRole('button', { name: 'By Status' }).click()
    await page.getByRole('radio', { name: 'Cold' }).check()
    await page.getByRole('button', { name: 'Done' }).click()
    await expect(page.getByText('Showing 1 Leads')).toBeVisible()
    await expect(rows(page)).toHaveText(['Kavitha a/p Raman'])
    await expect(filter).toHaveAccessibleDescription('A filter is on')
    await filter.click()
    await page.getByRole('button', { name: 'Reset' }).click()
    await expect(rows(page)).toHaveCount(5)
    await expect(filter).toHaveAccessibleDescription('')
  })
})

const pull = (page: Page, distance: number) => drag(page, { x: 200, y: 100 }, { x: 200, y: 100 + distance })

/** Notes when each row has come to its place; the end of the list counts as 0. */
function noteComingRows() {
  const cameIn: number[] = []
  Object.assign(window, { cameIn })
  const look = () => {
    const end = document.querySelector('[role=list] + *')
    for (const row of document.querySelectorAll('[role=listitem]')) {
      const place = Number(row.getAttribute('aria-posinset'))
      if (getComputedStyle(row).opacity === '1') cameIn[place] ??= performance.now()
    }
    if (end && getComputedStyle(end).opacity === '1') cameIn[0] ??= performance.now()
    requestAnimationFrame(look)
  }
  requestAnimationFrame(look)
}

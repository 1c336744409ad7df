import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { openMore } from './openMore'

const openMenu = async (page: Page, entry: string) => {
  await openMore(page)
  await page.getByRole('button', { name: entry }).click()
}

/** Gives the app another address than its configuration names. */
async function configure(page: Page, key: string, address: string) {
  await page.route('**/dev_config.json', async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, json: { ...(await response.json()), [key]: address } })
  })
}

test('a document is drawn page by page, and fetched anew each time', async ({ page }) => {
  const fetched: string[] = []
  page.on('request', (request) => request.url().includes('.pdf') && fetched.push(request.url()))
  await configure(page, 'privacy_policy_url', '/api/pages/terms.pdf?lang=en#top')
  await page.goto('/')

  const open = page.getByRole('button', { name: 'Terms & Privacy Policy' })
  await open.click()
  const first = page.locator('canvas').first()
  await expect(first).toContainText('Your booking')
  const inked = await first.evaluate((canvas: HTMLCanvasElement) => {
    const pixels = canvas.getContext('2d')?.getImageData(0, 0, canvas.width, canvas.height).data ?? []
    return pixels.some((value, at) => at % 4 < 3 && value < 100)
  })
  expect(inked).toBe(true)
  const width = () => first.evaluate((canvas) => canvas.clientWidth)
  const narrow = await width()
  await page.getByRole('button', { name: 'Larger' }).click()
  await expect.poll(width).toBeGreaterThan(narrow)
  await page.getByRole('button', { name: 'Smaller' }).click()
  await expect.poll(width).toBe(narrow)
  await page.locator('canvas').nth(1).scrollIntoViewIfNeeded()
  await expect(page.getByText('2 / 2')).toBeVisible()

  await page.getByRole('button', { name: 'Back' }).click()
  await open.click()
  await expect(first).toContainText('Your booking')
  expect(fetched).toHaveLength(2)
  for (const address of fetched) expect(address).toMatch(/terms\.pdf\?lang=en&dummy=[\w-]{36}$/)
  expect(fetched[0]).not.toBe(fetched[1])
})

test('a document that cannot be had says so, and can be tried again', async ({ page }) => {
  await page.route('**/*.pdf?*', (route) => route.fulfill({ body: '<html>Sign in to the hotel’s network</html>' }), {
    times: 2,
  })
  await page.goto('/')
  await page.getByRole('button', { name: 'Terms & Privacy Policy' }).click()
  for (const _ of [1, 2]) {
    await expect(page.getByRole('alert')).toHaveText('This document could not be opened.')
    await page.getByRole('button', { name: 'Try Again' }).click()
  }
  await expect(page.locator('canvas').first()).toContainText('Who may use this app')
})

test('a page from outside gets nothing of the app', async ({ page }) => {
  await openMenu(page, 'Sales Kit')
  const frame = page.frameLocator('iframe[title="Sales Kit"]')
  await expect(frame.getByRole('heading').first()).toBeVisible()
  const reached = await frame.locator('body').evaluate(() => {
    const attempts = {
      document: () => parent.document,
      storage: () => localStorage.length,
      cookies: () => document.cookie,
      leaving: () => {
        if (top) top.location.href = 'about:blank'
      },
    }
    return Object.entries(attempts).flatMap(([name, attempt]) => {
      try {
        attempt()
        return [name]
      } catch {
        return []
      }
    })
  })
  expect(reached).toEqual([])
  await expect(page.getByRole('heading', { name: 'Sales Kit', exact: true })).toBeVisible()
})

const ways = [
  { way: 'the Back button', goBack: (page: Page) => page.getByRole('button', { name: 'Back' }).click() },
  { way: 'the browser’s button', goBack: (page: Page) => page.evaluate(() => history.back()) },
]

for (const { way, goBack } of ways) {
  test(`from the pages that a page leads to, the user comes back to it with ${way}`, async ({ page }) => {
    await openMenu(page, 'Sales Kit')
    const frame = page.frameLocator('iframe[title="Sales Kit"]')
    const openBrochure = async (model: string) => {
      await frame.getByRole('article').filter({ hasText: model }).getByRole('link').click()
      await expect(frame.getByRole('heading', { name: model })).toBeVisible()
      await frame.locator('body').evaluate(async () => {
        if (document.readyState !== 'complete') await new Promise((loaded) => addEventListener('load', loaded))
      })
    }
    for (const model of ['Rentak', 'Kilat']) {
      await openBrochure(model)
      await goBack(page)
      await expect(frame.getByRole('heading', { name: 'Sales Kit' })).toBeVisible()
    }
    await goBack(page)
    await expect(page.locator('[data-screen]')).toHaveCount(1)
    await expect(page.getByRole('button', { name: 'Sales Kit' })).toBeVisible()
  })
}

test('pages of a tab that was left are not in the way back', async ({ page }) => {
  await openMenu(page, 'Product Information')
  const frame = page.frameLocator('iframe')
  await frame.getByText('Kilat: one day on one charge').evaluate(() => location.assign('sales-kit.html'))
  await expect(frame.getByRole('heading', { name: 'Sales Kit' })).toBeVisible()
  await page.getByRole('tab', { name: 'News' }).click()
  await expect(frame.getByText('The Kilat E60 goes further')).toBeVisible()
  for (const _ of ['the tab', 'what is opened after it']) {
    await page.evaluate(() => history.back())
    await expect(page.locator('[data-screen]')).toHaveCount(1)
    await page.getByRole('button', { name: 'Catalogue' }).click()
    await expect(page.locator('[data-screen]')).toHaveCount(2)
  }
})

test('videos and news are two tabs', async ({ page }) => {
  await openMenu(page, 'Product Information')
  await expect(page.getByRole('tab', { name: 'Video' })).toHaveAttribute('aria-selected', 'true')
  await expect(page.frameLocator('iframe').getByText('Kilat: one day on one charge')).toBeVisible()
  await page.getByRole('tab', { name: 'News' }).click()
  await expect(page.locator('iframe')).toHaveAttribute('src', /news\.html$/)
})

test('a page that refuses frames opens beside the app', async ({ page }) => {
  await page.route('**/sales-kit.html', async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, headers: { ...response.headers(), 'X-Frame-Options': 'DENY' } })
  })
  await openMenu(page, 'Sales Kit')
  const opened = page.waitForEvent('popup')
  await page.getByRole('button', { name: 'Open Page' }).click()
  expect((await opened).url()).toMatch(/sales-kit\.html$/)
})

test('without a connection a page says so, and can be tried again', async ({ page, context }) => {
  await openMenu(page, 'Sales Kit')
  const frame = page.frameLocator('iframe[title="Sales Kit"]')
  await expect(frame.getByRole('heading').first()).toBeVisible()
  await page.getByRole('button', { name: 'Back' }).click()
  await context.setOffline(true)
  await page.getByRole('button', { name: 'Sales Kit' }).click()
  await expect(page.getByRole('alert')).toHaveText('No internet connection found')
  await context.setOffline(false)
  await page.getByRole('button', { name: 'Try Again' }).click()
  await expect(frame.getByRole('heading').first()).toBeVisible()
})

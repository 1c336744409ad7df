import type { Page } from '@playwright/test'
import { expect, test } from './app'

/** What the log writes for developers. */
function listen(page: Page) {
  const events: string[] = []
  page.on('console', (message) => message.text().startsWith('[QELLog]') && events.push(message.text()))
  return events
}

test('errors that nothing caught are logged, with the screen that they happened on', async ({ page, thrown }) => {
  const events = listen(page)
  await page.goto('/')
  await expect(page.getByLabel('NRIC No.')).toBeVisible()
  await page.evaluate(() => {
    setTimeout(() => {
      throw new Error('No such car')
    })
    Promise.reject(new Error('No such colour'))
  })
  await expect.poll(() => events.join()).toContain('No such car')
  await expect.poll(() => events.join()).toContain('No such colour')
  for (const event of events) expect(event).toContain('"module": "Login"')
  expect(thrown.splice(0)).toEqual([expect.stringContaining('No such'), expect.stringContaining('No such')])
})

test('an error of an app that cannot start is logged as well', async ({ page, thrown }) => {
  const events = listen(page)
  await page.route('**/dev_config.json', (route) => route.abort())
  await page.goto('/')
  await expect(page.getByRole('alert')).toBeVisible()
  await page.evaluate(() => void Promise.reject(new Error('Too early')))
  await expect.poll(() => events.join()).toContain('Too early')
  expect(thrown.splice(0)).toEqual([expect.stringContaining('Too early')])
})

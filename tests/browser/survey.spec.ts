import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { signIn } from './signIn'

const SURVEY_USER = '990214141155'
const survey = (page: Page) => page.frameLocator('iframe')

async function fillIn(page: Page) {
  await page.getByTitle('Campaign survey').hover() // what slides in cannot be hit
  await survey(page).getByLabel('Name').fill('Visitor')
  await survey(page).getByLabel('Mobile number').fill('012-3456789')
  await survey(page).getByText('Sanjung').click()
  await survey(page).getByText('It was fine').click()
  await survey(page).getByRole('button', { name: 'Submit' }).click()
}

test('what a visitor answers reaches the server, if need be at the second attempt', async ({ page, server }) => {
  await page.goto('/')
  await signIn(page, SURVEY_USER)
  await server.answers({ path: 'public/campaigns/701/survey/submit', status: 500 })
  await fillIn(page)
  await expect(page.getByRole('dialog', { name: 'Campaign' })).toContainText('would you like to resubmit?')
  expect(await server.data('surveys')).toEqual([])
  await page.getByRole('button', { name: 'Resubmit' }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  expect(await server.data('surveys')).toMatchObject([
    { campaignId: '701', username: SURVEY_USER, answers: { name: 'Visitor', model: 'Sanjung' } },
  ])
})

test('only the survey is heard, and told when it cannot be read', async ({ page, server }) => {
  await page.goto('/')
  await signIn(page, SURVEY_USER)
  await survey(page).getByLabel('Name').waitFor()
  await server.clearRequests()

  const readable = JSON.stringify({ campaignId: '701', payload: { name: 'Nobody' } })
  await page.evaluate((text) => window.postMessage(text, '*'), readable)
  for (const text of ['hello', '{"campaignId":"701"}', '{"payload":{}}']) {
    await survey(page)
      .locator('body')
      .evaluate((_, message) => window.parent.postMessage(message, '*'), text)
    await page.getByRole('dialog', { name: 'Campaign' }).getByRole('button', { name: 'Cancel' }).click()
    await expect(page.getByRole('dialog')).toHaveCount(0)
  }
  expect(await server.requests()).toEqual([])
})

import type { Page } from '@playwright/test'
import { ADVISER } from '../users'
import { expect, test } from './app'
import { press } from './press'
import { signIn, signOut } from './signIn'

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
  const [first, second] = (await server.requests()).filter(({ path }) => path.endsWith('/survey/submit'))
  expect(second?.body, 'so the server knows that it is the same visitor').toEqual(first?.body)
})

test('what a visitor answers when the session is over is sent for the same user alone', async ({ page, server }) => {
  const endSession = async () => {
    await server.setData('sessions', [])
    await fillIn(page)
    await press(page, 'Proceed to Login')
  }
  await page.goto('/')
  await signIn(page, SURVEY_USER)
  await endSession()
  await signIn(page, SURVEY_USER)
  await expect.poll(() => server.data('surveys')).toMatchObject([{ answers: { name: 'Visitor' } }])

  await endSession()
  await signIn(page, ADVISER)
  await signOut(page)
  await signIn(page, SURVEY_USER)
  await survey(page).getByLabel('Name').waitFor()
  expect(await server.data('surveys')).toHaveLength(1)
})

test('only the survey is heard, told when it cannot be read, and sent once', async ({ page, server }) => {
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

  await fillIn(page)
  await expect.poll(() => server.data('surveys')).toHaveLength(1)
  await press(page, 'Log Out')
  await page.getByRole('dialog').getByRole('button', { name: 'Logout' }).click()
  await server.clearRequests()
  await signIn(page, SURVEY_USER)
  await survey(page).getByLabel('Name').waitFor()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  expect((await server.requests()).map(({ path }) => path)).not.toContain('public/campaigns/701/survey/submit')
})

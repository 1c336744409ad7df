import type { Page } from '@playwright/test'
import { CORPORATE_ADVISER } from '../users'
import { expect, test } from './app'
import { buildPage } from './buildPage'
import { holdAnswer } from './holdAnswer'
import { openHome } from './openHome'
import { press } from './press'
import { signIn, signOut } from './signIn'
import type { TestServer } from './TestServer'
import type { Tables } from './tablesPage/page'

declare global {
  interface Window {
    tables: Promise<Tables>
  }
}

const AINA = { username: '900101145678', userId: '1001', name: 'Nur Aina binti Zulkarnain' }
const LI_SHAN = { username: '930113011144', userId: '1002', name: 'Teoh Li Shan' }
const SURVEY_USER = { username: '990214141155', userId: '1014', name: null }
type User = typeof AINA | typeof SURVEY_USER

const atLogin = (page: Page) => expect(page.getByRole('button', { name: 'Login' })).toBeVisible()
const atHome = (page: Page, { name }: User) => expect(page.getByRole('heading', { name: name ?? '' })).toBeVisible()
const atSurvey = (page: Page) => expect(page.getByTitle('Campaign survey')).toBeVisible()

/** Every session ends, as the server's do after a while; the app learns of it with its next request. */
async function expire(page: Page, server: TestServer) {
  await server.setData('sessions', [])
  await page.reload()
  await press(page, 'Proceed to Login')
}

const waysOut: Record<string, (page: Page, server: TestServer) => Promise<unknown>> = {
  'signing out': signOut,
  'an expired session': expire,
  async 'an expired session, whose notice is never answered'(page, server) {
    await server.setData('sessions', [])
    await page.reload()
    await expect(page.getByRole('dialog', { name: 'Session Expired' })).toBeVisible()
    await page.reload()
  },
  async 'clearing the data'(page) {
    await press(page, 'More')
    await press(page, 'Sync Setting')
    await page.getByRole('button', { name: 'Clear Data' }).click()
    await press(page, 'Yes')
  },
}

for (const [way, leave] of Object.entries(waysOut)) {
  test(`after ${way} the next user of the phone meets nothing of the one before`, async ({ page, server }) => {
    const tablesPath = await buildPage('tests/browser/tablesPage')
    await page.goto('/')

    for (const user of [AINA, SURVEY_USER, LI_SHAN, AINA]) {
      await atLogin(page)
      await server.clearRequests()
      await signIn(page, user.username)
      if (user === SURVEY_USER) {
        await atSurvey(page)
        await onlyHeardOf(user, server)
        await page.reload() // The survey is over when the app is closed.
        continue
      }

      await atHome(page, user)
      await page.goto(tablesPath)
      expect(await page.evaluate(async () => (await window.tables).owners())).toEqual([user.userId])
      await page.evaluate(async (id) => (await window.tables).leaveDraft(id), user.userId)
      await page.goto('/')
      await atHome(page, user)
      await onlyHeardOf(user, server)
      await leave(page, server)
    }
  })
}

/** Everything that was asked for since the last sign-in was asked for by this user, and says nothing of another. */
async function onlyHeardOf(user: User, server: TestServer) {
  const sessions = await server.data<{ key: string; username: string }>('sessions')
  const all = await server.requests()
  // A page that was just left may still be heard of before.
  const requests = all.slice(all.findIndex(({ path }) => path === 'login'))
  // The server of pushes knows phones, and no sessions.
  const speakers = requests
    .slice(1)
    .filter(({ api }) => api !== 'auth')
    .map(({ headers }) => sessions.find(({ key }) => key === headers['x-sessionkey'])?.username)
  expect(new Set(speakers)).toEqual(new Set(user === SURVEY_USER ? [] : [user.username]))
  const others = [AINA, LI_SHAN, SURVEY_USER].filter((other) => other.username !== user.username)
  const sent = JSON.stringify(requests.map(({ body, query }) => [body, query]))
  for (const other of others) expect(sent).not.toContain(other.username)
}

test('a session that ends during the first synchronisation leaves the phone to the next user', async ({
  page,
  server,
}) => {
  const tablesPath = await buildPage('tests/browser/tablesPage')
  await page.goto('/')
  const letGo = await holdAnswer(page, 'tulmPlus/syncLeadsCustomers')
  await server.answers({ path: 'syncSA', body: { success: false, message: 'E0010: Your session has expired' } })
  await signIn(page, AINA.username)
  await press(page, 'Proceed to Login')
  await atLogin(page)
  await signIn(page, LI_SHAN.username)
  await atHome(page, LI_SHAN)

  // The contacts of the user before arrive now, and lead nobody anywhere.
  await press(page, 'More')
  await press(page, 'Sync Setting')
  letGo()
  await page.waitForTimeout(1000)
  await expect(page.getByRole('heading', { name: 'Sync Settings' })).toBeVisible()
  await page.goto(tablesPath)
  expect(await page.evaluate(async () => (await window.tables).owners())).toEqual([LI_SHAN.userId])
})

test('a quotation that was loading when the session ended opens for nobody', async ({ page, server }) => {
  const faults: string[] = []
  page.on('pageerror', ({ message }) => faults.push(message))
  const expire = await holdAnswer(page, 'users/getSetting')
  await server.answers({
    path: 'users/getSetting',
    body: { success: false, message: 'E0010: Your session has expired' },
  })
  await openHome(page, CORPORATE_ADVISER)
  await press(page, 'More')
  await press(page, 'Quotations')
  const quotation = page.getByRole('tabpanel', { name: 'Pending' }).getByRole('listitem').first().getByRole('button')
  await quotation.waitFor()
  await server.answers({ path: 'CSM/quotations', delay: 5000 })
  const answer = page.waitForResponse(/quotationId=/)
  await Promise.all([page.waitForRequest(/quotationId=/), quotation.click()])
  expire()
  await press(page, 'Proceed to Login')
  await atLogin(page)
  await signIn(page, LI_SHAN.username)
  await atHome(page, LI_SHAN)

  await answer
  await page.waitForTimeout(1000)
  await expect(page.locator('[data-screen]')).toHaveCount(1)
  await atHome(page, LI_SHAN)
  expect(faults).toEqual([])
})

import type { Page } from '@playwright/test'
import { expect, test } from './app'

const adviser = { number: '900101145678', password: 'Passw0rd', name: 'Nur Aina binti Zulkarnain' }

async function signIn(page: Page, password = adviser.password) {
  await page.getByLabel('NRIC No.').fill(adviser.number)
  await page.getByLabel('Password').fill(password)
  await page.getByRole('button', { name: 'Login' }).click()
}

const greeting = (page: Page) => page.getByRole('heading', { name: adviser.name })

test('a user signs in, is still signed in after a reload, and signs out', async ({ page, server }) => {
  await page.goto('/')
  await signIn(page)
  await expect(greeting(page)).toBeVisible()

  const [login] = await server.requests()
  expect(login).toMatchObject({
    api: 'java',
    path: 'login',
    body: { username: adviser.number, password: 'D41E98D1EAFA6D6011D3A70F1A5B92F0' },
  })

  await page.reload()
  await expect(greeting(page)).toBeVisible()
  await page.getByRole('button', { name: 'More' }).click()
  await page.getByRole('button', { name: 'Logout' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Logout' }).click()
  await expect(page.getByLabel('NRIC No.')).toBeVisible()
  await page.reload()
  await expect(page.getByLabel('NRIC No.')).toBeVisible()
})

const refusals = [
  { about: 'a wrong password', rule: null, message: 'Invalid NRIC or password' },
  { about: 'a broken connection', rule: { status: 0 }, message: 'Please try again' },
  { about: 'a page in place of an answer', rule: { body: '<html>Proxy</html>' }, message: 'Please try again' },
  { about: 'a failing server', rule: { status: 500, body: 'oops' }, message: 'Please try again' },
]

for (const { about, rule, message } of refusals) {
  test(`${about} gives one message, and signing in works afterwards`, async ({ page, server }) => {
    await page.goto('/')
    if (rule) await server.answers({ path: 'login', ...rule })
    await signIn(page, rule ? adviser.password : 'wrong')
    await expect(page.getByRole('status')).toHaveText(message)
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await signIn(page)
    await expect(greeting(page)).toBeVisible()
  })
}

test('a server that never answers gives a message after a minute', async ({ page, server }) => {
  await page.clock.install()
  await page.goto('/')
  await page.clock.runFor(1000)
  await server.answers({ path: 'login', delay: 10 * 60_000 })
  await signIn(page)
  await expect(page.getByRole('dialog', { name: 'Loading' })).toBeVisible()
  await page.clock.runFor(61_000)
  await expect(page.getByRole('status')).toHaveText('Please try again')
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('two fast taps send one request', async ({ page, server }) => {
  await page.goto('/')
  await server.answers({ path: 'login', delay: 300 })
  await page.getByLabel('NRIC No.').fill(adviser.number)
  await page.getByLabel('Password').fill(adviser.password)
  await page.getByRole('button', { name: 'Login' }).dblclick()
  await expect(greeting(page)).toBeVisible()
  expect((await server.requests()).filter(({ path }) => path === 'login')).toHaveLength(1)
})

test('without its configuration the app says so and can be started again', async ({ page }) => {
  await page.route('**/dev_config.json', (route) => route.abort(), { times: 1 })
  await page.goto('/')
  await expect(page.getByRole('alert')).toHaveText('The app could not be started.')
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect(page.getByLabel('NRIC No.')).toBeVisible()
})

import type { Page } from '@playwright/test'
import { ADVISER } from '../users'
import { expect, test } from './app'
import { holdAnswer } from './holdAnswer'
import { signIn } from './signIn'

const greeting = (page: Page) => page.getByRole('heading', { name: 'Nur Aina binti Zulkarnain' })

test('a user signs in, is still signed in after a reload, and signs out', async ({ page, server }) => {
  await page.goto('/')
  const password = page.getByLabel('Password').evaluate(async (field: HTMLInputElement) => {
    while (field.isConnected) await new Promise(requestAnimationFrame)
    return field.value
  })
  await signIn(page, ADVISER)
  await expect(greeting(page)).toBeVisible()
  expect(await password, 'emptied, the sign-in would look refused').toBe('Passw0rd')

  const login = (await server.requests()).find(({ path }) => path === 'login')
  expect(login).toMatchObject({
    api: 'java',
    path: 'login',
    body: { username: ADVISER, password: 'D41E98D1EAFA6D6011D3A70F1A5B92F0' },
  })

  await page.reload()
  await expect(greeting(page)).toBeVisible()
  await page.getByRole('button', { name: 'More', exact: true }).click()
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
    await signIn(page, ADVISER, rule ? undefined : 'wrong')
    await expect(page.getByRole('status')).toHaveText(message)
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await signIn(page, ADVISER)
    await expect(greeting(page)).toBeVisible()
  })
}

test('a server that never answers gives a message after a minute', async ({ page, server }) => {
  await page.clock.install()
  await page.goto('/')
  await page.clock.runFor(1000)
  await server.answers({ path: 'login', delay: 10 * 60_000 })
  await signIn(page, ADVISER)
  await expect(page.getByRole('dialog', { name: 'Loading' })).toBeVisible()
  await page.clock.runFor(61_000)
  await expect(page.getByRole('status')).toHaveText('Please try again')
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('two fast taps send one request', async ({ page, server }) => {
  await page.goto('/')
  const letGo = await holdAnswer(page, 'login')
  await page.getByLabel('NRIC No.').fill(ADVISER)
  await page.getByLabel('Password').fill('Passw0rd')
  await page.getByRole('button', { name: 'Login' }).dblclick()
  letGo()
  await expect(greeting(page)).toBeVisible()
  expect((await server.requests()).filter(({ path }) => path === 'login')).toHaveLength(1)
})

test('the keyboard leads from the number to the password and in', async ({ page }) => {
  await page.goto('/')
  await page.getByLabel('NRIC No.').click()
  await page.keyboard.type('900101-14-567')
  await expect(page.getByLabel('NRIC No.')).toBeFocused()
  await page.keyboard.type('8')
  await expect(page.getByLabel('Password')).toBeFocused()
  await page.keyboard.press('Enter')
  await page.keyboard.type(' ')
  await expect(page.getByLabel('Password'), 'the blank behind the number').toHaveValue('')
  expect(await page.getByRole('status').textContent(), 'messages, which would go by themselves').toBe('')
  await page.keyboard.type(' a b ')
  await expect(page.getByLabel('Password')).toHaveValue(' a b ')
  await page.getByLabel('Password').clear()
  await page.keyboard.type('Passw0rd')
  await page.keyboard.press('Enter')
  await expect(greeting(page)).toBeVisible()
})

test('who taps "Login" too early is led to what is still empty', async ({ page }) => {
  await page.goto('/')
  for (const [field, text] of [
    ['NRIC No.', '900101'],
    ['Password', 'Passw0rd'],
  ] as const) {
    await page.getByRole('button', { name: 'Login' }).click()
    await expect(page.getByLabel(field)).toBeFocused()
    await page.keyboard.type(text)
  }
})

test('a screen that did not arrive can be asked for again', async ({ page, thrown }) => {
  await page.goto('/')
  const file = '**/PdfScreen*.js'
  let attempts = 0
  await page.route(file, (route) => {
    attempts++
    return route.abort()
  })
  await page.getByRole('button', { name: 'Terms & Privacy Policy' }).click()
  const again = page.getByRole('alert').getByRole('button', { name: 'Try again' })
  await expect(again).toBeVisible()
  expect(attempts).toBeLessThan(3) // the app does not go on trying by itself
  expect(thrown.splice(0)).toEqual([expect.stringContaining('PdfScreen')])
  await again.click()
  await expect.poll(() => thrown.splice(0)).toEqual([expect.stringContaining('PdfScreen')])
  await page.unroute(file)
  await again.click()
  await expect(page.getByRole('heading', { name: 'Terms & Privacy Policy' })).toBeVisible()
})

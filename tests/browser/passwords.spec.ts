import type { Page } from '@playwright/test'
import { ADVISER } from '../users'
import { expect, test } from './app'
import { holdAnswer } from './holdAnswer'
import { openMore } from './openMore'
import { press } from './press'
import { signIn } from './signIn'
import type { TestServer } from './TestServer'

const NEW_USER = '000315141166'
const SURVEY_USER = '990214141155'

const home = (page: Page) => page.getByRole('button', { name: 'Home', exact: true })

async function choose(page: Page, password: string, confirmed: string) {
  await page.getByLabel('New Password', { exact: true }).fill(password)
  await page.getByLabel('Confirm New Password').fill(confirmed)
  await press(page, 'Save')
}

/** Has a user choose a password at the next sign-in. */
async function giveFirstPassword(username: string, server: TestServer) {
  const users = await server.data<{ username: string }>('users')
  const isMeant = (user: { username: string }) => user.username === username
  await server.setData(
    'users',
    users.map((user) => (isMeant(user) ? { ...user, isPasswordReset: 0 } : user)),
  )
}

test('a new user chooses a password, with which they sign in from then on', async ({ page, server }) => {
  await page.goto('/')
  await signIn(page, NEW_USER, 'Welcome1')
  await expect(page.locator('[data-screen=Login] [type=password]'), 'below').toHaveValue('')

  for (const [password, confirmed, refusal] of [
    ['Passw0rd', '', 'Please fill in all the fields'],
    ['Passw0rd', 'Passw0r', 'Password must contain at least 8 characters, 1 number and 1 uppercase letter'],
    ['Passw0rd', 'Passw1rd', 'Password does not match the confirm password.'],
  ] as const) {
    await choose(page, password, confirmed)
    await expect(page.getByRole('status')).toHaveText(refusal)
  }
  expect((await server.requests()).filter(({ path }) => path === 'resetPassword')).toEqual([])

  const letGo = await holdAnswer(page, 'resetPassword')
  await choose(page, 'Passw0rd', 'Passw0rd')
  await page.goBack() // too late: the password is on its way
  letGo()
  await expect(page.getByRole('dialog', { name: 'Your password is changed successfully.' })).toBeVisible()
  await expect(page.getByLabel('Confirm New Password')).toBeVisible()
  await expect(home(page)).toBeVisible()

  await server.setData('sessions', [])
  await page.reload()
  await press(page, 'Proceed to Login')
  await signIn(page, NEW_USER)
  await expect(home(page)).toBeVisible()
})

test('who does not want to choose a password yet gets into the app, but not into a survey', async ({
  page,
  server,
}) => {
  await giveFirstPassword(SURVEY_USER, server)
  await page.goto('/')
  await signIn(page, SURVEY_USER)
  const request = page.getByText('Please enter your new password.')
  await expect(request).toBeVisible()
  await page.goBack()
  await expect(request).toHaveCount(0)

  await signIn(page, NEW_USER, 'Welcome1')
  await press(page, 'Close')
  await expect(home(page)).toBeVisible()
})

test('a survey user chooses a password and goes on to the survey', async ({ page, server }) => {
  await giveFirstPassword(SURVEY_USER, server)
  await page.goto('/')
  await signIn(page, SURVEY_USER)
  await choose(page, 'Survey001', 'Survey001')
  await expect(page.getByTitle('Campaign survey')).toBeVisible()
  await press(page, 'Log Out')
  await page.getByRole('dialog').getByRole('button', { name: 'Logout' }).click()
  await signIn(page, SURVEY_USER, 'Survey001')
  await expect(page.getByTitle('Campaign survey')).toBeVisible()
})

test('a forgotten password is sent by e-mail', async ({ page, server }) => {
  await page.goto('/')
  await press(page, 'Forgot Password? Click here >')
  const question = page.getByRole('dialog', { name: 'Forgot Password?' })
  await expect(question.getByLabel('Your NRIC No.')).toBeFocused()
  await server.answers({ path: 'forgotPassword', headers: { 'Content-Encoding': 'gzip' } }) // nobody can read it
  const refusals = [
    { number: '', title: 'Error', message: 'Please input NRIC No. to be sent' },
    { number: ADVISER, title: 'No Answer', message: 'Your new password may have arrived all the same.' },
    { number: '123', title: 'API Error', message: 'This NRIC is not known' },
  ]
  for (const { number, title, message } of refusals) {
    await question.getByLabel('Your NRIC No.').fill(number)
    await press(page, 'Send')
    await expect(page.getByRole('dialog', { name: title, exact: true })).toContainText(message)
    await expect(page.getByText('Please enter your NRIC and press send.')).toBeHidden()
    await press(page, 'OK')
  }
  await question.getByLabel('Your NRIC No.').fill(' 900101-14-5678')
  await press(page, 'Send')
  await expect(page.getByRole('dialog', { name: 'Your reset password has been sent to your email.' })).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  expect((await server.requests()).at(-1)).toMatchObject({ path: 'forgotPassword', body: { nric: ADVISER } })
})

test('a user changes the password', async ({ page, server }) => {
  await openMore(page)
  await page.getByRole('button', { name: 'My Profile' }).click()
  await page.getByRole('button', { name: 'Change Password' }).click()

  const change = async (...texts: string[]) => {
    for (const label of ['Current Password', 'New Password', 'Confirm New Password']) {
      await page.getByLabel(label, { exact: true }).fill(texts.shift() ?? '')
    }
    await press(page, 'Confirm')
  }
  for (const { texts, refusal } of [
    { texts: ['Passw0rd', 'new', ''], refusal: 'Please fill in all the fields' },
    { texts: ['Passw0rd', 'new', 'other'], refusal: 'New Password and Confirm New Password must be the same' },
    { texts: ['wrong', 'new', 'new'], refusal: 'The current password is not right' },
  ]) {
    await change(...texts)
    await expect(page.getByRole('dialog').filter({ hasText: refusal })).toBeVisible()
    await press(page, 'OK')
  }
  // The server does its work, and nobody can read the answer.
  await server.answers({ path: 'changePassword', headers: { 'Content-Encoding': 'gzip' } })
  await change('Passw0rd', 'new', 'new')
  await expect(page.getByRole('dialog', { name: 'No Answer' })).toContainText('Your new password may hold already.')
  await press(page, 'OK')
  await change('new', 'newer', 'newer')
  await expect(page.getByRole('dialog', { name: 'Your password is changed successfully.' })).toBeVisible()
  await expect(page.getByLabel('Current Password')).toHaveCount(0)

  await server.setData('sessions', [])
  await page.reload()
  await press(page, 'Proceed to Login')
  await signIn(page, ADVISER, 'newer')
  await expect(home(page)).toBeVisible()
})

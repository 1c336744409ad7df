import { existsSync } from 'node:fs'
import { readFile, rename, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Page } from '@playwright/test'
import { ADVISER } from '../users'
import type { Phone, PhoneState } from './phonePage/page'
import { serveApp } from './serveApp'
import { signIn } from './signIn'

declare global {
  interface Window {
    phone: Phone
  }
}

/**
 * Opens the app at home, as a user who signed in before and has all data: how most tests begin. Only the first test of
 * a run signs the user in; the others get a copy of that phone. Another user needs a page of a context of their own.
 */
export async function openHome(page: Page, number = ADVISER) {
  const state = await phoneOf(page, number)
  const session = { key: state.secrets.access_token, username: number }
  const others = (await (await page.request.get('/dev/data/sessions')).json()) as (typeof session)[]
  await page.request.put('/dev/data/sessions', { data: [...others.filter(({ key }) => key !== session.key), session] })
  await page.goto(process.env.PHONE_PAGE ?? '')
  await page.evaluate((state) => window.phone.fill(state), state)
  await page.goto('/')
  await atHome(page)
}

const atHome = (page: Page) => page.getByRole('heading', { name: 'Good' }).waitFor()

async function phoneOf(page: Page, number: string): Promise<PhoneState> {
  const path = join(process.env.APP_FOLDER ?? '', `${number}${process.env.SIZE}.json`)
  if (!existsSync(path)) {
    const state = await signInOnce(page, number)
    // Other workers find all of it or nothing.
    await writeFile(`${path}.${process.pid}`, JSON.stringify(state))
    await rename(`${path}.${process.pid}`, path)
  }
  return JSON.parse(await readFile(path, 'utf8'))
}

/** On a server of its own: that of the test may have other data by now. */
async function signInOnce(page: Page, number: string): Promise<PhoneState> {
  const app = await serveApp()
  const context = await page.context().browser()?.newContext({ baseURL: app.address })
  if (!context) throw new Error('There is no browser')
  // So that it still asks for what the test has changed before it opened the app.
  await context.clock.setFixedTime(Date.now() - 600_000)
  const phone = await context.newPage()
  await phone.goto('/')
  // Home makes the device known for pushes, as it is to a user who was here before.
  const registered = ['registerGcm', 'registerNew'].map((path) => phone.waitForResponse(`**/${path}`))
  await signIn(phone, number)
  await atHome(phone)
  await Promise.all(registered)
  await phone.goto(process.env.PHONE_PAGE ?? '')
  const state = await phone.evaluate(() => window.phone.take())
  await context.close()
  await app.close()
  return state
}

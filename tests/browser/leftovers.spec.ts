import type { Page } from '@playwright/test'
import { ADVISER } from '../users'
import { expect, test } from './app'
import { openHome } from './openHome'
import { signIn, signOut } from './signIn'

interface Contact {
  readonly salesPersonId: string
  readonly email: string | null
}

/** Those of some words that are in any file of the phone. */
async function findTraces(page: Page, words: readonly string[]): Promise<string[]> {
  await page.goto(process.env.PHONE_PAGE ?? '')
  const { texts, files } = await page.evaluate(() => window.phone.take())
  const contents = Object.values(files).map((url) => Buffer.from(url.replace(/.*,/, ''), 'base64'))
  const all = [JSON.stringify(texts), ...contents]
  return words.filter((word) => all.some((content) => content.includes(word)))
}

test('once another user has signed in, nothing of the one before is left in any file', async ({ page, server }) => {
  const contacts = await server.data<Contact>('contacts')
  const ownedBy = (id: string) => contacts.flatMap(({ salesPersonId, email }) => (salesPersonId === id && email) || [])
  const traces = [...ownedBy('1001').filter((email) => !ownedBy('1002').includes(email)), ADVISER]
  await openHome(page)
  expect(await findTraces(page, traces)).toEqual(traces)

  await page.goto('/')
  await signOut(page)
  await signIn(page, '930113011144')
  await expect(page.getByRole('heading', { name: 'Teoh Li Shan' })).toBeVisible()
  expect(await findTraces(page, traces)).toEqual([])
})

test('a contact that went to a colleague and a token in clear leave the files at the next start', async ({
  page,
  server,
}) => {
  await openHome(page)
  const contacts = await server.data<Contact>('contacts')
  // Who has booked a car stays on the phone with the booking.
  const buyers = new Set((await server.data<Contact>('bookings')).map(({ email }) => email))
  const given = contacts.find(({ salesPersonId, email }) => salesPersonId === '1001' && email && !buyers.has(email))
  const traces = [given?.email ?? '', 'token-in-clear']
  await page.evaluate(() => localStorage.setItem('tulm.brovlet_refresh_token', '"token-in-clear"'))
  expect(await findTraces(page, traces)).toEqual(traces)

  await server.setData(
    'contacts',
    contacts.map((contact) => (contact === given ? { ...contact, salesPersonId: '1003' } : contact)),
  )
  const restart = async () => {
    const synchronised = page.waitForResponse('**/syncLeadsCustomers')
    await page.goto('/')
    await synchronised
    await page.getByRole('heading', { name: 'Good' }).waitFor()
    return findTraces(page, traces)
  }
  // A start that is left while it still stores what came is made up for by the next.
  await expect.poll(restart).toEqual([])
})

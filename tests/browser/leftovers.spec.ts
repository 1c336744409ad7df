import { ADVISER } from '../users'
import { expect, test } from './app'
import { openHome } from './openHome'
import { signIn, signOut } from './signIn'

test('once another user has signed in, nothing of the one before is left in any file', async ({ page, server }) => {
  const contacts = await server.data<{ salesPersonId: string; email: string | null }>('contacts')
  const ownedBy = (id: string) => contacts.flatMap(({ salesPersonId, email }) => (salesPersonId === id && email) || [])
  const traces = [...ownedBy('1001').filter((email) => !ownedBy('1002').includes(email)), ADVISER]
  const findTraces = async () => {
    await page.goto(process.env.PHONE_PAGE ?? '')
    const { texts, files } = await page.evaluate(() => window.phone.take())
    const contents = Object.values(files).map((url) => Buffer.from(url.replace(/.*,/, ''), 'base64'))
    const all = [JSON.stringify(texts), ...contents]
    return traces.filter((trace) => all.some((content) => content.includes(trace)))
  }
  await openHome(page)
  expect(await findTraces()).toEqual(traces)

  await page.goto('/')
  await signOut(page)
  await signIn(page, '930113011144')
  await expect(page.getByRole('heading', { name: 'Teoh Li Shan' })).toBeVisible()
  expect(await findTraces()).toEqual([])
})

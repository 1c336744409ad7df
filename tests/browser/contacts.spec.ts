import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { beAwayFor } from './beAwayFor'
import { openHome } from './openHome'

const card = (page: Page, name: string) => page.getByRole('article', { name, exact: true })

/** A whole browser asks which app may call, and takes no taps until that is answered. */
const holdCallsBack = (page: Page) =>
  page.addInitScript(() => {
    HTMLAnchorElement.prototype.click = () => {}
  })

test('a new lead is found and called, and the card shows what came of it', async ({ page, server }) => {
  const contacts = await server.data<Record<string, unknown>>('contacts')
  const own = contacts.find(({ salesPersonId }) => salesPersonId === '1001')
  const lead = {
    ...own,
    leadId: 'new-lead',
    callingName: 'Zulaikha Marzuki',
    leadStatus: 'NO RESPONSE',
    convertedDate: null,
    assignedBy: '2001',
    assignedByName: 'Chong Mei Xuan',
    mobileTelNo: '12-3456789',
    mobileCountryCode: '+60',
    email: 'zulaikha@mail.example',
  }
  await server.setData('contacts', [...contacts, lead])
  await holdCallsBack(page)
  await openHome(page)
  await page.getByRole('button', { name: 'Contacts', exact: true }).click()
  // A usual phone shows two at once.
  await expect(page.getByRole('article').nth(1)).toBeInViewport({ ratio: 1 })
  await page.getByRole('searchbox').fill('zulaikha m')
  await expect(page.getByRole('status').filter({ hasText: 'Showing 1 Contacts' })).toBeVisible()
  const zulaikha = card(page, 'Zulaikha Marzuki')
  const heard = (text: string) => zulaikha.getByRole('strong').filter({ hasText: text })
  await expect(heard('No Response')).toHaveCount(1)
  await expect(zulaikha.getByText('Zulaikha Marzuki')).toHaveCSS('mask-image', 'none') // only long names fade out

  await zulaikha.getByRole('button', { name: 'Call' }).click()
  await page.getByRole('button', { name: '+60123456789' }).click()
  await beAwayFor(page, 0)
  await page.getByRole('dialog').getByRole('button', { name: '1-3 months' }).click()
  await page.getByRole('button', { name: 'Save' }).click()
  await expect(heard('Make Appt.')).toHaveCount(1)
  const status = page.getByRole('combobox', { name: 'Status' })
  await status.selectOption('Leads')
  await expect(zulaikha).toHaveCount(0)
  await status.selectOption('Prospects')
  await expect(zulaikha).toBeVisible()

  const changed = (await server.data<Record<string, unknown>>('contacts')).find(({ leadId }) => leadId === 'new-lead')
  expect(changed).toMatchObject({ leadStatus: 'HOT', email: lead.email })
})

test('who comes back from a contact asks for nothing, however long they were there', async ({ page, server }) => {
  await openHome(page)
  await page.getByRole('button', { name: 'Contacts', exact: true }).click()
  const paths = async () => (await server.requests()).map(({ path }) => path)
  await expect.poll(paths).toContain('tulmPlus/syncLeadsCustomers')
  await server.clearRequests()
  await page.getByRole('article').first().click()
  await expect.poll(paths).toContain('tulmPlus/syncLeadsCustomers')
  await page.clock.setFixedTime(Date.now() + 120_000)
  await server.clearRequests()
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(page.getByRole('searchbox')).toBeVisible()
  expect(await paths()).not.toContain('tulmPlus/syncLeadsCustomers')
})

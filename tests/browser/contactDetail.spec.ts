import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { holdAnswer } from './holdAnswer'
import { openHome } from './openHome'
import type { TestServer } from './TestServer'

type Row = Record<string, unknown>

/** Opens the page of a prospect as the user does, with fingers that are too fast. */
async function openProspect(page: Page, server: TestServer): Promise<Row> {
  const contacts = await server.data<Row>('contacts')
  const prospect = contacts.find(
    (row) => row.salesPersonId === '1001' && row.convertedDate && row.leadStatus === 'WARM',
  )
  const siti = { ...prospect, callingName: 'Siti Norhaliza', firstName: 'Siti', lastName: 'Norhaliza' }
  await server.setData('contacts', [...contacts.filter((row) => row !== prospect), siti])
  await openHome(page)
  await page.getByRole('button', { name: 'Contacts', exact: true }).click()
  await page.getByRole('searchbox').fill('siti norh')
  await page.getByRole('article', { name: 'Siti Norhaliza' }).getByText('Siti Norhaliza').dblclick()
  await expect(page.getByRole('heading', { name: 'Contact Detail' })).toBeVisible()
  return siti
}

test('a new status is there once the server has it, on the page and on the card behind it', async ({
  page,
  server,
}) => {
  const { leadId } = await openProspect(page, server)
  const activities = (await server.data<Row>('activities')).filter((row) => row.leadId === leadId)
  await page.getByRole('button', { name: 'View Activity History' }).click()
  await expect(page.getByText('All items displayed')).toBeVisible()
  // With all contacts' activities stand their names.
  const own = page
    .getByRole('region')
    .getByRole('listitem')
    .filter({ hasText: /Plan|Actual/ })
  await expect(own).toHaveCount(activities.length)
  await page.getByRole('button', { name: 'Back' }).click()
  const header = page.getByRole('main').filter({ hasText: 'View Bookings' })
  const markAsHot = async () => {
    await page.getByRole('button', { name: 'Change Contact' }).dblclick()
    await page.getByRole('dialog').getByRole('button', { name: "Mark as 'Hot'" }).dblclick()
  }
  await expect(header).toContainText('Warm')
  await server.answers({ path: 'tulmPlus/syncLeadsCustomers', status: 500 })
  await markAsHot()
  await expect(page.getByRole('status')).not.toBeEmpty()
  await expect(header).toContainText('Warm')

  await server.clearRequests()
  const letGo = await holdAnswer(page, 'tulmPlus/syncLeadsCustomers')
  await markAsHot()
  await expect(page.getByRole('dialog', { name: 'Loading' })).toBeVisible()
  await page.goBack()
  letGo()
  await expect(page.getByText('Status updated!')).toBeVisible()
  await expect(header).toContainText('To Make Appointment')
  const sent = (await server.requests()).map(({ body }) => (body as { leadsCustomers?: Row[] } | null)?.leadsCustomers)
  expect(sent.flat().filter(Boolean)).toMatchObject([{ leadStatus: 'HOT', prospectStatusValue: '1-3' }])

  await page.getByRole('button', { name: 'Back' }).click()
  await expect(page.getByRole('article', { name: 'Siti Norhaliza' })).toContainText('Make Appt.')
})

test('a car of interest that was added without connection says so, and is stored once with the next try', async ({
  page,
  server,
}) => {
  const { leadId } = await openProspect(page, server)
  const stored = async () => (await server.data<Row>('interests')).filter((row) => row.leadId === leadId)
  const before = await stored()
  await page.getByRole('button', { name: "View Contact's Interest" }).dblclick()
  await page.getByRole('button', { name: 'Add Vehicle' }).click()
  await page.getByRole('button', { name: 'Choose Vehicle Model' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Rentak' }).click()
  await expect(page.getByLabel('Colors')).not.toHaveValue('')

  await page.context().setOffline(true)
  await page.getByRole('button', { name: 'Add to Fleet' }).dblclick()
  await expect(page.getByText('No internet connection found')).toBeVisible()
  await page.context().setOffline(false)
  await page.getByRole('button', { name: 'Try Again' }).dblclick()
  await expect(page.getByText('not saved yet')).toHaveCount(0)
  expect(await stored()).toHaveLength(before.length + 1)
})

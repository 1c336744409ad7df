import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { holdAnswer } from './holdAnswer'
import { openHome } from './openHome'
import type { TestServer } from './TestServer'

/** Fills in a visit to a contact, right now. The menu that leads to the form is there again after it. */
async function planVisit(page: Page) {
  await page.getByRole('button', { name: 'Add Follow-up Reminder' }).dblclick()
  await page.getByRole('button', { name: 'Save' }).click()
  await expect(page.getByRole('status')).toHaveText('Please fill in all required details')
  await page.getByRole('button', { name: 'Calling Name' }).dblclick()
  await page.getByRole('searchbox', { name: 'Search' }).fill('siti norh')
  await page.getByRole('listitem').getByRole('button', { name: 'Siti Norhaliza' }).dblclick()
  await page.getByLabel('Activity', { exact: true }).selectOption('Appointment')
  for (const field of ['Date', 'Time']) {
    await page.getByRole('button', { name: field }).click()
    await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
    await expect(page.getByRole('dialog')).toHaveCount(0)
  }
}

const sentActivities = async (server: TestServer) =>
  (await server.requests()).flatMap(({ body }) => (body as { leadActivities?: object[] })?.leadActivities ?? [])

test('a visit is planned once, goes into the calendar as soon as that is allowed, and goes when deleted', async ({
  page,
  context,
  server,
}) => {
  const contacts = await server.data<Record<string, unknown>>('contacts')
  const own = contacts.find(({ salesPersonId }) => salesPersonId === '1001')
  const siti = { ...own, leadId: 'siti', callingName: null, firstName: 'Siti', lastName: 'Norhaliza' }
  await server.setData('contacts', [...contacts, siti])
  await server.setData('activities', [])
  await openHome(page)
  await page.getByRole('button', { name: 'Add', exact: true }).click()

  await planVisit(page)
  const letGo = await holdAnswer(page, 'syncLeadActivities')
  page.once('dialog', (question) => question.dismiss()) // the calendar is refused
  await page.getByRole('button', { name: 'Save' }).dblclick()
  await expect(page.getByRole('dialog', { name: 'Loading' })).toBeVisible()
  await page.goBack()
  letGo()
  await expect(page.getByText('Activity saved!')).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Add Activity' })).toHaveCount(0)
  expect(await sentActivities(server)).toMatchObject([{ leadId: 'siti', activity: 'Appointment' }])

  const calendar = await context.newPage()
  await calendar.goto('/calendar.html')
  await expect(calendar.getByText('No events yet')).toBeVisible()
  await calendar.getByRole('switch').click()
  await planVisit(page)
  await page.getByRole('button', { name: 'Save' }).click()
  const event = calendar.getByRole('article', { name: 'TULM Appointment - Siti Norhaliza' })
  await expect(event).toHaveCount(1)

  await page.getByRole('button', { name: 'Close' }).click()
  await page.getByRole('button', { name: 'More', exact: true }).click()
  await page.getByRole('button', { name: 'Activity History' }).dblclick()
  const visits = page.getByRole('listitem').getByRole('button', { name: 'Siti Norhaliza' })
  for (const left of [1, 0]) {
    await visits.first().dblclick()
    await page.getByRole('button', { name: 'Delete' }).dblclick()
    await page.getByRole('button', { name: 'Confirm' }).dblclick()
    await expect(page.getByRole('heading', { name: 'Activity Detail' })).toHaveCount(0)
    await expect(visits).toHaveCount(left)
  }
  await expect(event).toHaveCount(0)
})

import { ADVISER } from '../users'
import { expect, test } from './app'
import { openMore } from './openMore'

type Row = Record<string, string | null>

test('an adviser finds a booking by its number, and on the page of the contact', async ({ page, server }) => {
  const names = new Map((await server.data<Row>('contacts')).map(({ leadId, callingName }) => [leadId, callingName]))
  const own = (await server.data<Row>('bookings')).find(
    ({ salesPersonId, leadId, callingName, fleetId, evStatus }) =>
      salesPersonId === ADVISER && callingName && names.get(leadId) === callingName && !fleetId && !evStatus,
  )
  const { callingName, bookingNo, bookingReferenceNo } = own ?? {}
  if (!callingName || !bookingNo || !bookingReferenceNo) throw new Error('The adviser has no booking')
  await openMore(page)
  await page.getByRole('button', { name: 'Bookings', exact: true }).click()
  await page.getByRole('tab', { name: 'Submitted' }).click()
  const rows = page.getByRole('list', { name: 'Submitted Bookings' }).getByRole('listitem')
  await expect(rows.nth(1)).toBeVisible()
  await page.getByRole('searchbox').fill(bookingNo.toLowerCase())
  await expect(rows).toHaveCount(1)
  await expect(rows).toContainText(callingName.toUpperCase())

  await page.getByRole('button', { name: 'Back' }).click()
  await page.getByRole('button', { name: 'Contacts', exact: true }).click()
  await page.getByRole('searchbox', { name: 'Contact' }).fill(callingName)
  await page.getByRole('article', { name: callingName }).getByRole('button').first().click()
  await page.getByRole('button', { name: 'View Bookings' }).click()
  await expect(page.getByRole('heading', { name: `Bookings for "${callingName}"` })).toBeVisible()
  await expect(page.getByRole('list', { name: 'Bookings' }).getByRole('listitem')).toContainText(bookingReferenceNo)
})

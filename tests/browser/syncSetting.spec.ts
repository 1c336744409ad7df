import { expect, test } from './app'
import { holdAnswer } from './holdAnswer'
import { openMore } from './openMore'

test('the user loads groups of data anew, one by one and all together', async ({ page, server }) => {
  await openMore(page)
  await page.getByRole('button', { name: 'Sync Setting' }).click()
  const row = (title: string) => page.getByRole('button', { name: title })
  const everything = { lastSyncDate: null }
  const bookings = async () => (await server.requests()).filter(({ path }) => path === 'syncBookings')

  // The home page has asked for what is new.
  await expect(row('Sync Booking')).toContainText('Last synced')
  await server.clearRequests()
  const letGo = await holdAnswer(page, 'syncBookings')
  await row('Sync Booking').click()
  await expect(row('Sync Booking')).toContainText('Syncing in progress.')
  letGo()
  await expect(row('Sync Booking')).toContainText(/Tap to syncLast synced 20\d\d-\d\d-\d\d \d\d:\d\d:\d\d$/)
  expect(await bookings()).toMatchObject([{ body: everything }])

  const stamp = await row('Sync Booking').textContent()
  await server.answers({ path: 'syncBookings', status: 0 })
  await row('Sync Booking').click()
  await expect.poll(async () => (await bookings()).length).toBe(2)
  await expect(row('Sync Booking')).toHaveText(stamp ?? '')

  await server.clearRequests()
  await page.getByRole('button', { name: 'SYNC ALL' }).click()
  await expect(row('Sync Events')).toContainText('Last synced')
  await expect(page.getByText('Syncing in progress.')).toHaveCount(0)
  const all = await server.requests()
  expect(all.map(({ path }) => path).sort()).toEqual([
    'syncBookings',
    'syncEvents',
    'syncMasterData',
    'syncNotifications',
    'tulmPlus/syncLeadsCustomers',
  ])
})

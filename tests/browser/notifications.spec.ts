import type { Locator, Page } from '@playwright/test'
import { addMonths, format } from 'date-fns'
import { DATE_TIME, dateToString } from '../../src/qel/core/QELDTUtil'
import { ADVISER } from '../users'
import { expect, test } from './app'
import { openHome } from './openHome'
import { press } from './press'

const send = (page: Page, push: object) => page.request.post('/dev/push', { data: push })
const tap = (page: Page, data: object) => send(page, { username: ADVISER, data, tapped: true })
const unread = (page: Page, count: number) => page.getByRole('button', { name: `Notifications, ${count} unread` })
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })

test('the bell counts what comes, until it was read', async ({ page }) => {
  const listens = page.waitForResponse('**/dev/push/*')
  await openHome(page)
  await listens
  // The device is known once it is registered.
  await expect
    .poll(async () => (await (await send(page, { data: { header: 'Your car is here' } })).json()).devices)
    .toBe(1)
  await expect(unread(page, 1)).toBeVisible()
  await send(page, { title: 'New Memo', body: 'Prices from Monday' })
  await unread(page, 2).click()

  await page.getByRole('button', { name: 'Prices from Monday' }).dblclick()
  await expect(page.locator('[data-screen=NotificationDetail]')).toHaveCount(1)
  await page.goBack()
  await expect(page.getByRole('listitem').getByRole('button', { name: 'unread' })).toHaveCount(0)
  await page.getByRole('tab', { name: 'General' }).click()
  await page.getByRole('button', { name: 'unread Your car is here' }).click()
  await page.goBack()
  await expect(heading(page, 'Notification Detail')).toHaveCount(0)
  await page.goBack()
  await expect(page.getByRole('button', { name: 'Notifications', exact: true })).toBeVisible()
})

test('a tapped push opens what it is about, from a closed app and in the middle of a form', async ({
  page,
  server,
}) => {
  const bookings = await server.data<{ bookingId: string; salesPersonId: string }>('bookings')
  const booking = bookings.find(({ salesPersonId }) => salesPersonId === ADVISER)
  await openHome(page)
  await expect.poll(async () => (await server.data('pushDevices')).length).toBe(1)
  await page.goto('about:blank')
  await tap(page, { type: 'announcement' })
  await page.goto('/')
  await expect(page.getByRole('tab', { name: 'Announcement' })).toHaveAttribute('aria-selected', 'true')
  await page.goBack()
  await expect(heading(page, 'Notification')).toHaveCount(0)

  await page.getByRole('button', { name: 'More', exact: true }).click()
  await page.getByRole('button', { name: 'Contact Us' }).click()
  await page.getByLabel('Title').fill('Half a question')
  await tap(page, { type: 'booking', extra: booking?.bookingId, body: 'Normal' })
  await expect(heading(page, 'Booking Details - Normal')).toBeVisible()
  await tap(page, { type: 'event' })
  await expect(heading(page, 'Reminders')).toBeVisible()
  await page.goBack()
  await expect(heading(page, 'Booking Details - Normal')).toBeVisible()
  await page.goBack()
  await expect(page.getByLabel('Title')).toHaveValue('Half a question')
  await page.goBack()
  await press(page, 'Discard')

  const month = page.getByRole('region', { name: 'Months' }).getByRole('heading')
  await page.getByRole('button', { name: 'Reminders', exact: true }).click()
  await page.getByRole('button', { name: format(addMonths(new Date(), 1), 'MMMM yyyy') }).click()
  await expect(month).not.toContainText('This Month')
  await page.getByRole('button', { name: 'Home', exact: true }).click()
  const events = await server.data<object>('events')
  const today = dateToString(new Date(), DATE_TIME)
  const opening = { campaignId: 'new', title: 'Showroom Opening', startDate: today, endDate: today }
  await server.setData('events', [...events, { ...events[0], ...opening, modifiedDate: today }])
  await tap(page, { type: 'event' })
  await expect(month).toContainText('This Month')
  await expect(page.getByRole('list', { name: 'Reminders' })).toContainText('Showroom Opening')
})

test('of the months that are tapped the last one is shown, from what is to come on, or else at its end', async ({
  page,
}) => {
  await openHome(page)
  await page.getByRole('button', { name: 'Reminders', exact: true }).click()
  const months = page.getByRole('region', { name: 'Months' })
  const list = page.getByRole('list', { name: 'Reminders' })
  const days = list.getByRole('heading')
  const end = page.getByRole('paragraph').filter({ hasText: 'All items displayed' })
  const show = async (away: number) => {
    const month = addMonths(new Date(), away)
    await months.getByRole('button', { name: format(month, 'MMMM yyyy') }).click()
    await expect(months.getByRole('heading')).toContainText(format(month, 'MMM yyyy').toUpperCase())
    await expect(list).toContainText(format(month, 'MMM yyyy'))
  }

  await show(1)
  await months.getByRole('button', { name: 'Go Today' }).click()
  await show(-1)
  await expect(end).toBeInViewport()
  await show(1)
  const room = async () => {
    const [bar, day] = await Promise.all([months.boundingBox(), days.first().boundingBox()])
    return (day?.y ?? 0) - (bar?.y ?? 0) - (bar?.height ?? 0)
  }
  await expect.poll(room).toBeGreaterThanOrEqual(16)
})

test('who draws a price list aside still sees which car a price is for', async ({ page }) => {
  await openHome(page)
  await page.getByRole('button', { name: /^Notifications/ }).click()
  await page.getByRole('button', { name: 'Price list' }).click()
  const [car, firstPrice, lastPrice] = [0, 1, -1].map((at) => page.getByRole('row').nth(1).getByRole('cell').nth(at))
  await lastPrice?.scrollIntoViewIfNeeded()
  await expect(firstPrice as Locator).not.toBeInViewport()
  await expect(car as Locator).toBeInViewport({ ratio: 1 })
})

import type { Page } from '@playwright/test'
import { DATE_TIME, dateToString } from '../../src/qel/core/QELDTUtil'
import { ADVISER, MANAGER } from '../users'
import { expect, test } from './app'
import { sign } from './bookingForm'
import { holdAnswer } from './holdAnswer'
import { listen } from './listen'
import { openHome } from './openHome'
import { press } from './press'

type Row = Record<string, string | null>

const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name }).click()

async function openMenu(page: Page, entry: string) {
  await press(page, 'More')
  await press(page, entry)
}

test('a booking goes to and fro until the manager approves it', async ({ page: adviser, browser, server, baseURL }) => {
  const bookings = await server.data<Row>('bookings')
  const isWaiting = ({ salesPersonId, bookingStatus, fleetId, evStatus }: Row) =>
    salesPersonId === ADVISER && bookingStatus === 'TULM_WAIT' && !fleetId && !evStatus
  const waiting = bookings.find(isWaiting)
  const number = waiting?.bookingNo ?? ''
  // The newest stands at the head of every list.
  const now = dateToString(new Date(), DATE_TIME)
  Object.assign(waiting ?? {}, { bookingDate: now, createdDate: now, modifiedDate: now })
  await server.setData('bookings', bookings)
  const state = async () =>
    (await server.data<Row>('bookings')).find(({ bookingNo }) => bookingNo === number)?.bookingStatus
  const context = await browser.newContext({ baseURL: baseURL ?? '' })
  const manager = await context.newPage()
  const rowOf = (page: Page) => page.getByRole('listitem').filter({ hasText: number }).getByRole('button')

  await openHome(manager, MANAGER)
  await openMenu(manager, 'Bookings Approval')
  await rowOf(manager).click()
  await press(manager, 'Reject')
  const reason = manager.getByRole('textbox', { name: 'Reason' })
  await expect(reason).toBeFocused()
  await expect(reason).toHaveAccessibleDescription('Please enter a reason.')
  const mark = manager.locator('label:text-is("Reason") + span')
  await mark.click()
  await expect(mark.getByText('Please enter a reason.'), 'the dialog cuts nothing off').toBeInViewport({ ratio: 1 })
  await reason.fill('The price is too low')
  const spoken = await listen(manager)
  const decide = await holdAnswer(manager, 'sm/rejectBooking')
  await Promise.all([manager.waitForRequest('**/sm/rejectBooking'), answer(manager, 'Reject')])
  const bringRows = await holdAnswer(manager, 'syncBookings')
  decide()
  await expect(manager.getByRole('heading', { name: 'Bookings Approval' })).toBeVisible()
  await expect(rowOf(manager)).toBeFocused()
  bringRows()
  await expect(rowOf(manager)).toHaveCount(0)
  // The focus is on the next booking, which has come late into the place of the first.
  const [next = ''] = (await manager.locator(':focus').textContent())?.match(/BK\d+/) ?? []
  await expect.poll(async () => (await spoken.jsonValue()).join()).toContain(next || 'a booking')

  await openHome(adviser)
  await openMenu(adviser, 'Bookings')
  await adviser.getByRole('tab', { name: 'Submitted' }).click()
  await rowOf(adviser).filter({ hasText: 'SM Rejected' }).click()
  await expect(adviser.getByText('The price is too low')).toBeVisible()
  await press(adviser, 'RESUBMIT')
  await answer(adviser, 'Resubmit')
  await answer(adviser, 'Submit')
  await expect(rowOf(adviser)).toContainText('Pending Approval')

  await manager.getByRole('button', { name: 'Refresh' }).first().press('Enter')
  await rowOf(manager).click()
  await press(manager, 'APPROVE')
  await answer(manager, 'APPROVE')
  await answer(manager, 'Confirm')
  await expect(manager.getByRole('heading', { name: 'Bookings Approval' })).toBeVisible()
  await expect(rowOf(manager)).toHaveCount(0)
  await expect(manager.locator(':focus'), 'the next booking').toContainText(/BK\d+/)
  expect(await state()).toBe('TULM_SM_APPROVED')
  await context.close()
})

test('two phones on one rejected booking undo neither a correction nor an approval', async ({
  page: adviser,
  browser,
  server,
  baseURL,
}) => {
  const bookings = await server.data<Row>('bookings')
  const rejected = bookings.find(
    ({ salesPersonId, bookingStatus, fleetId, evStatus, category }) =>
      salesPersonId === ADVISER && bookingStatus === 'TULM_WAIT' && !fleetId && !evStatus && category === 'PRIVATE',
  )
  const now = dateToString(new Date(), DATE_TIME)
  const dates = { bookingDate: now, createdDate: now, modifiedDate: now }
  Object.assign(rejected ?? {}, dates, { bookingStatus: 'TULM_SM_REJECTED', reason: 'Where is it sent to?' })
  await server.setData('bookings', bookings)
  const number = rejected?.bookingNo ?? ''
  const stored = async () => (await server.data<Row>('bookings')).find(({ bookingNo }) => bookingNo === number)
  const rowOf = (page: Page) => page.getByRole('listitem').filter({ hasText: number }).getByRole('button')
  const context = await browser.newContext({ baseURL: baseURL ?? '' })
  const manager = await context.newPage()

  await openHome(manager, MANAGER)
  await openMenu(manager, 'Bookings Approval')
  await manager.getByRole('tab', { name: 'Rejected' }).click()
  await rowOf(manager).click()
  await expect(manager.getByRole('button', { name: 'RESUBMIT' })).toBeVisible()

  await openHome(adviser)
  await openMenu(adviser, 'Bookings')
  await adviser.getByRole('tab', { name: 'Submitted' }).click()
  await rowOf(adviser).click()
  const correct = async (email: string) => {
    await press(adviser, 'Edit')
    await press(adviser, 'Next >')
    await adviser.getByRole('textbox', { name: 'Email' }).fill(email)
    for (const _ of [1, 2]) await press(adviser, 'Next >')
    await sign(adviser)
    await adviser.getByRole('checkbox', { name: 'Terms' }).check()
  }
  const confirm = async () => {
    await press(adviser, 'Confirm')
    await answer(adviser, 'Submit')
  }

  // The adviser is first: her correction is not sent over.
  await correct('corrected@mail.example')
  await confirm()
  await expect(rowOf(adviser)).toContainText('Pending Approval')
  await press(manager, 'RESUBMIT')
  await answer(manager, 'Resubmit')
  await answer(manager, 'Submit')
  await expect(manager.getByRole('dialog')).toContainText('This booking was changed meanwhile.')
  await answer(manager, 'OK')
  await expect(manager.getByText('corrected@mail.example')).toBeVisible()
  await press(manager, 'Reject')
  await manager.getByRole('textbox', { name: 'Reason' }).fill('And the colour?')
  await answer(manager, 'Reject')
  await expect.poll(stored).toMatchObject({ reason: 'And the colour?' })

  // The manager is first: the approval stands.
  await rowOf(adviser).click()
  await expect(adviser.getByText('And the colour?')).toBeVisible()
  await correct('late@mail.example')
  await rowOf(manager).click()
  await press(manager, 'Edit >')
  await press(manager, 'Mark as Approved')
  await answer(manager, 'Save')
  await expect(rowOf(manager)).toHaveCount(0)
  await confirm()
  await expect(adviser.getByRole('dialog')).toContainText('This booking was approved meanwhile')
  await answer(adviser, 'OK')
  await expect(adviser.getByRole('heading', { name: 'Booking Details - Normal' })).toBeVisible()
  expect(await stored()).toMatchObject({ email: 'corrected@mail.example', bookingStatus: 'TULM_SM_APPROVED' })
  await context.close()
})

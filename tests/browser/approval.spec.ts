import type { Page } from '@playwright/test'
import { DATE_TIME, dateToString } from '../../src/qel/core/QELDTUtil'
import { ADVISER, MANAGER } from '../users'
import { expect, test } from './app'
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
  await press(manager, 'Please enter a reason.')
  await expect(manager.getByRole('tooltip'), 'the dialog cuts nothing off').toBeInViewport({ ratio: 1 })
  await reason.fill('The price is too low')
  await answer(manager, 'Reject')
  await expect(manager.getByRole('heading', { name: 'Bookings Approval' })).toBeVisible()
  await expect(rowOf(manager)).toHaveCount(0)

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
  expect(await state()).toBe('TULM_SM_APPROVED')
  await context.close()
})

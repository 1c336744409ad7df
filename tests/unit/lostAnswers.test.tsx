// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { AppListRepo } from '../../src/AppListRepo'
import { PreBookingDetailScreen } from '../../src/bookings/preBookings/PreBookingDetailScreen'
import { getPreBookings } from '../../src/bookings/preBookings/preBookingLists'
import { SubmittedBookingScreen } from '../../src/bookings/submitted/SubmittedBookingScreen'
import { changeLeadStatus } from '../../src/contacts/contactChanges'
import { showAutoAssign, showConfirmAssign } from '../../src/contacts/leads/assignDialogs'
import { LeadDetailScreen } from '../../src/contacts/leads/LeadDetailScreen'
import { getLeads } from '../../src/contacts/leads/leadLists'
import { database } from '../../src/db/AppDatabase'
import { type BookingDB, BookingDBEnt } from '../../src/db/bookings'
import { readRows } from '../../src/db/readRows'
import { SyncServiceDB } from '../../src/db/SyncServiceDB'
import { LeadStatusType } from '../../src/model/LeadStatusType'
import { QuotationStatus } from '../../src/model/QuotationStatus'
import type { SABean } from '../../src/model/SABean'
import { SearchKeywordBean } from '../../src/model/SearchKeywordBean'
import { QELAnimatedList } from '../../src/qel/ui/QELAnimatedList'
import { dialogStack, QELDialog } from '../../src/qel/ui/QELDialog'
import { QELListItemRepository } from '../../src/qel/ui/QELListItemRepository'
import { comeBack } from '../../src/qel/ui/useComingBack'
import { QuotationDetailsScreen } from '../../src/quotations/details/QuotationDetailsScreen'
import { getQuotation } from '../../src/quotations/getQuotation'
import { getCSMQuotationListing } from '../../src/quotations/quotationLists'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { ADVISER, CORPORATE_MANAGER, MANAGER } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'
import { press as pressInQuestion } from './press'
import { stubResizeObserver } from './stubResizeObserver'

vi.mock('../../src/qel/media/useObjectURL', () => ({ useObjectURL: () => null })) // jsdom has no such addresses

startAppOverServer()
beforeAll(() => {
  stubResizeObserver()
  QELListItemRepository.register(AppListRepo)
})
afterEach(() => {
  cleanup()
  for (const dialog of [...dialogStack.dialogs]) dialogStack.remove(dialog)
})

/** The server does its work, and nobody can read the answer. */
const lose = (path: string) => server.answers({ path, headers: { 'Content-Encoding': 'gzip' } })

const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })))

/** Answers the open question, and waits until it has told of the failure. */
async function answer(button: string, reason?: string) {
  const question = dialogStack.top()
  const { container, unmount } = render(question?.content(question))
  const field = container.querySelector('textarea')
  if (field) fireEvent.change(field, { target: { value: reason } })
  fireEvent.click(within(container).getByRole('button', { name: button }))
  const before = QELDialog.count
  await vi.waitFor(() => expect(QELDialog.count).toBeGreaterThan(before))
  unmount()
  return question
}

async function openQuotation(status: QuotationStatus) {
  const list = getCSMQuotationListing(status)
  await list.reload()
  const fleet = list.items.find(({ type }) => type === 'FLEET')
  const { data } = await getQuotation(fleet?.quotationIds ?? [])
  if (!data) throw new Error('There is no fleet')
  return data
}

test('a contact changes on the device once the server has the change', async () => {
  await openSession(ADVISER)
  await SyncBloc.syncLeadCustomers()
  const [contact] = (await SyncServiceDB.getLeadCustomers()) ?? []
  const leadId = contact?.leadId ?? ''
  await server.answers({ path: 'tulmPlus/syncLeadsCustomers' }) // brings the newest row, and is answered
  await lose('tulmPlus/syncLeadsCustomers')
  expect(await changeLeadStatus(leadId, LeadStatusType.NOT_INTERESTED, 'Lost')).toMatchObject({ success: false })
  await vi.waitFor(async () =>
    expect(await SyncServiceDB.getLeadCustomerById(leadId)).toMatchObject({ notInterestedReason: 'Lost' }),
  )
})

test('a rejected quotation shows as such, and the reason typed is still there: another tap rejects it no second time', async () => {
  await openSession(CORPORATE_MANAGER)
  render(<QuotationDetailsScreen quotation={await openQuotation(QuotationStatus.PENDING)} />)
  await press('Reject')
  await lose('CSM/rejectQuotation')
  const question = await answer('Reject', 'Too dear')
  await vi.waitFor(() => expect(screen.queryByRole('button', { name: 'Approve' })).toBeNull())
  expect(screen.getByText('Too dear')).toBeTruthy()
  expect(question?.closing).toBe(false)

  await server.clearRequests()
  await answer('Reject', 'Too dear')
  await vi.waitFor(() => expect(dialogStack.top()?.options.label).toBe('Quotation rejected'))
  expect((await server.requests()).map(({ path }) => path)).not.toContain('CSM/rejectQuotation')
})

test('a rejected booking shows as such, and the reason typed is still there: another tap rejects it no second time', async () => {
  await openSession(MANAGER)
  await SyncBloc.syncNormalBooking()
  const isWaiting = ({ bookingStatus, fleetId }: BookingDB) => bookingStatus === 'TULM_WAIT' && !fleetId
  const waiting = (await readRows(database().getList(BookingDBEnt))).find(isWaiting)
  render(<SubmittedBookingScreen bookingId={waiting?.bookingId ?? ''} />)
  await screen.findByRole('button', { name: 'APPROVE' })
  await press('Reject')
  await lose('sm/rejectBooking')
  const question = await answer('Reject', 'No stock')
  await screen.findByRole('button', { name: 'RESUBMIT' })
  expect(question?.closing).toBe(false)

  await server.clearRequests()
  await answer('Reject', 'No stock')
  await vi.waitFor(() => expect(dialogStack.top()?.options.label).toBe('1 Booking rejected!'))
  expect((await server.requests()).map(({ path }) => path)).not.toContain('sm/rejectBooking')
})

const adviser: SABean = { kind: 'SABean', id: '1001', userId: '1001', profileId: null, saleAdvisorName: 'Nur Aina' }

async function openLead() {
  const list = getLeads('unassigned', new SearchKeywordBean())
  await list.reload()
  const [lead] = list.items
  if (!lead) throw new Error('There is no lead')
  render(<LeadDetailScreen lead={lead} />)
  return lead.lead.id
}

async function openPreBooking() {
  const list = getPreBookings('UNASSIGNED', new SearchKeywordBean())
  await list.refresh()
  const id = list.items[0]?.preBookingId ?? ''
  render(<PreBookingDetailScreen preBookingId={id} />)
  return id
}

test.each([
  ['lead', openLead, 'leads/assign'],
  ['pre_booking', openPreBooking, 'onlineBooking/mobile/assign'],
] as const)('the page of a %s that was assigned follows', async (kind, open, path) => {
  await openSession(MANAGER)
  await SyncBloc.syncSA()
  const id = await open()
  await screen.findByText('NOT ASSIGNED YET')
  showConfirmAssign(kind, [id], adviser)
  await lose(path)
  await answer('Yes, Confirm')
  await vi.waitFor(() => expect(screen.queryByText('NOT ASSIGNED YET')).toBeNull())
})

test('the page of a new lead asks for new leads alone, and for none once it has assigned its own', async () => {
  await openSession(MANAGER)
  const id = await openLead()
  const paths = async () => (await server.requests()).map(({ path }) => path)
  await server.clearRequests()
  act(comeBack)
  await vi.waitFor(async () => expect(await paths()).toEqual(['leads/unassigned']))
  showConfirmAssign('lead', [id], adviser)
  await pressInQuestion('Yes, Confirm')
  await vi.waitFor(() => expect(dialogStack.top()?.options.label).toContain('Successfully'))
  expect(await paths()).toEqual(['leads/unassigned', 'leads/assign'])
})

test('assigned leads leave the new ones at once, also when the list cannot be loaded anew', async () => {
  await openSession(MANAGER)
  await SyncBloc.syncSA()
  const list = getLeads('unassigned', new SearchKeywordBean())
  await list.reload()
  render(<QELAnimatedList bloc={list} />)
  const [first, ...others] = list.items
  await server.answers({ path: 'leads/unassigned', status: 500, times: 9 })

  showConfirmAssign('lead', [first?.lead.id ?? ''], adviser)
  await pressInQuestion('Yes, Confirm')
  await vi.waitFor(() => expect(list.items).toEqual(others))
  expect(await list.askAgain()).toBe(false)
  expect(list.items).toEqual(others)

  showAutoAssign('lead', 40)
  await pressInQuestion('Yes, Auto Assign')
  await vi.waitFor(() => expect(list.items).toEqual([]))
})

test('an assigned pre-booking leaves the new ones also when its row comes only at the second try', async () => {
  await openSession(MANAGER)
  const list = getPreBookings('UNASSIGNED', new SearchKeywordBean())
  await list.refresh()
  render(<QELAnimatedList bloc={list} />)
  const [first, ...others] = list.items
  await server.answers({ path: 'syncBookings', status: 500 })
  showConfirmAssign('pre_booking', [first?.preBookingId ?? ''], adviser)
  await pressInQuestion('Yes, Confirm')
  await vi.waitFor(() => expect(list.items).toEqual(others))
})

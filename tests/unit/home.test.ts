// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { createElement } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { getBookingListing } from '../../src/bookings/lists/bookingLists'
import { getPreBookings } from '../../src/bookings/preBookings/preBookingLists'
import { deleteActivity } from '../../src/contacts/activities/ActivityBloc'
import { deleteContact } from '../../src/contacts/contactChanges'
import { getLeads } from '../../src/contacts/leads/leadLists'
import { getLeadsProspectsContacts } from '../../src/contacts/list/getLeadsProspectsContacts'
import { ALL_DEALERS, EV_LIST } from '../../src/dashboards/home/DashboardBloc'
import { HomeBloc } from '../../src/dashboards/home/HomeBloc'
import { MonthFigures } from '../../src/dashboards/home/MonthFigures'
import { BookingDraftDBEnt } from '../../src/db/bookings'
import { SyncServiceDB } from '../../src/db/SyncServiceDB'
import type { CustomerType } from '../../src/model/CustomerType'
import { SearchKeywordBean } from '../../src/model/SearchKeywordBean'
import { QELBusEvent, type QELBusEventData } from '../../src/qel/core/QELBusEvent'
import { fetchLogin } from '../../src/session/AuthenticationBloc'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { ADVISER, HEAD_OFFICE_MANAGER, MANAGER, SELLS_ELECTRIC_CARS, TOP_MANAGEMENT } from '../users'
import { server, startAppOverServer } from './appOverServer'

startAppOverServer()
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

/** Opens the home of a user whose device has all data. */
async function openHome(user: string): Promise<HomeBloc> {
  await fetchLogin('Passw0rd', user)
  for (const sync of [SyncBloc.syncLeadCustomers, SyncBloc.syncLeadActivities, SyncBloc.syncDealer]) await sync()
  await server.clearRequests()
  const home = new HomeBloc()
  await home.open()
  return home
}

const asked = async (path: string) => (await server.requests()).filter((request) => request.path === path)

test.each([ADVISER, SELLS_ELECTRIC_CARS])('the figures of %s are as long as the lists behind them', async (user) => {
  const home = await openHome(user)
  for (const month of home.choice.months) {
    await home.chooseMonth(month)
    for (const evFilter of EV_LIST) {
      await home.chooseCars(evFilter)
      const opening = { month, evFilter }
      const contacts = async (customerType: CustomerType) => {
        const list = getLeadsProspectsContacts(new SearchKeywordBean(), { customerType, ...opening })
        await list.readAgain()
        return list.items.length
      }
      const cars = async (registeredOnly: boolean) => {
        const list = getBookingListing('SUBMITTED', new SearchKeywordBean(), { registeredOnly, ...opening })
        await list.readAgain()
        return list.items.reduce((sum, { fleetId, vehicleCount }) => sum + (fleetId ? vehicleCount : 1), 0)
      }
      const { figures } = home.figures
      expect({
        leads: home.leads.figures,
        prospects: figures?.prospect?.actual,
        testDrives: figures?.prospectTestDrive?.actual,
        bookings: figures?.booking?.actual,
        registrations: figures?.registration?.actual,
      }).toEqual({
        leads: await contacts('LEAD'),
        prospects: await contacts('PROSPECT'),
        testDrives: await contacts('TESTDRIVE'),
        bookings: await cars(false),
        registrations: await cars(true),
      })
    }
  }
})

test('a manager finds as many new leads and pre-bookings as home has counted', async () => {
  const home = await openHome(MANAGER)
  const [counted, listed] = [[] as unknown[], [] as unknown[]]
  for (const evFilter of EV_LIST) {
    await home.chooseCars(evFilter)
    const leads = getLeads('unassigned', new SearchKeywordBean(), evFilter)
    const preBookings = getPreBookings('UNASSIGNED', new SearchKeywordBean(), evFilter)
    await Promise.all([leads.reload(), preBookings.reload()])
    counted.push([home.newLeads.figures, home.preBookings.figures])
    listed.push([leads.items.length, preBookings.items.length])
  }
  expect(counted).toEqual(listed)
})

test.each([
  ['an adviser', ADVISER, ['dashboard', 'syncBookings']],
  ['a manager', MANAGER, ['dashboard', 'leads/unassigned', 'syncBookings']],
])('the home of %s asks for what it shows, once', async (_, user, paths) => {
  await openHome(user)
  expect((await server.requests()).map(({ path }) => path).sort()).toEqual(paths)
})

test('changes in a row make one request', async () => {
  const home = await openHome(MANAGER)
  await server.clearRequests()
  for (const code of ['assign', 'REFRESH_CONTACTS', 'REFRESH_EVENTS', 'NotiRead'] as const) {
    home.onBusEvent({ code, source: '', data: null } as QELBusEventData)
  }
  await vi.waitFor(async () => expect(await asked('dashboard')).toHaveLength(1))
  await vi.waitFor(async () => expect(await asked('leads/unassigned')).toHaveLength(1))
})

test('the dealer that the head office has chosen is no choice of cars', async () => {
  const home = await openHome(HEAD_OFFICE_MANAGER)
  render(createElement(MonthFigures, { home }))
  const { value } = await screen.findByText<HTMLOptionElement>('Kencana Timur Motor')
  await act(async () => fireEvent.change(screen.getByLabelText('Dealer'), { target: { value } }))
  await vi.waitFor(async () => expect(await asked('dashboard')).toHaveLength(2))
  const queries = (await asked('dashboard')).map(({ query }) => query)
  expect(queries).toMatchObject([
    { dealerCode: 'ALL', evFilter: 'ALL' },
    { dealerCode: 'KT01', evFilter: 'ALL' },
  ])
})

test('what comes to the device is shown at home, without asking the server for more', async () => {
  const home = await openHome(ADVISER)
  const listener = { onBusEventReceived: (event: QELBusEventData) => home.onBusEvent(event) }
  QELBusEvent.get().listen(listener)
  const [contact] = home.contacts.figures ?? []
  await deleteContact(contact?.id ?? '')
  await vi.waitFor(() => expect(home.contacts.figures).not.toContainEqual(contact))

  const [next] = home.reminders.figures ?? []
  await deleteActivity(next?.id ?? '')
  await vi.waitFor(() => expect(home.reminders.figures).not.toContainEqual(next))

  expect(home.drafts.figures).toEqual([])
  await SyncServiceDB.syncDraftBookings([BookingDraftDBEnt.newInstance({ bookingId: 'draft', status: '1' })])
  QELBusEvent.get().send({ code: 'NewBookingDraft', source: '', data: null })
  await vi.waitFor(() => expect(home.drafts.figures).toMatchObject([{ bookingId: 'draft' }]))
  QELBusEvent.get().dispose(listener)
  expect(await asked('syncBookings')).toHaveLength(1)
})

test('without an answer the figures of the same month stay, and one tap brings what is missing', async () => {
  const home = await openHome(MANAGER)
  const before = home.figures.figures
  await server.answers({ path: 'dashboard', status: 500, times: 2 })
  await server.answers({ path: 'users/getSetting', delay: 1e9 }) // home shows nothing of it
  await home.refresh()
  expect(home).toMatchObject({ hasFailed: true, figures: { figures: before } })
  await home.chooseMonth(home.choice.months[1] as never)
  expect(home).toMatchObject({ hasFailed: true, figures: { figures: null } })
  await home.open()
  expect(home.hasFailed).toBe(false)
  expect(home.figures.figures).not.toBeNull()
})

test('an app that was open over the end of a month goes on with the new one', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 0, 31, 23, 59) })
  const home = await openHome(ADVISER)
  expect(home.choice.months[1]).toEqual({ label: 'December', month: 12, year: 2026 })
  vi.setSystemTime(new Date(2027, 1, 1, 0, 1))
  await home.comeBack()
  expect(home.choice.month).toEqual({ label: 'This Month', month: 2, year: 2027 })
  expect((await asked('dashboard')).at(-1)?.query).toMatchObject({ month: '2', year: '2027' })

  const [, january] = home.choice.months
  expect(january).toMatchObject({ label: 'January', month: 1 })
  await home.chooseMonth(january as never)
  vi.setSystemTime(new Date(2027, 2, 1))
  await home.comeBack()
  expect(home.choice.month).toEqual(january)
  await home.refresh()
  expect(home.choice).toMatchObject({
    month: { label: 'This Month', month: 3 },
    evFilter: { value: 'NON_EV' },
    dealer: ALL_DEALERS,
  })
})

test('management stays with the month and the cars that it has chosen', async () => {
  const home = await openHome(TOP_MANAGEMENT)
  await home.chooseMonth(home.choice.months[1] as never)
  await home.chooseCars(EV_LIST[2] as never)
  await home.refresh()
  const [chosen, refreshed] = (await asked('dashboard')).slice(-2).map(({ query }) => query)
  expect(refreshed).toEqual(chosen)
})

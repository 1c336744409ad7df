// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { ActivityHistoryScreen } from '../../src/contacts/activities/ActivityHistoryScreen'
import { getReminderGroups } from '../../src/contacts/activities/MonthReminders'
import { ContactInterestScreen } from '../../src/contacts/interests/ContactInterestScreen'
import { LeadsProspectsContactsScreen } from '../../src/contacts/list/LeadsProspectsContactsScreen'
import { HomeBloc } from '../../src/dashboards/home/HomeBloc'
import { ALL_VEHICLES } from '../../src/model/DashboardEvFilterBean'
import { dialogStack } from '../../src/qel/ui/QELDialog'
import { fetchLogin } from '../../src/session/AuthenticationBloc'
import { VehicleCatalogueScreen } from '../../src/vehicles/catalogue/VehicleCatalogueScreen'
import { showCarsToCompare } from '../../src/vehicles/compare/showCarsToCompare'
import { showCarModelListing } from '../../src/vehicles/models/showCarModelListing'
import { ADVISER } from '../users'
import { server, startAppOverServer } from './appOverServer'
import { stubResizeObserver } from './stubResizeObserver'

// A phone that has none of the server's data yet, and gets no answer at first.

startAppOverServer()
beforeAll(stubResizeObserver)
afterEach(cleanup)

function renderDialog(open: () => unknown) {
  open()
  const dialog = dialogStack.top()
  render(dialog?.content(dialog))
}

test.each([
  [
    'the interests of a contact',
    'syncLeadInterests',
    () => render(<ContactInterestScreen leadId="contact-1" />),
    /interest\(s\)/,
  ],
  [
    'the cars of these interests',
    'syncMasterData',
    () => render(<ContactInterestScreen leadId="contact-1" />),
    /added/,
  ],
  ['what was done with all contacts', 'syncLeadActivities', () => render(<ActivityHistoryScreen />), /All items/],
  [
    'the contacts',
    'tulmPlus/syncLeadsCustomers',
    () => render(<LeadsProspectsContactsScreen customerType="CONTACT" evFilter={ALL_VEHICLES} />),
    /0 Contacts|No contacts/,
  ],
  ['the catalogue', 'syncMasterData', () => render(<VehicleCatalogueScreen />), /No catalogues/],
  ['the models to choose from', 'syncMasterData', () => renderDialog(showCarModelListing), /No models/],
  ['the cars to compare', 'syncModelSpecs', () => renderDialog(showCarsToCompare), /No models/],
])('%s are not called none, and come with another try', async (_, path, open, none) => {
  await fetchLogin('Passw0rd', ADVISER)
  await server.answers({ path, status: 500 })
  open()
  const tryAgain = await screen.findByRole('button', { name: 'Try Again' })
  expect(screen.queryByText(none)).toBeNull()
  fireEvent.click(tryAgain)
  await vi.waitFor(() => expect(screen.queryByRole('alert')).toBeNull())
})

test('reminders without their activities say so, and are not called none in a month without events', async () => {
  await fetchLogin('Passw0rd', ADVISER)
  await server.answers({ path: 'syncLeadActivities', status: 500, times: 9 })
  const list = getReminderGroups()
  await list.reload()
  expect([list.isKnown, list.isIncomplete]).toEqual([true, true])
  await list.showMonth({ month: 1, year: 2000 })
  expect([list.items.length, list.isKnown]).toEqual([0, false])
})

test('home shows no zeros for what could not be loaded, and brings it with another try', async () => {
  await fetchLogin('Passw0rd', ADVISER)
  const paths = ['tulmPlus/syncLeadsCustomers', 'syncLeadActivities', 'syncBookings']
  for (const path of paths) await server.answers({ path, status: 500, times: 3 })
  const home = new HomeBloc()
  await home.open()
  const { leads, preBookings, reminders, contacts } = home
  const parts = [leads, preBookings, reminders, contacts]
  expect(parts.map(({ figures }) => figures)).toEqual([null, null, null, null])
  expect(home.hasFailed).toBe(true)

  await vi.waitFor(async () => {
    await home.open()
    expect(home.hasFailed).toBe(false)
  })
  expect(parts.map(({ figures }) => figures)).not.toContain(null)
})

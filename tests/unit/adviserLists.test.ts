// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import type { SA } from '../../src/api/User'
import { getBookingListing } from '../../src/bookings/lists/bookingLists'
import { getAdviserLeads, getAdviserProspects } from '../../src/dashboards/adviser/adviserContacts'
import { showAdviserBookings } from '../../src/dashboards/adviser/showAdviserBookings'
import {
  getDealerPerfProspects,
  getTeamPerfBookings,
  getTeamPerfLeads,
  getTeamPerfProspects,
} from '../../src/dashboards/team/performanceLists'
import type { BookingDB } from '../../src/db/bookings'
import { ALL_VEHICLES, WITHOUT_EV } from '../../src/model/DashboardEvFilterBean'
import { SearchKeywordBean } from '../../src/model/SearchKeywordBean'
import { QELNavigator } from '../../src/qel/ui/QELNavigator'
import { fetchLogin } from '../../src/session/AuthenticationBloc'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { toast } from '../../src/widgets/dialogs/toast'
import { AREA_MANAGER, BRANCH_MANAGER, MANAGER } from '../users'
import { server, startAppOverServer } from './appOverServer'

vi.mock('../../src/widgets/dialogs/toast', async (actual) => ({ ...(await actual<object>()), toast: vi.fn() }))

startAppOverServer()

beforeEach(async () => {
  // Several advisers share a name, also with their manager.
  const advisers = await server.data<SA>('advisers')
  const name = 'Chong Mei Xuan'
  await server.setData(
    'advisers',
    advisers.map((row, index) => (index % 3 === 0 ? { ...row, profile: { ...row.profile, name } } : row)),
  )
  // Every fleet has cars of both kinds.
  const bookings = await server.data<Pick<BookingDB, 'fleetId'>>('bookings')
  await server.setData(
    'bookings',
    bookings.map((row, index) => (row.fleetId ? { ...row, evStatus: index % 2 === 0 } : row)),
  )
})

async function signIn(number: string) {
  await fetchLogin('Passw0rd', number)
  await SyncBloc.syncSA()
}

const lastMonth = () => {
  const day = new Date()
  day.setDate(0)
  return { label: '', month: day.getMonth() + 1, year: day.getFullYear() }
}
const nothing = () => new SearchKeywordBean<never>()

test.each([
  ['of a month', MANAGER, lastMonth, ALL_VEHICLES],
  ['without electric cars', MANAGER, lastMonth, WITHOUT_EV],
  ['of all months', MANAGER, () => null, ALL_VEHICLES],
  ['of a team with a manager', BRANCH_MANAGER, () => null, ALL_VEHICLES],
])('behind each figure %s stands what it counts', async (_, user, getMonth, evFilter) => {
  await signIn(user)
  const month = getMonth()
  const figures: [string | null, string, number][] = []
  const found: typeof figures = []

  const bookings = getTeamPerfBookings({ month, evFilter })
  await bookings.reload()
  for (const adviser of bookings.items) {
    const opening = { adviser, month, evFilter }
    const list = getBookingListing('SUBMITTED', nothing(), opening)
    await list.refresh()
    figures.push([adviser.referenceId, 'cars', adviser.actualBookings])
    found.push([adviser.referenceId, 'cars', list.items.reduce((sum, { vehicleCount }) => sum + vehicleCount, 0)])
  }

  const leads = getTeamPerfLeads({ month, evFilter })
  await leads.reload()
  for (const adviser of leads.items) {
    const search = nothing()
    const list = getAdviserLeads(search, { adviser, month, evFilter })
    await list.refresh()
    const counts = { all: adviser.assignedContacts, lead: adviser.yetContacted, prospect: adviser.haveContacted }
    for (const [filter, count] of Object.entries(counts)) {
      search.filter = filter
      list.chooseAgain()
      figures.push([adviser.referenceId, filter, count])
      found.push([adviser.referenceId, filter, list.items.length])
    }
  }

  for (const isTestDrive of [false, true]) {
    const prospects = getTeamPerfProspects(isTestDrive, { month })
    await prospects.reload()
    for (const adviser of prospects.items) {
      const list = getAdviserProspects(nothing(), { adviser, month, isTestDrive })
      await list.refresh()
      figures.push([adviser.referenceId, `prospects ${isTestDrive}`, adviser.actualProspects])
      found.push([adviser.referenceId, `prospects ${isTestDrive}`, list.items.length])
    }
  }
  expect(figures.length).toBeGreaterThan(20)
  expect(found).toEqual(figures)
})

test('the management finds the prospects of each adviser, though its device knows none of them', async () => {
  await signIn(AREA_MANAGER)
  const dealers = getDealerPerfProspects(false, { month: null })
  await dealers.reload()
  const people = getDealerPerfProspects(false, {
    month: null,
    dealer: dealers.items.find(({ actualProspects }) => actualProspects > 0),
  })
  await people.reload()
  const found: number[] = []
  for (const adviser of people.items) {
    const list = getAdviserProspects(nothing(), { adviser, month: null })
    await list.reload()
    found.push(list.items.length)
  }
  expect(found.length).toBeGreaterThan(1)
  expect(found).toEqual(people.items.map(({ actualProspects }) => actualProspects))
})

test('bookings open for whoever can be found, also somebody new, and for nobody else', async () => {
  await signIn(BRANCH_MANAGER)
  const [adviser] = await server.data<SA>('advisers')
  await server.setData('advisers', [{ ...adviser, userId: 'new', icNumber: '990101145678', profile: null }])
  QELNavigator.push('Home')
  const tap = async (referenceId: string, name: string) => {
    await showAdviserBookings({ adviser: { referenceId, name }, month: null })
    const { name: screen } = QELNavigator.top() ?? {}
    if (screen !== 'Home') QELNavigator.pop()
    return screen
  }
  expect(await tap('new', 'Somebody New')).toBe('AdviserBookings')
  expect(toast).not.toHaveBeenCalled()
  expect(await tap('gone', 'Nobody')).toBe('Home')
  expect(toast).toHaveBeenCalledExactlyOnceWith('SA not found')
})

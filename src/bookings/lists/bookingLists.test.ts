// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { ProfileEnt, UserEnt } from '../../api/User'
import { AppDatabase, database } from '../../db/AppDatabase'
import { type BookingDB, BookingDBEnt, BookingDraftDBEnt, DraftVehicleEnt } from '../../db/bookings'
import { LeadCustomerDBEnt } from '../../db/contacts'
import { SADBEnt } from '../../db/dealers'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import type { AppFilterBean } from '../../model/AppFilterBean'
import { BookingsApprovalStatus } from '../../model/BookingsApprovalStatus'
import { ALL_VEHICLES, type DashboardEvFilterBean, EV_ALONE, WITHOUT_EV } from '../../model/DashboardEvFilterBean'
import { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { succeeded } from '../../qel/core/DataResult'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { QELDatabase } from '../../qel/database/QELDatabase'
import type { Screens } from '../../screens'
import { SyncBloc } from '../../sync/SyncBloc'
import { saveLoggedInProfile } from '../../user/UserBloc'
import { getBookingApprovals } from '../approvals/getBookingApprovals'
import { getBookingsFilters } from './bookingFilters'
import { type BookingList, getBookingListing, getBookingListingByLeadId } from './bookingLists'

const march = { label: 'March', month: 3, year: 2024 }
const at = (text: string) => new Date(`${text}T14:00:00`)

/** By the names under which the lists have them, in their order. */
const BOOKINGS: Record<string, Partial<BookingDB>> = {
  aiman: { bookingDate: at('2024-04-02'), bookingNo: 'BK7', interestedModels: 'Kilat 1.5', leadId: 'lead' },
  'Bayu Foods': {
    ...{ bookingType: 'Fleet', fleetId: 'bayu', category: 'COMPANY', compName: 'Bayu Foods' },
    ...{ bookingDate: at('2024-03-31'), bookingNo: 'BK8' },
  },
  'its second car': {
    ...{ bookingType: 'Fleet', fleetId: 'bayu', category: 'COMPANY', compName: 'Bayu Foods' },
    ...{ bookingDate: at('2024-03-31'), bookingNo: 'BK9', bookingStatus: 'TULM_SM_REJECTED', evStatus: true },
  },
  'its lost car': { bookingType: 'Fleet', fleetId: 'bayu', bookingDate: at('2024-03-31'), status: '0' },
  Hanis: {
    ...{ bookingDate: at('2024-01-15'), bookingStatus: 'REG', registrationDate: at('2024-03-31') },
    ...{ evStatus: true, icNumber: '900101145678' },
  },
  'of another adviser': { bookingDate: at('2023-03-20'), salesPersonId: 'other' },
  'made online': { bookingDate: at('2024-03-01'), bookingStatus: 'PRE_BOOKING' },
}

beforeAll(async () => {
  await QELSharedPref.build()
  await QELDatabase.build(AppDatabase)
  vi.spyOn(SyncBloc, 'syncNormalBooking').mockResolvedValue(succeeded())
  await database().transaction(async (rows) => {
    const bookings = Object.entries(BOOKINGS).map(([bookingId, { bookingDate, ...fields }]) => {
      const own = { bookingId, callingName: fields.compName ? null : bookingId, salesPersonId: 'own', status: '1' }
      const dates = { bookingDate, createdDate: bookingDate }
      return BookingDBEnt.newInstance({ ...own, bookingStatus: 'TULM_WAIT', ...dates, ...fields })
    })
    await rows.saveList(BookingDBEnt, bookings)
    const car = DraftVehicleEnt.newInstance({})
    await rows.saveList(BookingDraftDBEnt, [
      BookingDraftDBEnt.newInstance({ bookingId: 'draft', status: '1', compName: 'Draft', evStatus: true }),
      BookingDraftDBEnt.newInstance({
        bookingId: 'fleet',
        bookingType: 'Fleet',
        vehicles: [car, car, car],
        status: '1',
      }),
    ])
    const profile = ProfileEnt.newInstance({ name: 'Nurul Aina' })
    await rows.saveList(SADBEnt, [SADBEnt.newInstance({ userId: 'u1', icNumber: 'own', profile })])
    await rows.saveList(LeadCustomerDBEnt, [
      LeadCustomerDBEnt.newInstance({ leadId: 'lead', icNumber: '900101-14-5678' }),
    ])
  })
})

beforeEach(() => signIn('Sales Advisor'))

async function signIn(designation: string) {
  const profile = ProfileEnt.newInstance({ designation })
  await saveLoggedInProfile(UserEnt.newInstance({ userId: 'user', icNumber: 'own', profile }))
}

const ids = (list: BookingList) => list.items.map(({ bookingId }) => bookingId)

async function open(list: BookingList) {
  await list.reload()
  return ids(list)
}

test.each<[string, Screens['Booking'], string[]]>([
  ['all but electric cars', {}, ['aiman', 'Bayu Foods']],
  ['all', { evFilter: ALL_VEHICLES }, ['aiman', 'Bayu Foods', 'Hanis']],
  ['electric cars', { evFilter: EV_ALONE }, ['its second car', 'Hanis']],
  ['booked in March', { evFilter: ALL_VEHICLES, month: march }, ['Bayu Foods']],
  ['registered in March', { evFilter: ALL_VEHICLES, month: march, registeredOnly: true }, ['Hanis']],
  ['registered in January', { evFilter: ALL_VEHICLES, month: { ...march, month: 1 }, registeredOnly: true }, []],
])('an adviser finds the own bookings: %s', async (_, opening, expected) => {
  expect(await open(getBookingListing('SUBMITTED', new SearchKeywordBean(), opening))).toEqual(expected)
})

test('a manager finds those of all advisers, and a fleet with the cars that it still has', async () => {
  await signIn('Sales Manager')
  const list = getBookingListing('SUBMITTED', new SearchKeywordBean(), { evFilter: ALL_VEHICLES })
  expect(await open(list)).toEqual(['aiman', 'Bayu Foods', 'Hanis', 'of another adviser'])
  expect(list.items[1]).toMatchObject({ displayName: 'BAYU FOODS', vehicleCount: 2 })
})

test.each([
  ['AIM', ['aiman']],
  ['foods', ['Bayu Foods']],
  ['bk7', ['aiman']],
  // The number of a further car leads to its fleet.
  ['bk9', ['its second car']],
  ['nobody', []],
])('the search for "%s"', async (keyword, expected) => {
  const search = new SearchKeywordBean<never>()
  const list = getBookingListing('SUBMITTED', search, { evFilter: ALL_VEHICLES })
  await list.reload()
  Object.assign(search, { keyword })
  list.chooseAgain()
  expect(ids(list)).toEqual(expected)
  expect(list.items.every(({ fleetId, vehicleCount }) => !fleetId || vehicleCount === 2)).toBe(true)
})

test.each([
  [{ byStatus: 'REG' }, ['Hanis']],
  [{ byType: 'Fleet' }, ['Bayu Foods']],
  [{ byModel: 'Kilat' }, ['aiman']],
  [{ byModel: 'kilat' }, []],
  [{ fromDate: '2024-03-31' }, ['aiman', 'Bayu Foods']],
  [{ toDate: '2024-03-31' }, ['Bayu Foods', 'Hanis']],
  [{ fromDate: '2024-03-31', toDate: '2024-03-31', byType: 'Normal' }, []],
])('the filters %j', async (choices: Record<string, string>, expected) => {
  const filters = await getBookingsFilters()
  for (const filter of filters.flatMap((each) => [each, ...each.subFilters])) {
    const choice = choices[filter.code]
    if (choice) filter.selectedValue = filter.isDate ? `${choice} 00:00:00.000` : choice
  }
  const search = new SearchKeywordBean<AppFilterBean[]>()
  const list = getBookingListing('SUBMITTED', search, { evFilter: ALL_VEHICLES })
  await list.reload()
  search.filterValue = filters
  list.chooseAgain()
  expect(ids(list)).toEqual(expected)
})

test('all drafts are listed, those of fleets with the number of cars', async () => {
  const list = getBookingListing('DRAFT', new SearchKeywordBean(), { month: march })
  await list.reload()
  expect(list.items).toMatchObject([
    { bookingId: 'draft', displayName: 'DRAFT', bookingStatus: { display: 'Draft' } },
    { bookingId: 'fleet', displayName: '-', vehicleCount: 3 },
  ])
})

test.each<[keyof typeof BookingsApprovalStatus, number, DashboardEvFilterBean | undefined, string[]]>([
  ['PENDING', 0, undefined, ['aiman', 'Bayu Foods', 'of another adviser']],
  ['PENDING', 3, undefined, ['Bayu Foods']], // not that of March a year before
  ['PENDING', 0, EV_ALONE, []],
  ['REJECTED', 0, undefined, ['its second car']],
  ['APPROVED', 0, undefined, []],
])('a manager decides on %s bookings of the month %i', async (status, month, evFilter, expected) => {
  const opening = { month: month ? { ...march, month } : null, evFilter }
  const list = getBookingApprovals(BookingsApprovalStatus[status], opening)
  expect(await open(list)).toEqual(expected)
  for (const { bookingId, saName } of list.items) {
    expect(saName).toBe(bookingId === 'of another adviser' ? null : 'Nurul Aina')
  }
})

test.each([EV_ALONE, WITHOUT_EV])(
  'a manager finds a fleet of both kinds of cars, and whole, under the filter $value',
  async (evFilter) => {
    const car = { fleetId: 'mixed', bookingType: 'Fleet', bookingStatus: 'TULM_WAIT', status: '1' }
    const cars = [true, false, false].map((evStatus, at) =>
      BookingDBEnt.newInstance({ ...car, evStatus, bookingId: `${at}` }),
    )
    vi.spyOn(SyncServiceDB, 'getBookingsByStatus').mockResolvedValueOnce(cars)
    const list = getBookingApprovals(BookingsApprovalStatus.PENDING, { evFilter })
    await list.reload()
    expect(list.items).toMatchObject([{ fleetId: 'mixed', vehicleCount: 3 }])
  },
)

test('a contact has the bookings of the lead and of the identity card', async () => {
  expect(await open(getBookingListingByLeadId('lead'))).toEqual(['aiman', 'Hanis'])
  expect(await open(getBookingListingByLeadId('nobody'))).toEqual([])
})

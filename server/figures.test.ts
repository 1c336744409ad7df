import { format, subMonths } from 'date-fns'
import { describe, expect, test } from 'vitest'
import { ScorecardModelEnt, ScorecardOverallEnt } from '../src/api/scorecard'
import { AmrmtmBookingEnt, AmrmtmLeadEnt, DashboardDataEnt } from '../src/api/statistics'
import type { Booking } from './data/bookings'
import type { Contact } from './data/contacts'
import { serverForTests } from './TestClient'

const ADVISER = '900101145678'
const MANAGER = '850303142222'
const HEAD_OFFICE_MANAGER = '831010149999'

const MONTHS = Array.from({ length: 6 }, (_, index) => format(subMonths(new Date(), index), 'yyyy-MM'))

const server = serverForTests()

const ask = (method: string, path: string, body?: unknown) => server.ask(method, `php/${path}`, body)

/** What the user's device holds. */
async function copy(): Promise<{ bookings: Booking[]; contacts: Contact[] }> {
  const sync = { lastSyncDate: '1970-01-01 00:00:00', leadsCustomers: [], salesPersonId: null }
  const { leadsCustomers } = await ask('POST', 'tulmPlus/syncLeadsCustomers', sync)
  const companies = await ask('POST', 'CSM/syncCorporateProspect', { lastSyncDate: null, leadsCustomers: [] })
  const { bookings } = await ask('POST', 'syncBookings', { bookings: null, lastSyncDate: null })
  return { bookings, contacts: [...leadsCustomers, ...companies.leadsCustomers] }
}

const parameters = (month: string, more: object = {}) =>
  new URLSearchParams({ year: month.slice(0, 4), month: String(Number(month.slice(5))), ...more })
const total = (rows: Record<string, string | number>[], ...keys: string[]) =>
  rows.reduce((sum, row) => sum + keys.reduce((part, key) => part + Number(row[key]), 0), 0)

/** Counts as a person would, going through the lists of the app. */
function countIn(month: string, { bookings, contacts }: Awaited<ReturnType<typeof copy>>) {
  const submitted = bookings.filter(({ bookingStatus }) => bookingStatus !== 'PRE_BOOKING')
  const prospects = contacts.filter(
    ({ leadStatus, convertedDate, createdDate }) =>
      convertedDate && createdDate?.startsWith(month) && /^(HOT|WARM|COLD)$/.test(leadStatus ?? ''),
  )
  return {
    booking: submitted.filter(({ bookingDate }) => bookingDate?.startsWith(month)).length,
    registration: submitted.filter(({ registrationDate }) => registrationDate?.startsWith(month)).length,
    prospect: prospects.filter(({ testDrivePref }) => !testDrivePref).length,
    prospectTestDrive: prospects.filter(({ testDrivePref }) => testDrivePref).length,
  }
}

describe.each([
  ['an adviser', ADVISER, 'KT01'],
  ['a sales manager', MANAGER, 'KT01'],
  ['a sales manager of the head office', HEAD_OFFICE_MANAGER, 'ALL'],
])('the dashboard of %s', (_, username, dealerCode) => {
  test('has the figures of the lists that it opens', async () => {
    await server.actAs(username)
    const device = await copy()
    const counted = MONTHS.map((month) => countIn(month, device))
    // Nothing would be compared otherwise.
    for (const kind of ['booking', 'registration', 'prospect', 'prospectTestDrive'] as const) {
      expect(total(counted, kind), kind).toBeGreaterThan(0)
    }

    for (const [index, month] of MONTHS.entries()) {
      const data = await ask('GET', `dashboard?${parameters(month, { evFilter: 'ALL', dealerCode })}`)
      expect(DashboardDataEnt.toJson(DashboardDataEnt.toEntity(data))).toEqual(data)
      const { booking, registration, prospect, prospectTestDrive } = data
      expect({
        booking: booking.actual,
        registration: registration.actual,
        prospect: prospect.actual,
        prospectTestDrive: prospectTestDrive.actual,
      }).toEqual(counted[index])

      const split = ['EV', 'NON_EV'].map((evFilter) =>
        ask('GET', `dashboard?${parameters(month, { evFilter, dealerCode })}`),
      )
      const parts = await Promise.all(split)
      expect(
        total(
          parts.map((part) => part.booking),
          'actual',
        ),
      ).toBe(booking.actual)
    }
  })
})

test('a new booking and an approval show at once', async () => {
  const read = async () => {
    await server.actAs(MANAGER)
    return ask('GET', `dashboard?${parameters(MONTHS[0] ?? '', { evFilter: 'ALL', dealerCode: 'KT01' })}`)
  }
  const before = await read()
  const bookingDate = format(new Date(), 'yyyy-MM-dd HH:mm:ss')
  const booking = { bookingId: 'new', bookingStatus: 'TULM_WAIT', bookingDate, salesPersonId: ADVISER, status: '1' }
  await ask('POST', 'syncBookings', { bookings: [booking], lastSyncDate: null })
  const during = await read()
  await ask('POST', 'sm/approveBooking', { bookingId: 'new' })
  const after = await read()

  expect(during.booking.actual - before.booking.actual).toBe(1)
  expect(during.pendingBookingCount - before.pendingBookingCount).toBe(1)
  expect(after).toEqual({ ...during, pendingBookingCount: before.pendingBookingCount })
})

test('the lines of a team add up to its dashboard, the manager’s own among them', async () => {
  await server.actAs(MANAGER)
  const team = { role: 'Sales Manager', referenceId: 'KT01', evFilter: 'ALL' }
  for (const month of MONTHS) {
    const data = await ask('GET', `dashboard?${parameters(month, { evFilter: 'ALL', dealerCode: 'KT01' })}`)
    const read = (call: string, more = {}) => ask('GET', `amrmtm/${call}?${parameters(month, { ...team, ...more })}`)

    const booked = await read('getBookings', { bookingStatus: '', viewMode: 'dealer' })
    expect(AmrmtmBookingEnt.toJson(AmrmtmBookingEnt.toEntity(booked))).toEqual(booked)
    expect({ actual: total(booked.bookings, 'actual'), target: total(booked.bookings, 'target') }).toEqual(data.booking)
    expect(booked.bookings.filter(({ name }: { name: string }) => name === 'Chong Mei Xuan')).toHaveLength(1)

    for (const [call, figure] of [
      ['getProspects', data.prospect],
      ['getProspectsTestDrive', data.prospectTestDrive],
    ] as const) {
      const { prospects, corporateProspects } = await read(call)
      expect(total([...prospects, ...corporateProspects], 'hot', 'warm', 'cold')).toBe(figure.actual)
      expect(typeof prospects[0].hot).toBe('string')
      // Test drives have one target, which stands in each line.
      const lines = call === 'getProspects' ? prospects : prospects.slice(-1)
      expect(total(lines, 'target')).toBe(figure.target)
    }

    const engaged = await read('getLeadsForEngagementRate')
    expect(AmrmtmLeadEnt.toJson(AmrmtmLeadEnt.toEntity(engaged))).toEqual(engaged)
    const contacted = total(engaged.leads, 'contacted')
    const rate = Math.round((contacted / (contacted + total(engaged.leads, 'notContacted') || 1)) * 100)
    expect(data.teamLeadEngagementRate).toBe(rate)
  }
})

test('a team has colleagues of one name, and some without a target', async () => {
  await server.actAs(MANAGER)
  const query = new URLSearchParams({ role: 'Sales Manager', referenceId: 'KT01', bookingStatus: 'NEW' })
  const { bookings } = await ask('GET', `amrmtm/getBookings?${query}`)
  const distinct = (key: string) => new Set(bookings.map((row: Record<string, string>) => row[key])).size
  expect(distinct('referenceId')).toBe(bookings.length)
  expect(distinct('name')).toBe(bookings.length - 1)
  expect(distinct('target')).toBeGreaterThan(2)
  expect(bookings).toContainEqual(expect.objectContaining({ target: '0' }))
})

test.each([
  ['Top Management', '700808107777', ['Dealer', 'Sales Advisor']],
  ['Regional Manager', '740707076666', ['Area', 'Dealer', 'Sales Advisor']],
  ['Area Manager', '760606085555', ['Dealer', 'Sales Advisor']],
  ['Dealer Owner', '680909108888', ['Dealer', 'Sales Advisor']],
])('for %s, what lies under a line adds up to it', async (role, username, levels) => {
  await server.actAs(username)
  const read = async (asked: { role: string; referenceId: string }) =>
    (
      await ask(
        'GET',
        `amrmtm/getBookings?${new URLSearchParams({ ...asked, bookingStatus: 'NEW', viewMode: 'dealer' })}`,
      )
    ).bookings

  let lines = await read({ role, referenceId: 'profile' })
  for (const [index, level] of levels.entries()) {
    expect(lines.length).toBeGreaterThan(0)
    expect(lines[0].designation).toBe(level)
    if (index === levels.length - 1) break
    const below = await Promise.all(
      lines.map(({ designation, referenceId }: { designation: string; referenceId: string }) =>
        read({ role: designation, referenceId }),
      ),
    )
    expect(below.map((rows) => total(rows, 'actual'))).toEqual(
      lines.map(({ actual }: { actual: string }) => Number(actual)),
    )
    lines = below[0] as typeof lines
  }
  expect(await read({ role: 'Sales Manager', referenceId: 'unknown' })).toEqual([])
})

test('the score card has this month’s figures, by day and by model', async () => {
  await server.actAs('700808107777')
  const month = await ask('GET', `dashboard?${parameters(MONTHS[0] ?? '', { evFilter: 'ALL', dealerCode: 'HQ08' })}`)
  for (const [bookingStatus, figure] of [
    ['NEW', month.booking],
    ['REG', month.registration],
  ] as const) {
    const query = new URLSearchParams({ bookingStatus, type: 'booking', viewMode: 'dealer' })
    const overall = await ask('GET', `scorecard/overall?${query}`)
    const models = await ask('GET', `scorecard/models?${query}`)
    expect(ScorecardOverallEnt.toJson(ScorecardOverallEnt.toEntity(overall))).toEqual(overall)
    expect(ScorecardModelEnt.toJson(ScorecardModelEnt.toEntity(models))).toEqual(models)
    expect(total(overall.booking, 'actual')).toBe(figure.actual)
    expect(total(models.booking, 'mtd')).toBe(figure.actual)
    expect(total(models.booking, 'targetMtd')).toBe(total(overall.booking, 'target'))
    expect(overall.booking).toHaveLength(new Date().getDate())
  }
})

// @vitest-environment jsdom
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { CorporateLeadCustomerEnt } from '../../src/api/CorporateLeadCustomer'
import { FleetBookingRequestEnt } from '../../src/api/FleetBookingRequest'
import { LeadCustomerEnt } from '../../src/api/LeadCustomer'
import { LeadActivityEnt, LeadInterestEnt } from '../../src/api/leadHistory'
import { NormalBookingRequestEnt } from '../../src/api/NormalBookingRequest'
import { getBookingRows } from '../../src/bookings/bookingRows'
import { UserContactBean } from '../../src/contacts/UserContactBean'
import { database } from '../../src/db/AppDatabase'
import { BookingDBEnt } from '../../src/db/bookings'
import {
  CorporateLeadCustomerDBEnt,
  LeadActivityDBEnt,
  LeadCustomerDBEnt,
  LeadInterestDBEnt,
} from '../../src/db/contacts'
import { type HttpAnswer, type HttpRequest, sendHttp } from '../../src/device/HttpClient'
import type { BookingType } from '../../src/model/BookingType'
import type { DataResult } from '../../src/qel/core/DataResult'
import type { AnyTable } from '../../src/qel/database/QELDBEntityMapper'
import { equals } from '../../src/qel/database/QELDBQuery'
import { QuotationBean } from '../../src/quotations/QuotationBean'
import { submitQuotation } from '../../src/quotations/submitQuotation'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { VehicleBean } from '../../src/vehicles/price/VehicleBean'
import { type Json, keepsNothing, MANNERS, type Manner } from '../manners'
import { ADVISER } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'

vi.mock('../../src/device/HttpClient', { spy: true })
const { sendHttp: send } =
  await vi.importActual<typeof import('../../src/device/HttpClient')>('../../src/device/HttpClient')
// Waiting takes no time but on the clocks.
vi.mock('../../src/qel/core/QELCodeUtil', async (actual) => ({
  ...(await actual<object>()),
  wait: async (time: number) => pass(time),
}))
vi.mock('../../src/sync/unlessSlow', () => ({ unlessSlow: (answer: Promise<unknown>) => answer }))
const pass = (time: number) => vi.setSystemTime(Date.now() + time)

startAppOverServer()
beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() })
  await openSession(ADVISER)
  await Promise.all(KINDS.map(([, { ask }]) => ask([])))
  await SyncBloc.syncNormalBooking()
  pass(60_000)
})
afterEach(() => {
  vi.mocked(sendHttp).mockReset()
  vi.useRealTimers()
})

function behave(manner: Manner) {
  vi.mocked(sendHttp).mockImplementation(async (request: HttpRequest): Promise<HttpAnswer> => {
    const [, path] = /\/api\/php\/([^?]*)/.exec(request.url) ?? []
    if (!path || request.body instanceof FormData) return send(request)
    const body = request.body ? JSON.parse(request.body) : null
    const ask = async (other = body) =>
      (await send({ ...request, body: other === null ? undefined : JSON.stringify(other) })).json
    const json = await manner({ path, method: request.method, body, ask })
    return { status: 200, text: JSON.stringify(json), json }
  })
}

interface Kind {
  readonly table: AnyTable
  readonly id: string
  readonly field: string
  readonly ask: (rows: Json[]) => Promise<DataResult>
}
const KINDS: [string, Kind][] = [
  [
    'people',
    {
      table: LeadCustomerDBEnt,
      id: 'leadId',
      field: 'firstName',
      ask: (rows) => SyncBloc.syncLeadCustomers({ newLeads: rows.map((row) => LeadCustomerEnt.newInstance(row)) }),
    },
  ],
  [
    'companies',
    {
      table: CorporateLeadCustomerDBEnt,
      id: 'leadId',
      field: 'companyName',
      ask: (rows) =>
        SyncBloc.syncCorporateCustomers({ newLeads: rows.map((row) => CorporateLeadCustomerEnt.newInstance(row)) }),
    },
  ],
  [
    'activities',
    {
      table: LeadActivityDBEnt,
      id: 'leadActivityId',
      field: 'activity',
      ask: (rows) =>
        SyncBloc.syncLeadActivities({ newActivities: rows.map((row) => LeadActivityEnt.newInstance(row)) }),
    },
  ],
  [
    'interests',
    {
      table: LeadInterestDBEnt,
      id: 'leadInterestId',
      field: 'colorCode',
      ask: (rows) => SyncBloc.syncLeadInterests({ newInterests: rows.map((row) => LeadInterestEnt.newInstance(row)) }),
    },
  ],
]

async function rejectedBooking(): Promise<Json> {
  const [row] = (await database().getList(BookingDBEnt, { where: equals('bookingStatus', 'TULM_SM_REJECTED') })) ?? []
  return row
}
const sendBooking = (row: Json) =>
  SyncBloc.syncNormalBooking({ newBookings: [NormalBookingRequestEnt.newInstance(row)] })

describe.each(Object.entries(MANNERS))('a server that %s is believed', (_, manner) => {
  beforeEach(() => behave(manner()))

  test.each(KINDS)('when %s are new, changed and deleted', async (_, { table, id, field, ask }) => {
    const stored = () => database().getOne(table, equals(id, 'x'))
    const [contact] = (await database().getList(LeadCustomerDBEnt)) ?? []
    let row: Json = { leadId: contact?.leadId, [id]: 'x', status: '1' }
    for (const value of ['one', 'two', 'two', 'three']) {
      row = { ...row, [field]: value, modifiedDate: new Date() }
      expect(await ask([row])).toMatchObject({ success: true })
      await ask([])
      expect(`${(await stored())?.[field]}`.toLowerCase()).toBe(value)
      pass(1500)
    }
    expect(await ask([{ ...row, status: '0' }])).toMatchObject({ success: true })
    await ask([])
    expect(await stored()).toMatchObject({ status: '0' })
  })

  test('when a booking is new, sent once more or corrected', async () => {
    const rejected = await rejectedBooking()
    for (const bookingId of ['x', 'x', rejected.bookingId]) {
      expect(await sendBooking({ ...rejected, bookingId })).toMatchObject({ success: true })
      const stored = await database().getOne(BookingDBEnt, equals('bookingId', bookingId))
      expect(stored).toMatchObject({ bookingStatus: 'TULM_WAIT' })
      pass(1500)
    }
  })

  test('when a fleet gets one car in place of another', async () => {
    const car = await rejectedBooking()
    for (const ids of [
      ['a', 'b'],
      ['b', 'c'],
    ]) {
      const modals = ids.map((bookingId) => NormalBookingRequestEnt.newInstance({ ...car, bookingId }))
      const fleet = FleetBookingRequestEnt.newInstance({ fleetId: 'x', modals })
      expect(await SyncBloc.syncFleetBooking({ newBookings: [fleet] })).toMatchObject({ success: true })
      expect((await getBookingRows('x', true)).map(({ bookingId }) => bookingId).sort()).toEqual(ids)
      pass(1500)
    }
  })

  test.each([
    ['NORMAL', 1],
    ['FLEET', 2],
  ] as const)('when two %s quotations are new', async (quotationType, cars) => {
    const before = (await server.data('quotations')).length
    for (const sent of [cars, 2 * cars]) {
      expect(await submitQuotation(quoted(quotationType), false)).toMatchObject({ success: true })
      expect(await server.data('quotations')).toHaveLength(before + sent)
    }
  })
})

function quoted(quotationType: BookingType) {
  const contact = new UserContactBean({ id: 'contact-1', name: 'Siti', isCorporate: false })
  const fleetVehicles = [new VehicleBean(), new VehicleBean()]
  return Object.assign(new QuotationBean(contact), { quotationType, fleetVehicles })
}

describe('a server that says "success" and keeps nothing', () => {
  const lost = { success: false, message: 'The server has not kept this. Please try again.' }

  test.each(KINDS)('is believed but for %s that are new', async (_, { table, id, ask }) => {
    const [contact] = (await database().getList(LeadCustomerDBEnt)) ?? []
    const row = { leadId: contact?.leadId, [id]: 'x', status: '1' }
    await ask([row])
    behave(keepsNothing)
    expect(await ask([{ ...row, [id]: 'y' }])).toMatchObject(lost)
    expect(await ask([{ ...row, status: '0' }])).toMatchObject({ success: true })
    expect(await database().getOne(table, equals(id, 'x'))).toMatchObject({ status: '0' })
  })

  test('has neither a new booking, a corrected one nor a new quotation', async () => {
    const rejected = await rejectedBooking()
    behave(keepsNothing)
    expect(await sendBooking({ ...rejected, bookingId: 'x' })).toMatchObject(lost)
    expect(await sendBooking(rejected)).toMatchObject(lost)
    expect(await submitQuotation(quoted('NORMAL'), false)).toMatchObject(lost)
  })
})

// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { AmRmTmService } from '../../src/api/AmRmTmService'
import { NO_ANSWER } from '../../src/api/AppWebService'
import { AuthenticationService } from '../../src/api/AuthenticationService'
import * as account from '../../src/api/account'
import { BookingPriceEnt } from '../../src/api/BookingPrice'
import { BookingService } from '../../src/api/BookingService'
import * as bookings from '../../src/api/bookingDecisions'
import { DashboardService } from '../../src/api/DashboardService'
import { LeadCustomerEnt } from '../../src/api/LeadCustomer'
import { LeadService } from '../../src/api/LeadService'
import * as assignment from '../../src/api/leadAssignment'
import * as masterData from '../../src/api/masterData'
import { NormalBookingRequestEnt } from '../../src/api/NormalBookingRequest'
import { QuotationService } from '../../src/api/QuotationService'
import * as quotations from '../../src/api/quotations'
import { ScoreCardService } from '../../src/api/ScoreCardService'
import { SyncService } from '../../src/api/SyncService'
import * as scorecard from '../../src/api/scorecard'
import * as statistics from '../../src/api/statistics'
import * as sync from '../../src/api/synchronisation'
import { ProfileEnt, UserEnt } from '../../src/api/User'
import { UserService } from '../../src/api/UserService'
import * as vehicles from '../../src/api/vehicles'
import type { DataResult } from '../../src/qel/core/DataResult'
import type { AnyMapper, RecordOf } from '../../src/qel/core/QELEnt'
import { ApiServer } from './ApiServer'
import { wireExample } from './wireExample'

let server: ApiServer
beforeAll(async () => {
  server = await ApiServer.start()
})
afterAll(() => server.stop())
beforeEach(() => server.reset())

/** A call that reads a record, with the data of a whole answer. */
function reads<M extends AnyMapper>(
  path: string,
  mapper: M,
  call: () => Promise<DataResult<RecordOf<M>>>,
  nested?: Record<string, unknown>,
) {
  const readsAny = call as () => Promise<DataResult<RecordOf<AnyMapper>>>
  return { path, mapper: mapper as AnyMapper, call: readsAny, data: wireExample(mapper, nested) }
}

const booking = wireExample(NormalBookingRequestEnt, { bookingPrice: wireExample(BookingPriceEnt) })
const manager = { role: 'Sales Manager', referenceId: 'KT01' }
const figure = wireExample(statistics.DashboardFigureEnt)
const prospect = wireExample(statistics.ProspectEnt, { target: '20', hot: '3', warm: '4', cold: '5' })
const engagement = wireExample(statistics.LeadEngagementEnt)
const day = wireExample(scorecard.ScorecardOverallDayEnt)

const ANSWERS = [
  reads('login', account.UserLoginEnt, () => AuthenticationService.login(account.LoginRequestEnt.newInstance()), {
    user: wireExample(UserEnt, { profile: wireExample(ProfileEnt) }),
  }),
  reads('users/getSetting', account.GetSettingResponseEnt, UserService.getSetting),
  reads('checkSignature', account.CheckSignatureEnt, UserService.checkSignature),
  reads('leads/unassigned', assignment.LeadCustomerAssignResponseEnt, LeadService.getUnAssignedLeadsList, {
    customerLead: [wireExample(assignment.LeadCustomerAssignEnt)],
  }),
  reads('quotations', quotations.GetCSMQuotationResponseEnt, QuotationService.getQuotation, {
    quotations: [wireExample(quotations.QuotationEnt)],
  }),
  reads('CSM/quotations', quotations.QuotationDetailsEnt, () => QuotationService.getCSMQuotationDetails('Q1')),
  reads(
    'sm/rejectBooking',
    bookings.BookingDecisionEnt,
    () => BookingService.SMRejectBooking({ bookingId: 'B1', reason: 'No' }),
    { data: { any: ['value'] } },
  ),
  reads(
    'dashboard',
    statistics.DashboardDataEnt,
    () => DashboardService.getDashBoardData({ year: 2024, month: 3, evFilter: 'EV', dealerCode: 'KT01' }),
    {
      prospect: figure,
      booking: figure,
      registration: figure,
      appointment: wireExample(statistics.DashboardAppointmentEnt),
      prospectTestDrive: figure,
    },
  ),
  reads('amrmtm/getProspects', statistics.AmrmtmProspectEnt, () => AmRmTmService.getProspects(manager), {
    prospects: [prospect, prospect],
    corporateProspects: [],
  }),
  reads('amrmtm/getLeadsForEngagementRate', statistics.AmrmtmLeadEnt, () => AmRmTmService.getLeadEngagement(manager), {
    leads: [engagement],
    corporateLeads: [engagement],
  }),
  reads('scorecard/overall', scorecard.ScorecardOverallEnt, () => ScoreCardService.getScoreCardOverall('NEW', 'x'), {
    booking: [day],
    registration: [day],
    wholesales: [day],
  }),
  reads('syncMasterData', sync.MasterDataSyncEnt, () => SyncService.syncMasterData({ lastSyncDate: null }), {
    modelGroups: [wireExample(vehicles.ModelGroupEnt)],
    modelTypes: [wireExample(vehicles.ModelTypeEnt)],
    prices: [wireExample(vehicles.PriceEnt)],
    accessories: [wireExample(vehicles.AccessoryEnt)],
    colors: [wireExample(vehicles.ColorEnt)],
    priceTypes: [wireExample(vehicles.PriceTypeEnt)],
    cities: [wireExample(masterData.CityEnt)],
    configs: [wireExample(masterData.ConfigEnt)],
    countryCodes: [wireExample(masterData.CountryCodeEnt)],
    postcodeMaps: [wireExample(masterData.PostcodeMappingEnt)],
    brandModels: [],
    dealer: wireExample(masterData.DealerMerchantEnt),
  }),
  reads(
    'tulmPlus/syncLeadsCustomers',
    sync.LeadCustomerSyncEnt,
    () => SyncService.syncLeadsCustomers(sync.LeadCustomerRequestEnt.newInstance()),
    { leadsCustomers: [wireExample(LeadCustomerEnt)] },
  ),
  reads(
    'syncBookings',
    sync.BookingSyncEnt,
    () => SyncService.syncNormalBooking({ bookings: null, lastSyncDate: null }),
    { bookings: [booking] },
  ),
]

describe.each(ANSWERS)('the answer to $path', ({ path, mapper, call, data }) => {
  test('is read whole', async () => {
    await server.answers({ path, body: { success: true, message: 'José 陈', data } })
    const result = await call()
    expect(result).toMatchObject({ success: true, message: 'José 陈' })
    expect(result.data && mapper.toJson(result.data)).toEqual(data)
  })

  test('may be damaged in any way: the user gets a message or what could be read', async () => {
    const random = seededRandom(path.length)
    for (let round = 0; round < 30; round++) {
      const body = damaged({ success: true, message: 'Fine', data }, random)
      await server.answers({ path, body })
      const result = await call()
      const context = JSON.stringify(body)
      expect(typeof result.success, context).toBe('boolean')
      if (!result.success) expect(result.message, context).toBeTruthy()
      // Reading a record logs every value of a wrong kind. None may be left to be found the second time.
      const read = result.data && mapper.toJson(result.data)
      const log = vi.spyOn(console, 'info')
      if (read) mapper.toJson(mapper.toEntity(read))
      expect(log, context).not.toHaveBeenCalled()
      log.mockRestore()
    }
  })
})

test('an absent list of rows is no empty table, and a lost connection is no refusal', async () => {
  await server.answers({ path: 'syncSA', body: { success: true, data: {} } })
  expect((await SyncService.syncSA()).data).toEqual({ saList: null })
  await server.answers({ path: 'syncSA', body: { success: true, data: { saList: [] } } })
  expect((await SyncService.syncSA()).data?.saList).toHaveLength(0)

  await server.answers({ path: 'syncSA', status: 0 })
  expect(await SyncService.syncSA()).toMatchObject({
    success: false,
    message: 'The connection to the server failed',
    code: NO_ANSWER,
  })
  await server.answers({ path: 'syncSA', status: 500, body: { success: false, message: 'Busy' } })
  expect(await SyncService.syncSA()).toMatchObject({ success: false, message: 'Busy', code: null })
})

function seededRandom(seed: number): (below: number) => number {
  let state = seed
  return (below) => {
    state = (state * 48271) % 2147483647
    return state % below
  }
}

const WRONG_VALUES = [null, '', 'text', '{"a":', 7, -0.5, true, [], [null], [7], {}, { data: [] }]

/** An answer with one to three values of other kinds, or a text that was cut off or is none of ours. */
function damaged(answer: object, random: (below: number) => number): unknown {
  const text = JSON.stringify(answer)
  switch (random(6)) {
    case 0:
      return text.slice(0, random(text.length))
    case 1:
      return ['<h1>Fatal error</h1>', '', 'null', '[]', '"text"', '7'][random(6)]
    default: {
      const copy = JSON.parse(text)
      for (let count = random(3); count >= 0; count--) damageOne(copy, random)
      return copy
    }
  }
}

function damageOne(node: Record<string, unknown>, random: (below: number) => number): void {
  const keys = Object.keys(node)
  const key = keys[random(keys.length)]
  if (key === undefined) return
  const inner = node[key]
  if (typeof inner === 'object' && inner !== null && random(4) > 0) damageOne(inner as typeof node, random)
  else node[key] = structuredClone(WRONG_VALUES[random(WRONG_VALUES.length)])
}

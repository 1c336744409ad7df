// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { AmRmTmService } from '../../src/api/AmRmTmService'
import { AuthenticationService } from '../../src/api/AuthenticationService'
import * as account from '../../src/api/account'
import { BookingService } from '../../src/api/BookingService'
import * as bookings from '../../src/api/bookingDecisions'
import { CampaignService } from '../../src/api/CampaignService'
import { DashboardService } from '../../src/api/DashboardService'
import { LeadService } from '../../src/api/LeadService'
import * as assignment from '../../src/api/leadAssignment'
import { PrebookService } from '../../src/api/PrebookService'
import { QuotationService } from '../../src/api/QuotationService'
import * as requests from '../../src/api/quotationRequests'
import * as quotations from '../../src/api/quotations'
import { ScoreCardService } from '../../src/api/ScoreCardService'
import * as scorecard from '../../src/api/scorecard'
import * as statistics from '../../src/api/statistics'
import { ProfileEnt, UserEnt } from '../../src/api/User'
import { UserService } from '../../src/api/UserService'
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

async function lastRequest() {
  const request = (await server.requests()).at(-1)
  if (!request) throw new Error('Nothing was sent')
  return { ...request, address: `${request.api} ${request.method} ${request.path}` }
}

/** A call that posts a record. */
function posts<M extends AnyMapper>(
  address: string,
  mapper: M,
  call: (request: RecordOf<M>) => Promise<unknown>,
  nested?: Record<string, unknown>,
) {
  const example = wireExample(mapper, nested)
  return {
    address,
    example,
    sendExample: () => call(mapper.toEntity(example) as RecordOf<M>),
    sendEmpty: () => call(mapper.newInstance() as RecordOf<M>),
  }
}

test.each([
  posts('java POST login', account.LoginRequestEnt, AuthenticationService.login),
  posts('php POST registerGcm', account.RegisterGcmRequestEnt, AuthenticationService.registerGcm),
  posts('php POST resetPassword', account.ResetPasswordRequestEnt, AuthenticationService.resetPasswordUser),
  posts('php POST changePassword', account.ChangePasswordRequestEnt, AuthenticationService.changePasswordUser),
  posts('php POST forgotPassword', account.ForgotPasswordRequestEnt, AuthenticationService.forgotPasswordUser),
  posts('php POST users/updateSetting', account.UpdateSettingRequestEnt, UserService.updateSetting),
  posts('java POST leads/assign', assignment.LeadAssignRequestEnt, LeadService.leadAssign),
  posts('java POST onlineBooking/mobile/assign', assignment.PreBookAssignRequestEnt, PrebookService.prebookAssign),
  posts(
    'php POST bookings/resendBForm',
    bookings.ResendNormalBookingFormRequestEnt,
    BookingService.resendNormalBookingForm,
  ),
  posts(
    'php POST bookings/resendFleetBForm',
    bookings.ResendFleetBookingFormRequestEnt,
    BookingService.resendFleetBookingForm,
  ),
  posts('php POST sm/approveBooking', bookings.SMApproveBookingRequestEnt, BookingService.SMApproveBooking),
  posts(
    'php POST sm/approveFleetBooking',
    bookings.SMApproveFleetBookingRequestEnt,
    BookingService.SMApproveFleetBooking,
  ),
  posts('php POST sm/rejectBooking', bookings.SMRejectBookingRequestEnt, BookingService.SMRejectBooking),
  posts('php POST sm/rejectFleetBooking', bookings.SMRejectFleetBookingRequestEnt, BookingService.SMRejectFleetBooking),
  posts('php POST quotations', requests.CreateQuotationRequestEnt, QuotationService.submitQuotation),
  posts('php POST quotations', requests.CreateFleetQuotationRequestEnt, QuotationService.submitFleetQuotation, {
    quotes: [wireExample(requests.FleetVehicleRequestEnt)],
  }),
  posts('php POST CSM/quotations', requests.CreateCsmQuotationRequestEnt, (request) =>
    QuotationService.submitCsmQuotation(request, null),
  ),
  posts(
    'php POST updateQuotations',
    requests.CreateCsmFleetQuotationRequestEnt,
    (request) => QuotationService.submitCsmFleetQuotation(request, true),
    { quotes: [wireExample(requests.CsmFleetVehicleRequestEnt)] },
  ),
  posts('php POST CSM/approveQuotation', requests.ApproveQuotationRequestEnt, QuotationService.approveQuotation),
  posts(
    'php POST CSM/approveQuotation',
    requests.ApproveFleetQuotationRequestEnt,
    QuotationService.approveFleetQuotation,
  ),
  posts('php POST CSM/rejectQuotation', requests.RejectQuotationRequestEnt, QuotationService.rejectQuotation),
  posts('php POST CSM/rejectQuotation', requests.RejectFleetQuotationRequestEnt, QuotationService.rejectFleetQuotation),
])('$address gets every field in its order, null where unset', async ({ address, example, sendExample, sendEmpty }) => {
  await sendExample()
  const filled = await lastRequest()
  expect(filled.address).toBe(address)
  expect(JSON.stringify(filled.body)).toBe(JSON.stringify(example))

  await sendEmpty()
  const nothing = Object.fromEntries(Object.keys(example).map((name) => [name, null]))
  expect(JSON.stringify((await lastRequest()).body)).toBe(JSON.stringify(nothing))
})

const manager = { role: 'Sales Manager', referenceId: 'KT01' }

test.each<[call: () => Promise<unknown>, address: string, query: string]>([
  [() => LeadService.leadAutoAssign(), 'java POST leads/auto-assign', ''],
  [() => PrebookService.prebookAutoAssign(), 'java POST onlineBooking/mobile/auto-assign', ''],
  [() => QuotationService.getCSMQuotationDetails('Q&1'), 'php GET CSM/quotations', 'quotationId=Q&1'],
  [
    () => QuotationService.submitCsmQuotation(requests.CreateCsmQuotationRequestEnt.newInstance(), 'Q1'),
    'php POST updateQuotations',
    'quotationId=Q1',
  ],
  [
    () => DashboardService.getDashBoardData({ dealerCode: 'KT01', evFilter: 'NON_EV', month: 3, year: 2024 }),
    'php GET dashboard',
    'year=2024 month=3 evFilter=NON_EV dealerCode=KT01',
  ],
  [
    () => AmRmTmService.getBookings({ ...manager, bookingStatus: '', evFilter: '' }),
    'php GET amrmtm/getBookings',
    'role=Sales Manager referenceId=KT01 bookingStatus= viewMode=dealer',
  ],
  [
    () => AmRmTmService.getProspects({ ...manager, month: 3, year: 2024, evFilter: 'EV' }),
    'php GET amrmtm/getProspects',
    'role=Sales Manager referenceId=KT01 year=2024 month=3 evFilter=EV',
  ],
  [
    () => AmRmTmService.getProspectsTestDrive({ role: null, referenceId: null }),
    'php GET amrmtm/getProspectsTestDrive',
    'role= referenceId=',
  ],
  [
    () => AmRmTmService.getLeadEngagement({ referenceId: null, year: 2024, month: 12 }),
    'php GET amrmtm/getLeadsForEngagementRate',
    'referenceId= year=2024 month=12',
  ],
  [
    () => ScoreCardService.getScoreCardModels('REG', ''),
    'php GET scorecard/models',
    'bookingStatus=REG type= viewMode=dealer',
  ],
])('%s asks for what is wanted', async (call, address, query) => {
  await call()
  const request = await lastRequest()
  expect(request.address).toBe(address)
  expect(Object.entries(request.query).map((pair) => pair.join('='))).toEqual(query ? query.split(/ (?=\w+=)/) : [])
})

describe('uploads', () => {
  const picture = new Uint8Array(3)

  test('carry the pictures of a booking in the order that the server reads', async () => {
    await BookingService.uploadNRICSignature('B1', { nricBack: picture, nricFront: null, signature: picture })
    const text = { name: 'bookingId', filename: null, text: 'B1' }
    const image = { contentType: 'image/png', size: 3 }
    expect((await lastRequest()).body).toMatchObject([
      text,
      text,
      { name: 'signature', filename: 'signature.png', ...image },
      { name: 'nric_back', filename: 'nric_back.png', ...image },
    ])
  })

  test('carry a message to the office as form and as query', async () => {
    const request = account.ContactUsRequestEnt.newInstance({ types: 'feedback', title: 'Terima kasih', message: '陈' })
    await UserService.submitContactUs(request, { bytes: picture, filename: 'nota.jpg' })
    const { body, query } = await lastRequest()
    expect(body).toMatchObject([
      { name: 'types', text: 'feedback' },
      { name: 'title', text: 'Terima kasih' },
      { name: 'message', text: '陈' },
      { name: 'supportType', text: '' },
      { name: 'attachment', filename: 'nota.jpg', contentType: 'image/*', size: 3 },
    ])
    expect(query).toEqual({ types: 'feedback', title: 'Terima kasih', message: '陈', supportType: '' })
  })

  test.each([
    ['an empty answer', 200, '', true],
    ['an envelope that agrees', 200, { success: true, message: 'Saved' }, true],
    ['a refusal', 200, { success: false, message: 'Too large' }, false],
    ['a failing status', 500, { success: true, message: 'Saved' }, false],
  ])('have arrived or not: %s', async (_, status, body, success) => {
    await server.answers({ path: 'changeSignature', status, body })
    const result = await UserService.changeSignature(picture)
    expect(result.success).toBe(success)
    expect(result.message).toBe(typeof body === 'string' ? 'Http status OK' : body.message)
  })
})

test('a survey goes to its own campaign and to no other address', async () => {
  await CampaignService.submitJSONCampaignSurveyForm({ answer: 'ya' }, '../12?a=1')
  expect(await lastRequest()).toMatchObject({
    address: 'java POST public/campaigns/..%2F12%3Fa%3D1/survey/submit',
    body: { answer: 'ya' },
  })

  await server.reset()
  for (const id of ['', '.', '..']) {
    expect(await CampaignService.submitJSONCampaignSurveyForm({}, id)).toMatchObject({ success: false })
  }
  expect(await server.requests()).toEqual([])
})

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
      const log = vi.spyOn(console, 'info')
      if (result.data) mapper.toEntity(mapper.toJson(result.data))
      expect(log, context).not.toHaveBeenCalled()
      log.mockRestore()
    }
  })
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

// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest'
import { AmRmTmService } from '../../src/api/AmRmTmService'
import { AuthenticationService } from '../../src/api/AuthenticationService'
import * as account from '../../src/api/account'
import { BookingPriceEnt } from '../../src/api/BookingPrice'
import { BookingService } from '../../src/api/BookingService'
import * as bookings from '../../src/api/bookingDecisions'
import { CampaignService } from '../../src/api/CampaignService'
import { CorporateLeadCustomerEnt } from '../../src/api/CorporateLeadCustomer'
import { DashboardService } from '../../src/api/DashboardService'
import { FleetBookingRequestEnt } from '../../src/api/FleetBookingRequest'
import { LeadCustomerEnt } from '../../src/api/LeadCustomer'
import { LeadService } from '../../src/api/LeadService'
import * as assignment from '../../src/api/leadAssignment'
import { LeadActivityEnt, LeadInterestEnt } from '../../src/api/leadHistory'
import { NormalBookingRequestEnt } from '../../src/api/NormalBookingRequest'
import { PrebookService } from '../../src/api/PrebookService'
import { QuotationService } from '../../src/api/QuotationService'
import * as requests from '../../src/api/quotationRequests'
import { ScoreCardService } from '../../src/api/ScoreCardService'
import { SyncService } from '../../src/api/SyncService'
import * as sync from '../../src/api/synchronisation'
import { UserService } from '../../src/api/UserService'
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

const booking = wireExample(NormalBookingRequestEnt, { bookingPrice: wireExample(BookingPriceEnt) })
const leadsCustomers = [wireExample(LeadCustomerEnt)]
const corporateCustomers = [wireExample(CorporateLeadCustomerEnt)]
const leadActivities = [wireExample(LeadActivityEnt)]
const leadInterests = [wireExample(LeadInterestEnt)]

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
  posts('php POST syncMasterData', sync.MasterDataRequestEnt, SyncService.syncMasterData),
  posts('java POST dealers/subDealer', sync.SyncDealerRequestEnt, SyncService.syncDealer),
  posts('php POST tulmPlus/syncLeadsCustomers', sync.LeadCustomerRequestEnt, SyncService.syncLeadsCustomers, {
    leadsCustomers,
  }),
  posts(
    'php POST CSM/syncCorporateProspect',
    sync.CorporateLeadCustomerRequestEnt,
    SyncService.syncCorporateLeadsCustomers,
    { leadsCustomers: corporateCustomers },
  ),
  posts('php POST syncLeadActivities', sync.SyncLeadActivityRequestEnt, SyncService.syncLeadActivities, {
    leadActivities,
  }),
  posts('php POST syncLeadInterests', sync.LeadInterestRequestEnt, SyncService.syncLeadInterests, { leadInterests }),
  posts('php POST syncBookings', sync.SyncBookingRequestEnt, SyncService.syncNormalBooking, { bookings: [booking] }),
  posts('php POST syncBookings', sync.SyncFleetBookingRequestEnt, SyncService.syncFleetBooking, {
    bookings: [wireExample(FleetBookingRequestEnt, { modals: [booking, booking] })],
  }),
  posts('php POST syncNotifications', sync.SyncNotificationRequestEnt, SyncService.syncNotifications),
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

test.each<[address: string, query: string, call: () => Promise<unknown>]>([
  ['java POST leads/auto-assign', '', () => LeadService.leadAutoAssign()],
  ['java POST onlineBooking/mobile/auto-assign', '', () => PrebookService.prebookAutoAssign()],
  ['php POST syncModelSpecs', '', () => SyncService.syncModelSpecs()],
  ['php GET syncEvents', 'lastSyncDate=null', () => SyncService.syncEvents(null)],
  [
    'php GET syncEvents',
    'lastSyncDate=2024-03-05 14:07:09.123',
    () => SyncService.syncEvents(new Date(2024, 2, 5, 14, 7, 9, 123)),
  ],
  ['php GET CSM/quotations', 'quotationId=Q&1', () => QuotationService.getCSMQuotationDetails('Q&1')],
  [
    'php POST updateQuotations',
    'quotationId=Q1',
    () => QuotationService.submitCsmQuotation(requests.CreateCsmQuotationRequestEnt.newInstance(), 'Q1'),
  ],
  [
    'php GET dashboard',
    'year=2024 month=3 evFilter=NON_EV dealerCode=KT01',
    () => DashboardService.getDashBoardData({ dealerCode: 'KT01', evFilter: 'NON_EV', month: 3, year: 2024 }),
  ],
  [
    'php GET amrmtm/getBookings',
    'role=Sales Manager referenceId=KT01 bookingStatus= viewMode=dealer',
    () => AmRmTmService.getBookings({ ...manager, bookingStatus: '', evFilter: '' }),
  ],
  [
    'php GET amrmtm/getProspects',
    'role=Sales Manager referenceId=KT01 year=2024 month=3 evFilter=EV',
    () => AmRmTmService.getProspects({ ...manager, month: 3, year: 2024, evFilter: 'EV' }),
  ],
  [
    'php GET amrmtm/getProspectsTestDrive',
    'role= referenceId=',
    () => AmRmTmService.getProspectsTestDrive({ role: null, referenceId: null }),
  ],
  [
    'php GET amrmtm/getLeadsForEngagementRate',
    'referenceId= year=2024 month=12',
    () => AmRmTmService.getLeadEngagement({ referenceId: null, year: 2024, month: 12 }),
  ],
  [
    'php GET scorecard/models',
    'bookingStatus=REG type= viewMode=dealer',
    () => ScoreCardService.getScoreCardModels('REG', ''),
  ],
])('%s asks for %s', async (address, query, call) => {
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

  test('of a message that is too long for an address are not even tried', async () => {
    const send = (message: string) =>
      UserService.submitContactUs(account.ContactUsRequestEnt.newInstance({ types: 'feedback', message }), null)
    const reason = 'Your message is too long. Please shorten it.'
    expect(await send('陈'.repeat(834))).toMatchObject({ success: false, message: reason })
    expect(await server.requests()).toEqual([])
    await send('陈'.repeat(833))
    expect(await server.requests()).toHaveLength(1)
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

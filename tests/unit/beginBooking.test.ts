// @vitest-environment jsdom
import { expect, test } from 'vitest'
import type { CorporateLeadCustomer } from '../../src/api/CorporateLeadCustomer'
import type { LeadCustomer } from '../../src/api/LeadCustomer'
import { beginBooking } from '../../src/bookings/begin/beginBooking'
import { fillBookingWithClient } from '../../src/bookings/begin/fillBookingWithClient'
import { saveBookingToDraft } from '../../src/bookings/drafts/drafts'
import { followCustomer, suggestPurchaser } from '../../src/bookings/form/suggestPurchaser'
import { getRefDealerBeanByDealerCode, getRefDealerList } from '../../src/bookings/record/refDealers'
import { getLeadCustomerDetail } from '../../src/contacts/detail/getLeadCustomerDetail'
import { getContactsByCategory } from '../../src/contacts/userContacts'
import { getPaymentMethods, getPriceType } from '../../src/masterdata/saleLists'
import { categoryFromString } from '../../src/model/BookingCategory'
import { BookingFlowStep } from '../../src/model/BookingFlowStep'
import type { BookingType } from '../../src/model/BookingType'
import { entry } from '../../src/model/entry'
import { pick } from '../../src/qel/core/pick'
import { QuotationBean } from '../../src/quotations/QuotationBean'
import type { BookingOrigin } from '../../src/screens'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { getNCDSelections } from '../../src/vehicles/price/ncd'
import { VehicleBean } from '../../src/vehicles/price/VehicleBean'
import { ADVISER, BRANCH_MANAGER, CORPORATE_ADVISER, MANAGER, SELLS_ELECTRIC_CARS, TOP_MANAGEMENT } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'
import { begin } from './begin'
import { chooseCars } from './chooseCars'

startAppOverServer()

async function signIn(username: string) {
  await openSession(username)
  await SyncBloc.syncLeadCustomers()
  await SyncBloc.syncCorporateCustomers()
}

const open = async (type: BookingType, origin?: BookingOrigin) => (await begin(type, origin)).booking

async function contactOf(leadId: string) {
  const contact = (await getLeadCustomerDetail(leadId))?.toContactBean()
  if (!contact) throw new Error(`${leadId} is gone`)
  return contact
}

/** The first two people of the sample data, with something changed in the first. */
async function people(changes: Partial<Record<keyof LeadCustomer, unknown>> = {}) {
  const [first, ...others] = await server.data<Record<string, unknown>>('contacts')
  await server.setData('contacts', [{ ...first, ...changes }, ...others])
  return [first, others[0]].map((row) => String(row?.leadId)) as [string, string]
}

test('a new booking has chosen what most have, and is nobody’s yet', async () => {
  await signIn(ADVISER)
  const booking = await open('NORMAL')
  expect(booking).toMatchObject({
    bookingType: 'NORMAL',
    fleetId: null,
    leadId: null,
    category: { title: 'Private' },
    priceType: { title: 'Normal' },
    country: { title: 'Malaysia' },
    exciseYear: null,
    salesManagerId: MANAGER,
    vehicle: { vehiclePricing: { paymentMethod: { title: 'Cash' }, ncd: { title: '0%' } } },
  })
  expect(await open('FLEET')).toMatchObject({ bookingType: 'FLEET', fleetId: expect.stringMatching(/.{36}/) })
})

test.each([
  [MANAGER, 'Chong Mei Xuan'],
  [BRANCH_MANAGER, 'Sures a/l Manikandar'],
])('the own booking of the manager %s names them', async (user, salesManagerName) => {
  await signIn(user)
  expect(await open('NORMAL')).toMatchObject({ salesManagerId: user, salesManagerName })
})

test('a person’s booking asks for nothing that the contact has told', async () => {
  const [leadId] = await people({
    ...{ mobileCountryCode: null, mobileTelNo: '0123456789', officeTelNo: '388888888', officeCountryCode: '+60' },
    ...{ dateOfBirth: '1990-01-31 00:00:00', race: null, address: '1 JALAN BAYU', address2: 'TAMAN' },
    ...{ icNumber: '900131145678', occupation: 'Engineer', nationality: 'Malaysian', cityCode: 'KL', country: null },
    callingName: 'Known otherwise',
  })
  await signIn(TOP_MANAGEMENT)
  const booking = await open('NORMAL', { leadId })
  expect(booking).toMatchObject({
    leadId,
    selectedContact: { id: leadId },
    callingName: `${booking.firstName} ${booking.lastName}`,
    icNumber: '900131145678',
    dateOfBirth: '1990-01-31',
    age: expect.stringMatching(/^\d\d$/),
    race: null,
    occupation: { title: 'Engineer' },
    nationality: 'Malaysian',
    mobileContact: { code: { value: '+60' }, mobileNo: '12-3456789' },
    officeContact: { mobileNo: '3-88888888' },
    homeContact: null,
    address: '1 JALAN BAYU',
    address2: 'TAMAN',
    country: { title: 'Malaysia' },
    category: { payload: 'PRIVATE' },
  })
  expect(booking.city).not.toBeNull()
})

test('a company’s booking knows the company, and who buys for it', async () => {
  const company = (await server.data<CorporateLeadCustomer>('companies')).find(({ industry }) => industry)
  await signIn(TOP_MANAGEMENT)
  expect(await open('FLEET', { leadId: company?.leadId ?? '' })).toMatchObject({
    category: { payload: 'COMPANY' },
    callingName: company?.companyName,
    compName: company?.companyName,
    compRegNo: company?.companyRegistrationNo,
    compAddress: company?.address,
    compIndustry: { title: company?.industry },
    compOfficeContact: { mobileNo: company?.officeTelNo?.replace(/^./, '$&-') },
    purchaserName: `${company?.firstName} ${company?.lastName}`,
    purchaserEmail: company?.email,
  })
})

test('another contact is another person, the same one keeps what was entered', async () => {
  const [one, other] = await people({ icNumber: null, address: null })
  await signIn(TOP_MANAGEMENT)
  const booking = await open('NORMAL', { leadId: one })
  const picture = { base64: 'x', filename: null }
  const pictures = { nricFront: picture, nricBack: picture, signature: picture }
  const entered = { icNumber: 'A1', address: 'HERE', pdpaIndicator: true, ...pictures }
  Object.assign(booking, entered, { jpjOwnerCategory: entry('9') })

  await fillBookingWithClient(booking, await contactOf(one))
  expect(booking).toMatchObject(entered)

  const { icNum, address } = (await getLeadCustomerDetail(other)) ?? {}
  await fillBookingWithClient(booking, await contactOf(other))
  expect(booking).toMatchObject({ leadId: other, icNumber: icNum, address, pdpaIndicator: false })
  expect(booking).toMatchObject({ nricFront: null, nricBack: null, signature: null })
  expect(booking.jpjOwnerCategory?.value).toBe('9') // belongs to the sale
})

test('the city code goes with the buyer, unless it was chosen', async () => {
  const [one, other] = await people()
  const rows = await server.data<LeadCustomer>('contacts')
  const cityOf = { [one]: '1001', [other]: '2001' }
  await server.setData(
    'contacts',
    rows.map((row) => ({ ...row, cityCode: cityOf[row.leadId ?? ''] ?? row.cityCode })),
  )
  await signIn(TOP_MANAGEMENT)
  const booking = await open('NORMAL', { leadId: one })
  expect(booking.jpjCityCode?.value).toBe('1001')
  await fillBookingWithClient(booking, await contactOf(other))
  expect(booking.jpjCityCode?.value).toBe('2001')
  booking.jpjCityCode = entry('3001')
  await fillBookingWithClient(booking, await contactOf(one))
  expect(booking.jpjCityCode.value).toBe('3001')
})

test('a company goes with its contact, also from a draft that was made private; a purchaser with the buyer', async () => {
  const [one, other] = await people()
  const [company] = await server.data<CorporateLeadCustomer>('companies')
  await signIn(TOP_MANAGEMENT)
  const begun = await open('FLEET', { leadId: company?.leadId ?? '' })
  begun.category = categoryFromString('PRIVATE')
  await saveBookingToDraft(begun, BookingFlowStep.INDIVIDUAL_DETAILS)
  const booking = await open('FLEET', { draftId: begun.bookingId })
  expect(booking.compName).toBe(company?.companyName)

  await fillBookingWithClient(booking, await contactOf(one))
  expect(booking).toMatchObject({ compName: null, purchaserName: null, purchaserEmail: null })
  booking.compName = 'ACME'
  suggestPurchaser(booking)
  await fillBookingWithClient(booking, await contactOf(other))
  expect(booking).toMatchObject({ compName: 'ACME', purchaserName: null, purchaserEmail: null })
  booking.purchaserName = 'LIM'
  await fillBookingWithClient(booking, await contactOf(one))
  expect(booking).toMatchObject({ compName: 'ACME', purchaserName: 'LIM' })
})

test('a purchaser’s details that were copied in an earlier session follow the customer’s', async () => {
  const [leadId] = await people()
  await signIn(TOP_MANAGEMENT)
  const begun = await open('FLEET', { leadId })
  suggestPurchaser(begun)
  begun.purchaserEmail = 'lim@acme.example'
  await saveBookingToDraft(begun, BookingFlowStep.PURCHASER_DETAILS)
  const booking = await open('FLEET', { draftId: begun.bookingId })
  const stop = followCustomer(booking)
  booking.mobileContact.mobileNo = '19-8765432'
  Object.assign(booking, { firstName: 'AMINAH', lastName: '-', salutation: entry('8', 'Mr'), email: 'a@mail.example' })
  stop()
  expect(booking).toMatchObject({
    ...{ purchaserName: 'AMINAH', purchaserSalutation: { title: 'Mr' }, purchaserEmail: 'lim@acme.example' },
    purchaserContact: { mobileNo: '19-8765432' },
  })
})

test('a quotation’s cars are booked as they were priced, and stay as they are', async () => {
  const [leadId] = await people()
  await signIn(TOP_MANAGEMENT)
  const quotation = new QuotationBean(await contactOf(leadId))
  quotation.quotationType = 'FLEET'
  quotation.fleetVehicles = [new VehicleBean(), new VehicleBean()]
  for (const { vehiclePricing } of quotation.fleetVehicles) vehiclePricing.discount = '500.00'
  const [first, second] = [await open('FLEET', { quotation }), await open('FLEET', { quotation })]
  expect(first).toMatchObject({ leadId, callingName: quotation.contact?.name })
  expect(first.fleetVehicles.map(({ vehiclePricing }) => vehiclePricing.discount)).toEqual(['500.00', '500.00'])

  const cars = [quotation, first, second].flatMap(({ fleetVehicles }) => fleetVehicles)
  expect(new Set(cars.map(({ id }) => id)).size).toBe(6)
  for (const car of first.fleetVehicles) car.vehiclePricing.discount = '0.00'
  expect(quotation.fleetVehicles[0]?.vehiclePricing.discount).toBe('500.00')
})

test('a company that was quoted what people pay is told what it pays, unless its charges were typed', async () => {
  const prices = await server.data<object>('prices')
  // People pay no such fee.
  await server.setData(
    'prices',
    prices.map((price) => ({ ...price, ownershipEndorsementFee: null })),
  )
  await signIn(TOP_MANAGEMENT)
  const [company = null] = await getContactsByCategory('CORPORATE')
  const [ofPerson, ofCompany] = await Promise.all(
    [{}, { leadId: company?.id ?? '' }].map(async (origin) =>
      chooseCars(await open('NORMAL', origin), { discount: '500.00' }),
    ),
  )
  const quotation = Object.assign(new QuotationBean(company), { vehicle: ofPerson?.vehicle })
  const { booking, news } = await begin('NORMAL', { quotation })
  const { totalSalesPrice } = booking.vehicle.vehiclePricing
  expect([news, totalSalesPrice]).toEqual([
    'The price has changed with the terms.',
    ofCompany?.vehicle.vehiclePricing.totalSalesPrice,
  ])
  quotation.vehicle.vehiclePricing.roadTax = '1.00'
  const typed = await begin('NORMAL', { quotation })
  expect([typed.news, typed.booking.vehicle.vehiclePricing.roadTax]).toEqual([null, '1.00'])
})

test('what is gone meanwhile opens nothing, and is named', async () => {
  const [deleted] = await people({ status: '0' })
  await signIn(TOP_MANAGEMENT)
  const origins: [BookingOrigin, string][] = [
    [{ leadId: deleted }, 'Contact'],
    [{ leadId: 'gone' }, 'Contact'],
    [{ draftId: 'gone' }, 'Draft'],
    [{ bookingId: 'gone' }, 'Booking'],
    [{ fleetId: 'gone' }, 'Booking'],
    [{ preBookingId: 'gone' }, 'Pre-booking'],
  ]
  for (const [origin, what] of origins) {
    expect(await beginBooking('NORMAL', origin)).toMatchObject({ success: false, message: `${what} not found` })
  }
})

test('a booking that is opened again keeps what was chosen in place of the usual', async () => {
  await signIn(ADVISER)
  const draft = await open('NORMAL')
  const [, priceType] = getPriceType()
  const category = categoryFromString('COMPANY')
  const places = { jpjCityCode: entry('Ipoh'), country: entry('Thailand'), compCountry: entry('Singapore') }
  Object.assign(draft, { priceType, category, ...places })
  Object.assign(draft.vehicle.vehiclePricing, { paymentMethod: getPaymentMethods()[1], ncd: getNCDSelections()[1] })
  await saveBookingToDraft(draft, BookingFlowStep.SUMMARY_DETAILS)
  expect(await open('NORMAL', { draftId: draft.bookingId })).toMatchObject({
    priceType: { title: priceType?.title },
    category: { payload: 'COMPANY' },
    jpjCityCode: { title: 'Ipoh' },
    country: { title: 'Thailand' },
    compCountry: { title: 'Singapore' },
    vehicle: { vehiclePricing: pick(draft.vehicle.vehiclePricing, ['paymentMethod', 'ncd']) },
  })
})

test.each([
  ['NORMAL', -2, false],
  ['NORMAL', 0, true],
  ['FLEET', -2, true],
] as const)('a %s draft for the excise year %i from now keeps it: %s', async (type, distance, isKept) => {
  await signIn(ADVISER)
  const draft = await open(type)
  const year = entry(`${new Date().getFullYear() + distance}`)
  const car = Object.assign(new VehicleBean(), { exciseYear: year, modelTypeCode: 'OLD' })
  Object.assign(draft, type === 'FLEET' ? { fleetVehicles: [car] } : { exciseYear: year })
  await saveBookingToDraft(draft, BookingFlowStep.SUMMARY_DETAILS)
  const { exciseYear, fleetVehicles } = await open(type, { draftId: draft.bookingId })
  expect((type === 'FLEET' ? fleetVehicles[0]?.exciseYear : exciseYear)?.title).toBe(isKept ? year.title : undefined)
})

test.each([
  { who: 'the head office', user: CORPORATE_ADVISER, count: 6 },
  { who: 'a seller of electric cars', user: SELLS_ELECTRIC_CARS, count: 1 },
  { who: 'anybody else', user: ADVISER, count: 0 },
])('$who chooses among $count reference dealers', async ({ user, count }) => {
  await signIn(user)
  const dealers = await getRefDealerList()
  expect(dealers.length).toBe(count)
  for (const dealer of dealers)
    expect(await getRefDealerBeanByDealerCode(` ${dealer.value.toLowerCase()}`)).toEqual(dealer)
  expect(await getRefDealerBeanByDealerCode('XX99')).toEqual({ label: 'XX99', value: 'XX99' })
  expect(await getRefDealerBeanByDealerCode('')).toBeNull()
})

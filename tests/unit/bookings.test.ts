// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { FleetBookingRequestEnt } from '../../src/api/FleetBookingRequest'
import { NormalBookingRequestEnt } from '../../src/api/NormalBookingRequest'
import { BookingBean } from '../../src/bookings/BookingBean'
import { beginBooking } from '../../src/bookings/begin/beginBooking'
import { getSubmittedBookingDetails } from '../../src/bookings/begin/getSubmittedBookingDetails'
import { getDraftBookingDetails, saveBookingToDraft } from '../../src/bookings/drafts/drafts'
import { getBookingListing } from '../../src/bookings/lists/bookingLists'
import { toFleetBookingRequest, toNormalBookingRequest } from '../../src/bookings/record/bookingRequests'
import { bookingIdOf } from '../../src/bookings/record/bookingVehicle'
import { SyncServiceDB } from '../../src/db/SyncServiceDB'
import { getPaymentMethods } from '../../src/masterdata/saleLists'
import { AppDropdownSelectionBean } from '../../src/model/AppDropdownSelectionBean'
import { BookingFlowStep } from '../../src/model/BookingFlowStep'
import { BookingStatus } from '../../src/model/BookingStatus'
import { ContactNumberBean } from '../../src/model/ContactNumberBean'
import { EV_ALONE } from '../../src/model/DashboardEvFilterBean'
import { SearchKeywordBean } from '../../src/model/SearchKeywordBean'
import { clearData } from '../../src/session/AuthenticationBloc'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { getVehicleCodes } from '../../src/vehicles/price/getVehicle'
import { getNCDSelections } from '../../src/vehicles/price/ncd'
import type { VehicleBean } from '../../src/vehicles/price/VehicleBean'
import { ADVISER, HEAD_OFFICE_MANAGER, MANAGER, OTHER_DEALERS_ADVISER, SELLS_ELECTRIC_CARS } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'
import { makeBooking } from './makeBooking'

type Fields = Record<string, unknown>

startAppOverServer()

async function signIn(user: string) {
  await clearData()
  await openSession(user)
  expect(await SyncBloc.syncNormalBooking()).toMatchObject({ success: true })
}

async function send(...bookings: BookingBean[]) {
  const fleets = bookings.filter(({ isFleet }) => isFleet).map(toFleetBookingRequest)
  const others = bookings.filter(({ isFleet }) => !isFleet).map(toNormalBookingRequest)
  const results = [
    await SyncBloc.syncFleetBooking({ newBookings: await Promise.all(fleets) }),
    await SyncBloc.syncNormalBooking({ newBookings: await Promise.all(others) }),
  ]
  expect(results).toMatchObject([{ success: true }, { success: true }])
}

/** What follows from the rest, or from who looks and when. */
const FOLLOWING = [
  'knownStates',
  ...(['bookingDate', 'createdDate', 'modifiedDate', 'previousBookingStep', 'selectedContact'] as const),
  ...(['salesPersonId', 'saName', 'salesManagerId', 'salesManagerName'] as const),
  ...(['interestedModels', 'vehicle', 'fleetVehicles', 'isFleet', 'agreed', 'suggestedCityCode'] as const),
] satisfies (keyof BookingBean)[]

/** What a booking says, without how its parts are built. */
function said(booking: BookingBean | null): Fields | null {
  if (!booking) return null
  const fields = Object.entries(booking).filter(([name]) => !(FOLLOWING as string[]).includes(name))
  return { ...plain(Object.fromEntries(fields)), cars: booking.vehicles.map((car) => saidOf(car, booking)) }
}

function saidOf(car: VehicleBean, { isFleet, bookingId }: BookingBean): Fields {
  const { estimatedDeliveryMonth, estimatedDeliveryDay, exciseYear, vehiclePricing: pricing } = car
  const { netInvoiceValue, totalSalesPrice, insurancePremium, optionalAccessoriesAmt } = pricing
  return {
    ...plain({ ...pricing, bookingPriceId: null, optionalAccessories: pricing.optionalAccessories ?? [] }),
    ...plain({ estimatedDeliveryMonth, estimatedDeliveryDay, exciseYear }),
    ...{ netInvoiceValue, totalSalesPrice, insurancePremium, optionalAccessoriesAmt },
    ...getVehicleCodes(car),
    model: car.model?.modelGroupId ?? null,
    bookingId: isFleet ? bookingIdOf(car) : bookingId,
  }
}

/** Entries are their codes. An empty text is none, as is a number that was not entered. */
function plain(fields: Fields): Fields {
  const text = JSON.stringify(fields, (_, value) => {
    if (value instanceof AppDropdownSelectionBean) return [value.value, value.payload]
    if (value instanceof ContactNumberBean) return value.mobileNo && [value.type, value.code?.value, value.mobileNo]
    return value === '' ? null : value
  })
  return JSON.parse(text)
}

const changesOf = (before: Fields, after: Fields) =>
  Object.keys(after).filter((name) => JSON.stringify(after[name]) !== JSON.stringify(before[name]))

const TURNS = Array.from({ length: 48 }, (_, turn) => turn)

test('a draft has all that was entered', async () => {
  await signIn(ADVISER)
  const bookings = await Promise.all(TURNS.map(makeBooking))
  const empty = plain({ ...new BookingBean() })
  const filled = new Set(bookings.flatMap((booking) => changesOf(empty, plain({ ...booking }))))
  const open = Object.keys(empty).filter((name) => !filled.has(name) && !(FOLLOWING as string[]).includes(name))
  expect(open).toEqual(['evStatus', 'termsAccepted', 'bookingStatus', 'approveDate', 'registrationDate'])

  for (const [turn, booking] of bookings.entries()) {
    expect(await saveBookingToDraft(booking, BookingFlowStep.PURCHASER_DETAILS)).toBe(true)
    const draft = await getDraftBookingDetails(booking.bookingId)
    expect(said(draft), `turn ${turn}`).toEqual(said(booking))
    expect(draft).toMatchObject({ previousBookingStep: BookingFlowStep.PURCHASER_DETAILS, salesPersonId: ADVISER })
  }
})

test('another device has all that the server knows of a booking', async () => {
  await signIn(ADVISER)
  const bookings = await Promise.all(TURNS.map(makeBooking))
  await send(...bookings)
  await signIn(MANAGER)
  for (const [turn, booking] of bookings.entries()) {
    const { isFleet, fleetId, bookingId } = booking
    const submitted = await getSubmittedBookingDetails((isFleet && fleetId) || bookingId, isFleet)
    expect(said(submitted), `turn ${turn}`).toEqual(knownOf(booking))
    expect(submitted).toMatchObject({ salesPersonId: ADVISER, salesManagerId: MANAGER })
  }
})

const MALAYSIA = ['Malaysia', null]

/** The server has one address, no pictures, and of a price what comes out. */
function knownOf(booking: BookingBean): Fields {
  const { category, callingName, firstName, lastName, tinNo, isFleet, refDealer } = booking
  const all = said(booking) as Fields & { cars: Fields[] }
  const isPerson = category?.payload === 'PRIVATE'
  // Without a car, a reference dealer tells that it is to be an electric one.
  const evStatus = booking.vehicles.some(({ model }) => model?.evStatus ?? (!isFleet && refDealer !== null))
  return {
    ...all,
    ...(isPerson
      ? { country: all.country ?? MALAYSIA, compPostcode: null, compCity: null, compState: null, compCountry: null }
      : { compCountry: all.compCountry ?? MALAYSIA, postcode: null, city: null, state: null, country: null }),
    ...(isPerson && callingName && !firstName && !lastName && { firstName: callingName }),
    tinNo: category?.payload === 'GOVERNMENT' ? null : tinNo,
    ...{ nricFront: null, nricBack: null, signature: null, signedFor: null },
    ...{ bookingNo: expect.any(String), bookingReferenceNo: expect.any(String), reason: null, registrationNo: null },
    bookingId: isFleet ? booking.fleetId : booking.bookingId,
    bookingStatus: plain({
      ...BookingStatus[booking.isDigitalSign ? 'TULM_PENDING_SIGNATURE' : 'TULM_PENDING_APPROVAL'],
    }),
    evStatus,
    refDealer: !isFleet || evStatus ? refDealer : null,
    cars: all.cars.map((car, index) => {
      const { variant, vehiclePricing: pricing } = booking.vehicles[index] ?? {}
      return {
        ...car,
        model: variant && car.model,
        grossPremium: expect.any(String),
        ncd: pricing?.ncd?.value ? car.ncd : plain({ ncd: getNCDSelections()[0] }).ncd,
        optionalAccessories: [],
        optionalAccessoriesAmount: pricing?.optionalAccessoriesAmt,
        ...(!pricing?.showBookingFeeCash && { bookingFeeCash: '0.00' }),
        ...(!pricing?.showBookingFeeEPayment && { bookingFeeEPayment: '0.00' }),
      }
    }),
  }
}

test('every booking that is read and sent again untouched stays as it was', async () => {
  // Somebody has yet to say who buys, before a pre-booking can be sent.
  const isBooked = ({ bookingStatus }: { readonly bookingStatus?: unknown }) => bookingStatus !== 'PRE_BOOKING'
  // What was decided on would be refused.
  const back = (row: Fields) => (isBooked(row) ? { ...row, bookingStatus: 'TULM_SM_REJECTED' } : row)
  await server.setData('bookings', (await server.data<Fields>('bookings')).map(back))
  await signIn(HEAD_OFFICE_MANAGER)
  const before = (await server.data<Fields>('bookings')).filter(isBooked)
  const rows = (await SyncServiceDB.getBookingList())?.filter(isBooked) ?? []
  expect(rows.length).toBeGreaterThan(200)
  const ids = new Map(rows.map(({ fleetId, bookingId }) => [fleetId ?? bookingId ?? '', fleetId !== null]))
  const bookings = await Promise.all([...ids].map(([id, isFleet]) => getSubmittedBookingDetails(id, isFleet)))
  await send(...bookings.filter((booking) => booking !== null))

  const after = (await server.data<Fields>('bookings')).filter(isBooked)
  expect(after.map(withoutDates)).toEqual(before.map(withoutDates))
  expect(new Set(after.map(({ bookingStatus }) => bookingStatus))).toEqual(
    new Set(['TULM_WAIT', 'TULM_PENDING_SIGNATURE']),
  )
})

/** Sending changes status and dates, and names an age that nobody knows. */
function withoutDates(row: Fields): Fields {
  const { bookingStatus, bookingDate, createdDate, modifiedDate, age, bookingPrice, ...said } = row
  return { ...said, age: age ?? '0', price: { ...(bookingPrice as Fields), createdDate: null, modifiedDate: null } }
}

/** Of the fields that a record of the server has, those which the app never fills. */
const OF_THE_OFFICE = [
  ...['bookingNo', 'designation', 'taxId', 'taxZone', 'registrationNo', 'chassisNo', 'receiptNo', 'chequeNumber'],
  ...['reason', 'isOfficeSale', 'hasBookingFormFile', 'isBookingFormSent', 'taxRegDate', 'paidDate', 'testDrive'],
  ...['specialSalesStatus', 'onlineBookingId', 'trackingRefNo'],
]

test('whatever became of a booking, it asks for approval and leaves to the office what is its own', async () => {
  await signIn(ADVISER)
  const [normal, fleet] = await Promise.all([makeBooking(0), makeBooking(1)])
  const known = { bookingStatus: BookingStatus.REJECTED, approveDate: new Date(), registrationDate: new Date() }
  for (const booking of [normal, fleet]) {
    Object.assign(booking, known, { bookingNo: 'BK1', registrationNo: 'V1', reason: 'Blurred', interestedModels: 'X' })
  }
  const all = (value: string | null) => Object.fromEntries(OF_THE_OFFICE.map((name) => [name, value]))
  const open = { approveDate: null, registrationDate: null }
  const request = NormalBookingRequestEnt.toJson(await toNormalBookingRequest(normal))
  expect(request).toMatchObject({
    ...all(null),
    ...open,
    interestedModels: null,
    fleetId: null,
    dealerTaxIndicator: null,
  })
  expect(request).toMatchObject({ bookingStatus: 'TULM_WAIT', bookingType: 'Normal', isFromDms: '', isSyncedToDms: '' })

  const { modals, ...header } = FleetBookingRequestEnt.toJson(await toFleetBookingRequest(fleet))
  expect(header).toMatchObject({ ...all(null), registrationDate: null, paymentMode: null, isFromDms: null })
  expect(header).toMatchObject({ bookingStatus: 'TULM_WAIT', bookingType: 'Fleet', dealerTaxIndicator: '' })
  for (const car of modals as Fields[]) {
    expect(car).toMatchObject({ ...all(''), ...open, leadId: '', bookingReferenceNo: '', interestedModels: '' })
    expect(car).toMatchObject({ bookingStatus: 'TULM_WAIT', fleetId: header.fleetId, dealerTaxIndicator: '' })
    expect(car.pdpaIndicator).toBe(header.pdpaIndicator === 'YES' ? '1' : '0')
  }
})

/** Puts a booking of its own kind on the server, and has the device read it. */
async function readStored(changes: Fields, user = ADVISER): Promise<BookingBean | null> {
  const [row] = (await server.data<Fields>('bookings')).filter(({ fleetId }) => fleetId === null)
  await server.setData('bookings', [{ ...row, bookingId: 'odd', salesPersonId: user, ...changes }])
  await signIn(user)
  return getSubmittedBookingDetails('odd', false)
}

test('what no list or catalogue knows any more is kept, and sent as it was', async () => {
  const bygone = {
    ...{ jpjOwnerCategory: '77', registrationType: '77', financeType: '77', jpjCityCode: '99999' },
    ...{ priceStructure: 'bygone', specialSalesCat: 'Bygone', refDealer: 'XX99', evStatus: true },
    ...{ salutation: 'Toh Puan', gender: 'Unknown', race: 'Semai', maritalStatus: 'Engaged', occupation: 'Falconer' },
    ...{ cityCode: '99999', state: 'Penang', country: 'Siam', monthlyIncome: 'Enough', dateOfBirth: 'May 1990' },
    ...{ modelTypeCode: 'DODO', exteriorColor: 'Z9', estimatedDeliveryMonth: 'SOON', exciseYear: '1999' },
    ...{ paymentMode: 'both', bookingFeeType: 'both', bookingFee: '800.00', ePaymentAmount: '500.00' },
    bookingPrice: { bookingPriceId: 'P1', sellingPrice: '77777.00', ncd: '12.5', roundingAdjustment: '-0.02' },
  }
  const booking = await readStored({ ...bygone, bookingStatus: 'TULM_SM_REJECTED' })
  expect(booking).toMatchObject({ dateOfBirth: 'May 1990', age: null, vehicle: { variant: null, bookingId: 'odd' } })
  await send(booking as BookingBean)
  const [after] = await server.data<Fields>('bookings')
  expect(after).toMatchObject(bygone)
})

test('a fleet that is found by its electric cars opens with all of its cars', async () => {
  await signIn(SELLS_ELECTRIC_CARS)
  const list = getBookingListing('SUBMITTED', new SearchKeywordBean(), { evFilter: EV_ALONE })
  await list.reload()
  const fleets = list.items.filter(({ fleetId }) => fleetId)
  const cars = await Promise.all(fleets.map(({ fleetId }) => getSubmittedBookingDetails(fleetId ?? '', true)))
  const kinds = cars.map((fleet) => new Set(fleet?.fleetVehicles.map(({ model }) => model?.evStatus)))
  expect(kinds).toContainEqual(new Set([true, false]))
})

test.each([
  ['e-Payment', { bookingFee: '0.00', ePaymentAmount: '500.00' }],
  ['both', { bookingFee: '800.00', ePaymentAmount: '500.00' }],
])(
  'a booking that was paid by "%s" stays so when somebody corrects it who takes no payments online',
  async (paymentMode, fees) => {
    const paid = { paymentMode, bookingFeeType: paymentMode, ...fees }
    const booking = await readStored({ ...paid, bookingStatus: 'TULM_SM_REJECTED' }, OTHER_DEALERS_ADVISER)
    expect(getPaymentMethods().map(({ value }) => value)).toEqual(['normal'])
    expect(booking?.vehicle.vehiclePricing.paymentMethod?.value).toBe(paymentMode)
    await saveBookingToDraft(booking as BookingBean, BookingFlowStep.SUMMARY_DETAILS)
    const { data } = await beginBooking('NORMAL', { draftId: 'odd' })
    await send(data?.booking as BookingBean)
    expect((await server.data<Fields>('bookings'))[0]).toMatchObject(paid)
  },
)

test('of what is not stored nothing is chosen, but the country', async () => {
  const choices = ['jpjOwnerCategory', 'salutation', 'gender', 'race', 'maritalStatus', 'occupation', 'monthlyIncome']
  const booking = await readStored(
    Object.fromEntries([...choices, 'country', 'compOfficeFax'].map((name) => [name, ''])),
  )
  expect(booking).toMatchObject(Object.fromEntries(choices.map((name) => [name, null])))
  expect(booking).toMatchObject({ country: { value: 'Malaysia' }, compFaxContact: null, otherContacts: [] })
})

test.each([
  ['the name of who booked online', { firstName: null, lastName: '', callingName: 'Siti' }, { firstName: 'Siti' }],
  ['a consent in either spelling', { pdpaIndicator: '1' }, { pdpaIndicator: true }],
  ['a consent that was refused', { pdpaIndicator: 'NO' }, { pdpaIndicator: false }],
  ['the own manager', { salesManagerId: MANAGER }, { salesManagerName: 'Chong Mei Xuan' }],
  ['the user as the manager', { salesManagerId: ADVISER }, { salesManagerName: 'Nur Aina binti Zulkarnain' }],
  ['a manager whom nobody knows', { salesManagerId: 'gone' }, { salesManagerName: '-' }],
])('reads %s', async (_, stored, expected) => {
  expect(await readStored(stored)).toMatchObject(expected)
})

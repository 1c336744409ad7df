// @vitest-environment jsdom
import { expect, test } from 'vitest'
import type { BookingBean } from '../../src/bookings/BookingBean'
import { getDraftBookingDetails, saveBookingToDraft } from '../../src/bookings/drafts/drafts'
import { toFleetBookingRequest, toNormalBookingRequest } from '../../src/bookings/record/bookingRequests'
import { bookingIdOf } from '../../src/bookings/record/bookingVehicle'
import { readBooking, readFleet } from '../../src/bookings/record/readBooking'
import { SyncServiceDB } from '../../src/db/SyncServiceDB'
import { AppDropdownSelectionBean } from '../../src/model/AppDropdownSelectionBean'
import { BookingFlowStep } from '../../src/model/BookingFlowStep'
import { BookingStatus } from '../../src/model/BookingStatus'
import { ContactNumberBean } from '../../src/model/ContactNumberBean'
import { clearData, fetchLogin } from '../../src/session/AuthenticationBloc'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { getVehicleCodes } from '../../src/vehicles/models/CarModelBloc'
import { getNCDSelections } from '../../src/vehicles/price/ncd'
import type { VehicleBean } from '../../src/vehicles/price/VehicleBean'
import { server, startAppOverServer } from './appOverServer'
import { makeBooking } from './makeBooking'

type Fields = Record<string, unknown>

const ADVISER = '900101145678'
const MANAGER = '850303142222'
/** Sees everybody's bookings. */
const TOP_MANAGEMENT = '700808107777'

startAppOverServer()

async function signIn(user: string) {
  await clearData()
  await fetchLogin('Passw0rd', user)
  await SyncBloc.syncAllMasterData()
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

/** A submitted booking as the device has it. */
async function read(id: string, isFleet: boolean): Promise<BookingBean | null> {
  const rows = (await SyncServiceDB.getBookingById(id, isFleet)) ?? []
  return isFleet ? readFleet(rows) : rows[0] ? readBooking(rows[0]) : null
}

/** What follows from the rest, or from who looks and when. */
const FOLLOWING = [
  ...(['bookingDate', 'createdDate', 'modifiedDate', 'previousBookingStep', 'selectedContact'] as const),
  ...(['salesPersonId', 'saName', 'saDetails', 'salesManagerId', 'salesManagerName'] as const),
  ...(['modelTypeCode', 'exteriorColor', 'paymentMethod', 'vehicle', 'fleetVehicles', 'isFleet'] as const),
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

const TURNS = Array.from({ length: 48 }, (_, turn) => turn)

test('a draft has all that was entered', async () => {
  await signIn(ADVISER)
  for (const turn of TURNS) {
    const booking = await makeBooking(turn)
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
    const submitted = await read((isFleet && fleetId) || bookingId, isFleet)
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
  const evStatus = booking.vehicles.some(({ model }) => model?.evStatus)
  return {
    ...all,
    ...(isPerson
      ? { country: all.country ?? MALAYSIA, compPostcode: null, compCity: null, compState: null, compCountry: null }
      : { compCountry: all.compCountry ?? MALAYSIA, postcode: null, city: null, state: null, country: null }),
    ...(isPerson && callingName && !firstName && !lastName && { firstName: callingName }),
    tinNo: category?.payload === 'GOVERNMENT' ? null : tinNo,
    ...{ nricFront: null, nricBack: null, signature: null },
    ...{ bookingNo: expect.any(String), bookingReferenceNo: expect.any(String), reason: null, registrationNo: null },
    interestedModels: booking.vehicles[0]?.model?.modelGroupDesc ?? null,
    bookingId: isFleet ? bookingIdOf(booking.fleetVehicles[0] as VehicleBean) : booking.bookingId,
    bookingStatus: plain({
      ...BookingStatus[booking.isDigitalSign ? 'TULM_PENDING_SIGNATURE' : 'TULM_PENDING_APPROVAL'],
    }),
    evStatus,
    refDealer: !isFleet || evStatus ? refDealer : null,
    cars: all.cars.map((car, index) => {
      const pricing = booking.vehicles[index]?.vehiclePricing
      return {
        ...car,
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
  await signIn(TOP_MANAGEMENT)
  // Somebody has yet to say who buys, before a pre-booking can be sent.
  const isBooked = ({ bookingStatus }: { readonly bookingStatus?: unknown }) => bookingStatus !== 'PRE_BOOKING'
  const before = (await server.data<Fields>('bookings')).filter(isBooked)
  const rows = (await SyncServiceDB.getBookingList())?.filter(isBooked) ?? []
  expect(rows.length).toBeGreaterThan(200)
  const ids = new Map(rows.map(({ fleetId, bookingId }) => [fleetId ?? bookingId ?? '', fleetId !== null]))
  const bookings = await Promise.all([...ids].map(([id, isFleet]) => read(id, isFleet)))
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

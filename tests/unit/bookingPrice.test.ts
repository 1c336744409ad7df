// @vitest-environment jsdom
import { runInAction } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import type { Booking } from '../../server/data/bookings'
import type { BookingBean } from '../../src/bookings/BookingBean'
import { sign } from '../../src/bookings/customerSignature'
import { saveBookingToDraft } from '../../src/bookings/drafts/drafts'
import { choosePriceStructure, choosePriceType, followSale } from '../../src/bookings/form/changeSale'
import { processAndSubmitBooking } from '../../src/bookings/submission/processAndSubmitBooking'
import { takeTodaysPrice } from '../../src/bookings/todaysPrice'
import { getPriceStructure, getPriceType } from '../../src/masterdata/saleLists'
import { BookingFlowStep } from '../../src/model/BookingFlowStep'
import { BookingStatus } from '../../src/model/BookingStatus'
import { wait } from '../../src/qel/core/QELCodeUtil'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { getAccessoriesList } from '../../src/vehicles/models/accessoryLists'
import type { CarModelBean } from '../../src/vehicles/models/CarModelBean'
import { getCatalogueList, getVariantListByGroup } from '../../src/vehicles/models/CarModelBloc'
import { chooseModel, chooseVariant } from '../../src/vehicles/price/fillPrice'
import { VehicleBean } from '../../src/vehicles/price/VehicleBean'
import { toast } from '../../src/widgets/dialogs/toast'
import { ADVISER } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'
import { begin } from './begin'
import { chooseCars } from './chooseCars'
import { press } from './press'

vi.mock('../../src/widgets/dialogs/toast', async (actual) => ({ ...(await actual<object>()), toast: vi.fn() }))

const NEW_PRICE = 'The price list has changed. Please look at the price again.'
const SIGNATURE = { base64: btoa('signed'), filename: null }

startAppOverServer()
beforeEach(async () => {
  vi.mocked(toast).mockClear()
  await openSession(ADVISER)
  await SyncBloc.syncNormalBooking()
})

type Row = Record<string, string>

/** Everything costs more on the server by now. */
async function raise(amount: number) {
  const rows = await server.data<Row>('prices')
  await server.setData(
    'prices',
    rows.map((row) => ({ ...row, sellingPrice: (Number(row.sellingPrice) + amount).toFixed(2) })),
  )
}

const fill = (booking: BookingBean) => chooseCars(booking, { discount: '500.00' })

const totalsOf = ({ vehicles }: BookingBean) => vehicles.map(({ vehiclePricing }) => vehiclePricing.totalAmount)
const more = (totals: string[], amount: number) => totals.map((total) => (Number(total) + amount).toFixed(2))

test.each(['NORMAL', 'FLEET'] as const)(
  'a %s draft costs what its cars cost today, unless it was signed',
  async (type) => {
    const [open, signed] = [await fill((await begin(type)).booking), await fill((await begin(type)).booking)]
    sign(signed, SIGNATURE)
    const before = totalsOf(open)
    for (const booking of [open, signed]) await saveBookingToDraft(booking, BookingFlowStep.SUMMARY_DETAILS)
    await raise(1000)
    await SyncBloc.syncAllMasterData()

    const resumed = await begin(type, { draftId: open.bookingId })
    expect([resumed.news, totalsOf(resumed.booking)]).toEqual([NEW_PRICE, more(before, 1000)])
    const kept = await begin(type, { draftId: signed.bookingId })
    expect([kept.news, totalsOf(kept.booking)]).toEqual([null, before])
  },
)

/** Gives a booking of the adviser's another status on the server. */
async function putOneInto(status: string) {
  const rows = await server.data<Booking>('bookings')
  const own = rows.find((row) => row.salesPersonId === ADVISER && row.modelTypeCode && row.bookingType === 'Normal')
  await server.setData(
    'bookings',
    rows.map((row) => (row === own ? { ...row, bookingStatus: status, fleetId: null } : row)),
  )
  await SyncBloc.syncNormalBooking({ clear: true })
  return { own, id: own?.bookingId ?? '' }
}

test.each(['TULM_SM_REJECTED', 'PRE_BOOKING'])(
  'a booking that is %s keeps its price, and so does its draft',
  async (status) => {
    const { own, id } = await putOneInto(status)
    await raise(1000)
    await SyncBloc.syncAllMasterData()
    const origin = status === 'PRE_BOOKING' ? { preBookingId: id } : { bookingId: id }
    const { booking, news } = await begin('NORMAL', origin)
    expect(booking.bookingStatus).toBe(BookingStatus[status as keyof typeof BookingStatus])
    const { sellingPrice } = booking.vehicle.vehiclePricing
    expect([news, sellingPrice]).toEqual([null, own?.bookingPrice?.sellingPrice])
    await saveBookingToDraft(booking, BookingFlowStep.VEHICLE_DETAILS)
    const { booking: draft } = await begin('NORMAL', { draftId: id })
    expect(draft.vehicle.vehiclePricing.sellingPrice).toBe(sellingPrice)
  },
)

test('a car that joins a rejected fleet, or takes the place of another, costs what it costs today', async () => {
  const bookings = await server.data<Booking>('bookings')
  const cars = bookings.filter((row) => row.salesPersonId === ADVISER && row.fleetId === 'fleet-rare-5')
  const { booking } = await begin('FLEET', { fleetId: 'fleet-rare-5' })
  const priceOf = ({ vehiclePricing }: VehicleBean) => vehiclePricing.sellingPrice
  const before = booking.vehicles.map(priceOf)
  expect([...before].sort()).toEqual(cars.map(({ bookingPrice }) => bookingPrice?.sellingPrice).sort())
  const [model] = await getCatalogueList(booking)
  if (!model) throw new Error('The dealer sells nothing')
  const changed = booking.fleetVehicles[0] as VehicleBean
  const added = new VehicleBean()
  runInAction(() => booking.fleetVehicles.push(added))
  for (const vehicle of [changed, added]) {
    chooseModel(vehicle, model)
    chooseVariant(vehicle, model, booking)
  }
  await saveBookingToDraft(booking, BookingFlowStep.VEHICLE_DETAILS)
  await raise(1000)
  await SyncBloc.syncAllMasterData()
  const draft = await begin('FLEET', { fleetId: 'fleet-rare-5' })
  const [today = ''] = more([model.sellingPrice ?? ''], 1000)
  expect(draft.booking.vehicles.map(priceOf)).toEqual([today, ...before.slice(1), today])
  expect(draft.news).toBe(NEW_PRICE)
})

/** Puts the cheapest car of another model into a vehicle, and then the same as before, as the list has it by now. */
async function lookAtAnother(vehicle: VehicleBean, booking: BookingBean) {
  const { model, variant } = vehicle
  const other = (await getCatalogueList(booking)).find(({ modelGroupId }) => modelGroupId !== model?.modelGroupId)
  const same = (await getVariantListByGroup(model?.modelGroupId, booking)).find(
    ({ value }) => value === variant?.modelTypeCode,
  )
  for (const car of [other, same?.payload]) {
    if (!car) throw new Error('The dealer does not sell it')
    chooseModel(vehicle, car, booking)
    chooseVariant(vehicle, car, booking)
  }
}

const SENT = {
  NORMAL: async () => ({ bookingId: (await putOneInto('TULM_SM_REJECTED')).id }),
  FLEET: async () => ({ fleetId: 'fleet-rare-5' }),
}

test.each([
  ['sent', 'NORMAL', 0],
  ['sent', 'FLEET', 0],
  ['signed for', 'NORMAL', 0],
  ['signed for', 'FLEET', 0],
  ['open', 'NORMAL', 1000 - 385],
] as const)('after a look at another, the car of a sale that is %s (%s) costs %i more', async (state, type, rise) => {
  const { booking } = await begin(type, state === 'sent' ? await SENT[type]() : {})
  if (state !== 'sent') await fill(booking)
  for (const { vehiclePricing } of booking.vehicles) vehiclePricing.standardAccessories = '385.00'
  if (state === 'signed for') sign(booking, SIGNATURE)
  const stop = followSale(booking)
  const before = totalsOf(booking)
  await raise(1000)
  await SyncBloc.syncAllMasterData()
  if (booking.isFleet) {
    // Its form works on a copy.
    const copy = booking.fleetVehicles[0]?.copy() as VehicleBean
    await lookAtAnother(copy, booking)
    runInAction(() => booking.fleetVehicles.splice(0, 1, copy))
  } else await lookAtAnother(booking.vehicle, booking)
  const [first = '', ...others] = before
  expect(totalsOf(booking)).toEqual([...more([first], rise), ...others])
  expect([await takeTodaysPrice(booking), totalsOf(booking)]).toEqual([null, [...more([first], rise), ...others]])
  stop()
})

test.each([
  ['is gone', { signature: null }],
  ['was for other cars, and the one for these comes by e-mail', { signedFor: 'others', isDigitalSign: true }],
])(
  'an open form follows the price list until the customer has signed, and again when the signature %s',
  async (_, gone) => {
    const booking = await fill((await begin('NORMAL')).booking)
    const before = totalsOf(booking)
    const stop = followSale(booking)
    const goUp = async () => {
      await raise(1000)
      await SyncBloc.syncAllMasterData()
    }
    await goUp()
    await vi.waitFor(() => expect(totalsOf(booking)).toEqual(more(before, 1000)))
    sign(booking, SIGNATURE)
    await goUp()
    await SyncBloc.syncAllMasterData()
    // Who is to sign by e-mail as well has agreed all the same.
    runInAction(() => Object.assign(booking, { isDigitalSign: true }))
    await SyncBloc.syncAllMasterData()
    expect(totalsOf(booking)).toEqual(more(before, 1000))
    expect(vi.mocked(toast).mock.calls).toEqual([[NEW_PRICE]])
    await wait(100) // what has come last is through
    runInAction(() => Object.assign(booking, gone))
    await vi.waitFor(() => expect(totalsOf(booking)).toEqual(more(before, 2000)))
    expect(vi.mocked(toast).mock.calls).toEqual([[NEW_PRICE], [NEW_PRICE]])
    stop()
  },
)

test('what was chosen from a form or list that was open before the price list changed costs what it costs today', async () => {
  const booking = await fill((await begin('FLEET')).booking)
  const before = totalsOf(booking)
  const edited = booking.fleetVehicles[1]?.copy() as VehicleBean
  const stop = followSale(booking)
  await raise(1000)
  await SyncBloc.syncAllMasterData()
  await vi.waitFor(() => expect(totalsOf(booking)).toEqual(more(before, 1000)))
  runInAction(() => booking.fleetVehicles.splice(1, 1, edited))
  await vi.waitFor(() => expect(totalsOf(booking)).toEqual(more(before, 1000)))

  const { model, vehiclePricing: pricing } = edited
  const variant = (await getVariantListByGroup(model?.modelGroupId, booking)).at(-1)?.payload as CarModelBean
  runInAction(() => chooseVariant(edited, { ...variant, sellingPrice: '1.00' }, booking))
  await vi.waitFor(() => expect(pricing.sellingPrice).toBe(variant.sellingPrice))
  const accessories = (await getAccessoriesList(model?.modelGroupId ?? null)).slice(0, 1)
  runInAction(() => pricing.chooseAccessories(accessories.map((each) => ({ ...each, retailPrice: '1.00' }))))
  await vi.waitFor(() => expect(pricing.optionalAccessories).toEqual(accessories))
  stop()
})

test('what was agreed for former terms comes back with them at today’s price', async () => {
  const { booking } = await begin('NORMAL')
  const [normal, special] = getPriceType()
  const embassy = (await getPriceStructure(true)).find(({ title }) => title === 'Embassy')
  if (!normal || !special || !embassy) throw new Error('No terms')
  await fill(booking)
  const { vehiclePricing: pricing } = booking.vehicle
  runInAction(() => Object.assign(pricing, { roadTax: '1.00' }))
  const [before = ''] = totalsOf(booking)
  const stop = followSale(booking)
  choosePriceType(booking, special)
  choosePriceStructure(booking, embassy)
  await vi.waitFor(() => expect(pricing.roadTax).not.toBe('1.00'))
  await raise(1000)
  await SyncBloc.syncAllMasterData()
  choosePriceType(booking, normal)
  await vi.waitFor(() => expect([pricing.roadTax, ...totalsOf(booking)]).toEqual(['1.00', ...more([before], 1000)]))
  stop()
})

const UPLOAD = 'uploadBookingNricSignature'
const arrived = async ({ bookingId }: BookingBean) =>
  (await server.data<Booking>('bookings')).filter((row) => row.bookingId === bookingId)

test('what is sent is what the user has seen: a price that has changed since leads back to the form', async () => {
  const booking = Object.assign(await fill((await begin('NORMAL')).booking), { isDigitalSign: true })
  const [before = ''] = totalsOf(booking)
  const stop = followSale(booking)
  await raise(1000)
  const send = async () => {
    const result = processAndSubmitBooking(booking)
    await press('Submit')
    return result
  }
  expect(await send()).toBeNull()
  expect([totalsOf(booking), await arrived(booking)]).toEqual([more([before], 1000), []])
  expect(toast).toHaveBeenCalledExactlyOnceWith(NEW_PRICE)

  await server.answers({ path: UPLOAD, delay: 500 })
  const sending = send()
  await vi.waitFor(async () => expect((await server.requests()).some(({ path }) => path === UPLOAD)).toBe(true))
  await raise(1000)
  await SyncBloc.syncAllMasterData()
  expect(await sending).toMatchObject({ success: true })
  const sellingPrice = booking.vehicle.vehiclePricing.sellingPrice
  expect(totalsOf(booking)).toEqual(more([before], 1000))
  expect(await arrived(booking)).toMatchObject([{ bookingPrice: { sellingPrice } }])
  stop()
})

test.each([
  ['was refused', 1000, [{ body: { success: false, message: 'Busy' } }]],
  // The server has it, and nobody knows.
  ['may have arrived', 0, [{ headers: { 'Content-Encoding': 'gzip' } }, { status: 0, times: 100 }]],
])('after a try that %s, an open form follows the price list by %i', async (_, rise, answers) => {
  const booking = Object.assign(await fill((await begin('NORMAL')).booking), { isDigitalSign: true })
  const before = totalsOf(booking)
  for (const answer of answers) await server.answers({ path: 'syncBookings', ...answer })
  const sending = processAndSubmitBooking(booking)
  await press('Submit')
  expect(await sending).toMatchObject({ success: false })
  await raise(1000)
  await SyncBloc.syncAllMasterData()
  const news = await takeTodaysPrice(booking)
  expect([news, totalsOf(booking)]).toEqual([rise ? NEW_PRICE : null, more(before, rise)])
})

test('who is asked whether to send while the price changes learns why nothing is sent', async () => {
  const booking = Object.assign(await fill((await begin('NORMAL')).booking), { isDigitalSign: true })
  const stop = followSale(booking)
  const sending = processAndSubmitBooking(booking)
  await raise(1000)
  await SyncBloc.syncAllMasterData()
  await vi.waitFor(() => expect(toast).toHaveBeenCalledExactlyOnceWith(NEW_PRICE))
  await press('Submit')
  expect([await sending, await arrived(booking)]).toEqual([null, []])
  expect(toast).toHaveBeenCalledTimes(2)
  stop()
})

test('without an answer of the price list a booking is sent as it was seen', async () => {
  const booking = Object.assign(await fill((await begin('NORMAL')).booking), { isDigitalSign: true })
  await server.answers({ path: 'syncMasterData', status: 0 })
  const sending = processAndSubmitBooking(booking)
  await press('Submit')
  expect(await sending).toMatchObject({ success: true })
})

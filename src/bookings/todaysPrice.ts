import type { BookingDB } from '../db/bookings'
import { BookingStatus } from '../model/BookingStatus'
import { toCents } from '../qel/core/QELMoneyUtil'
import { SyncBloc } from '../sync/SyncBloc'
import { unlessSlow } from '../sync/unlessSlow'
import { getVehicleCodes } from '../vehicles/price/getVehicle'
import { NEW_PRICE, takeTodaysPrices } from '../vehicles/price/takeTodaysPrices'
import type { VehicleBean } from '../vehicles/price/VehicleBean'
import { toast } from '../widgets/dialogs/toast'
import type { BookingBean } from './BookingBean'
import { getBookingRows } from './bookingRows'
import { carsOf } from './customerSignature'
import { bookingIdOf } from './record/bookingVehicle'

// A car costs what it costs today until it was sent or the customer has signed. From then on it keeps its price.

/** Those that are just being sent, at the price that the user has confirmed. */
const underWay = new WeakSet<BookingBean>()

/**
 * Whether the customer still has to sign. Who signs later, on a device of their own, agrees to what is sent, unless they have
 * signed for these very cars before.
 */
export function isPriceOpen(booking: BookingBean): boolean {
  const { signature, signedFor, isDigitalSign } = booking
  const isSigned = signature !== null && (!isDigitalSign || signedFor === carsOf(booking))
  return !isSigned && !underWay.has(booking)
}

/** Brings open prices up to date. Answers with what the user should know of it. */
export async function takeTodaysPrice(booking: BookingBean): Promise<string | null> {
  return takeTodaysPrices(await getOpenCars(booking), booking, () => isPriceOpen(booking))
}

/** What the server has keeps its price while it is corrected; a car that was added or changed since does not. */
async function getOpenCars(booking: BookingBean): Promise<readonly VehicleBean[]> {
  const { bookingStatus, knownStates, isFleet, fleetId, bookingId, vehicles } = booking
  if (!isPriceOpen(booking)) return []
  const isNew = bookingStatus === BookingStatus.DRAFT
  if (isNew && !knownStates) return vehicles
  const readRows = () => getBookingRows(isFleet ? fleetId : bookingId, isFleet)
  let rows = await readRows()
  if (isNew && rows.length === 0) {
    // An earlier try may have arrived although nobody could read the answer. Until that is known, the price stays.
    const answer = await unlessSlow(SyncBloc.syncNormalBooking())
    if (!answer?.success) return []
    rows = await readRows()
    if (rows.length === 0) return vehicles
  }
  if (rows.length === 0) return []
  return vehicles.filter((car) => !rows.some((row) => isAsSent(car, isFleet ? bookingIdOf(car) : bookingId, row)))
}

function isAsSent(car: VehicleBean, id: string, row: BookingDB): boolean {
  return (
    row.bookingId === id &&
    row.modelTypeCode === getVehicleCodes(car).modelTypeCode &&
    toCents(row.bookingPrice?.sellingPrice ?? null) === toCents(car.vehiclePricing.sellingPrice)
  )
}

/** The cars as the user sees them before the booking is sent. */
export function offerOf(booking: BookingBean): string {
  const withdrawn = booking.vehicles.filter(({ color }) => color?.isWithdrawn).map(({ id }) => id)
  return [carsOf(booking), ...withdrawn].join()
}

/** Sends what the user has seen and nothing else: null when the price list has changed meanwhile, which is told. */
export async function sendAsSeen<T>(booking: BookingBean, seen: string, send: () => Promise<T>): Promise<T | null> {
  // Who was asked meanwhile may have read past the message.
  if (offerOf(booking) !== seen) {
    toast(NEW_PRICE)
    return null
  }
  if ((await getOpenCars(booking)).length > 0) await unlessSlow(SyncBloc.syncAllMasterData())
  const news = await takeTodaysPrice(booking)
  if (news) toast(news)
  if (offerOf(booking) !== seen) return null
  underWay.add(booking)
  try {
    return await send()
  } finally {
    underWay.delete(booking)
  }
}

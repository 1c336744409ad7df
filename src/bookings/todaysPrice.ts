import { BookingStatus } from '../model/BookingStatus'
import { wait } from '../qel/core/QELCodeUtil'
import { SyncBloc } from '../sync/SyncBloc'
import { takeTodaysPrices } from '../vehicles/price/takeTodaysPrices'
import { toast } from '../widgets/dialogs/ViewBloc'
import type { BookingBean } from './BookingBean'
import { getSubmittedRows } from './bookingRows'
import { carsOf } from './customerSignature'

// A booking costs what its cars cost today until it was sent or the customer has signed. From then on it keeps its price.

/** How long a weak signal may keep the user waiting for the server's prices. */
const PATIENCE = 3000

/** Those that are just being sent, at the price that the user has confirmed. */
const underWay = new WeakSet<BookingBean>()

/** Whether nobody has agreed to the price yet. Who signs later, on a device of their own, agrees to what is sent. */
export function isPriceOpen(booking: BookingBean): boolean {
  const { bookingStatus, signature, isDigitalSign } = booking
  return bookingStatus === BookingStatus.DRAFT && (!signature || isDigitalSign) && !underWay.has(booking)
}

/** Brings an open price up to date. Answers with what the user should know of it. */
export async function takeTodaysPrice(booking: BookingBean): Promise<string | null> {
  const isOpen = () => isPriceOpen(booking)
  if (!isOpen()) return null
  // An earlier try may have arrived although nobody could read the answer.
  if (booking.knownStates && (await getSubmittedRows(booking)).length > 0) return null
  return takeTodaysPrices(booking.vehicles, booking, isOpen)
}

/** The cars as the user sees them before the booking is sent. */
export function offerOf(booking: BookingBean): string {
  const withdrawn = booking.vehicles.filter(({ color }) => color?.isWithdrawn).map(({ id }) => id)
  return [carsOf(booking), ...withdrawn].join()
}

/** Sends what the user has seen and nothing else: null when the price list has changed meanwhile, which is told. */
export async function sendAsSeen<T>(booking: BookingBean, seen: string, send: () => Promise<T>): Promise<T | null> {
  if (isPriceOpen(booking)) await Promise.race([SyncBloc.syncAllMasterData(), wait(PATIENCE)])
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

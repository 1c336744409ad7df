import type { BookingBean } from '../BookingBean'
import { getBookingRows } from '../bookingRows'
import { statesOf } from '../record/bookingState'
import { readBooking, readFleet } from '../record/readBooking'

/** A booking that the server has, or a fleet with all of its cars; null when it is not there any more. */
export async function getSubmittedBookingDetails(id: string, isFleet: boolean): Promise<BookingBean | null> {
  const rows = await getBookingRows(id, isFleet)
  const booking = isFleet ? await readFleet(rows) : rows[0] ? await readBooking(rows[0]) : null
  if (booking) booking.knownStates = await statesOf(booking)
  return booking
}

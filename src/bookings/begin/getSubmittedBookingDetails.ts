import type { BookingBean } from '../BookingBean'
import { getBookingRows } from '../bookingRows'
import { readBooking, readFleet } from '../record/readBooking'

/** A booking that the server has, or a fleet with all of its cars; null when it is not there any more. */
export async function getSubmittedBookingDetails(id: string, isFleet: boolean): Promise<BookingBean | null> {
  const rows = await getBookingRows(id, isFleet)
  if (isFleet) return readFleet(rows)
  return rows[0] ? readBooking(rows[0]) : null
}

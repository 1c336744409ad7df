import type { BookingDB } from '../../db/bookings'
import { getBookingRows } from '../bookingRows'

/** The row of a pre-booking, also of one that has become a booking; null when it is gone. */
export async function getPreBooking(preBookingId: string): Promise<BookingDB | null> {
  const [row] = await getBookingRows(preBookingId)
  return row ?? null
}

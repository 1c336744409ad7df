import type { BookingDB } from '../../db/bookings'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'

/** The row of a pre-booking, also of one that has become a booking; null when it is gone. */
export async function getPreBooking(preBookingId: string): Promise<BookingDB | null> {
  const rows = await readRows(SyncServiceDB.getBookingById(preBookingId))
  return rows.find(({ status }) => status === '1') ?? null
}

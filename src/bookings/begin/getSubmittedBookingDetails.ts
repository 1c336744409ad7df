import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import type { BookingBean } from '../BookingBean'
import { readBooking, readFleet } from '../record/readBooking'

/** A booking that the server has, or a fleet with all of its cars; null when it is not there any more. */
export async function getSubmittedBookingDetails(id: string, isFleet: boolean): Promise<BookingBean | null> {
  const rows = await readRows(SyncServiceDB.getBookingById(id, isFleet))
  if (isFleet) return readFleet(rows)
  const row = rows.find(({ status }) => status === '1')
  return row ? readBooking(row) : null
}

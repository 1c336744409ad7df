import { readRows } from '../db/readRows'
import { SyncServiceDB } from '../db/SyncServiceDB'
import { BookingStatus } from '../model/BookingStatus'
import type { BookingBean } from './BookingBean'

/** Whether the server has the booking already. What a customer has begun online is no booking yet. */
export async function isSubmitted({ isFleet, fleetId, bookingId }: BookingBean): Promise<boolean> {
  const rows = await readRows(SyncServiceDB.getBookingById(isFleet ? fleetId : bookingId, isFleet))
  return rows.some(({ bookingStatus }) => bookingStatus !== BookingStatus.PRE_BOOKING.value)
}

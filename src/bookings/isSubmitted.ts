import { readRows } from '../db/readRows'
import { SyncServiceDB } from '../db/SyncServiceDB'
import { BookingStatus } from '../model/BookingStatus'
import type { BookingBean } from './BookingBean'

/** The ids under which the server has the booking, or the cars of a fleet. What a customer has begun online is no booking yet. */
export async function getSubmittedIds({ isFleet, fleetId, bookingId }: BookingBean): Promise<string[]> {
  const rows = await readRows(SyncServiceDB.getBookingById(isFleet ? fleetId : bookingId, isFleet))
  return rows.flatMap((row) => (row.bookingStatus === BookingStatus.PRE_BOOKING.value ? [] : (row.bookingId ?? [])))
}

/** Whether the server has the booking already. */
export async function isSubmitted(booking: BookingBean): Promise<boolean> {
  return (await getSubmittedIds(booking)).length > 0
}

import type { BookingDB } from '../db/bookings'
import { readRows } from '../db/readRows'
import { SyncServiceDB } from '../db/SyncServiceDB'
import { BookingStatus } from '../model/BookingStatus'
import { match } from '../qel/core/QELStringUtil'
import type { BookingBean } from './BookingBean'
import { canEditPendingSignature } from './bookingTexts'

/** What the server still has of a booking, or of the cars of a fleet. */
export async function getBookingRows(id: string | null, isFleet = false): Promise<BookingDB[]> {
  const rows = await readRows(SyncServiceDB.getBookingById(id, isFleet))
  return rows.filter(({ status }) => status === '1')
}

/** The same without what a customer has begun online, which is no booking yet. */
export async function getSubmittedRows({ isFleet, fleetId, bookingId }: BookingBean): Promise<BookingDB[]> {
  const rows = await getBookingRows(isFleet ? fleetId : bookingId, isFleet)
  return rows.filter((row) => !isPreBooking(row))
}

// What may still be changed.

/** Whether it still waits for somebody to make a booking of it. */
export const isPreBooking = ({ bookingStatus }: Pick<BookingDB, 'bookingStatus'>) =>
  match(bookingStatus, BookingStatus.PRE_BOOKING.value)

/** Whether it came back to be corrected and sent again. */
export const isBack = (booking: BookingBean) =>
  booking.bookingStatus === BookingStatus.TULM_SM_REJECTED || canEditPendingSignature(booking)

import type { BookingDB } from '../../db/bookings'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { BookingStatus } from '../../model/BookingStatus'
import { type DashboardEvFilterBean, passesEvFilter } from '../../model/DashboardEvFilterBean'
import type { PreBookingType } from '../../model/PreBookingType'
import { match } from '../../qel/core/QELStringUtil'
import { getQuickProfile, isSM } from '../../user/UserBloc'

/**
 * What customers have booked online, the newest first: for a manager what waits for an adviser or was given to one, for
 * everybody else what is theirs. Asks the device alone.
 */
export async function getPreBookingList(type: PreBookingType, evFilter: DashboardEvFilterBean): Promise<BookingDB[]> {
  const rows = await readRows(SyncServiceDB.getOnlineBookings())
  const belongs = isSM() ? OF_MANAGER[type] : isOwn
  return rows.filter((row) => belongs(row) && passesEvFilter(evFilter, { evStatus: row.evStatus === true }))
}

const isPreBooking = ({ bookingStatus }: BookingDB) => match(bookingStatus, BookingStatus.PRE_BOOKING.value)

const isOwn = (row: BookingDB) => isPreBooking(row) && row.salesPersonId === getQuickProfile()?.icNumber

const OF_MANAGER: Record<PreBookingType, (row: BookingDB) => boolean> = {
  // Those of the website come from "superadmin".
  UNASSIGNED: (row) =>
    isPreBooking(row) &&
    ['', 'superadmin'].includes(row.assignBy ?? '') &&
    row.salesManagerId === getQuickProfile()?.icNumber,
  ASSIGNED: ({ assignBy }) => assignBy === getQuickProfile()?.userId,
}

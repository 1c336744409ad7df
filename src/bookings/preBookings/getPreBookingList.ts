import type { BookingDB } from '../../db/bookings'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { type DashboardEvFilterBean, passesEvFilter } from '../../model/DashboardEvFilterBean'
import type { PreBookingType } from '../../model/PreBookingType'
import { getQuickProfile, isSM } from '../../user/UserBloc'
import { isPreBooking } from '../bookingRows'

/**
 * What customers have booked online, the newest first: for a manager what waits for an adviser or has one, for everybody
 * else what is theirs. Asks the device alone.
 */
export async function getPreBookingList(type: PreBookingType, evFilter?: DashboardEvFilterBean): Promise<BookingDB[]> {
  const rows = await readRows(SyncServiceDB.getOnlineBookings())
  const belongs = isSM() ? (row: BookingDB) => getPreBookingType(row) === type : isOwn
  return rows.filter((row) => belongs(row) && passesEvFilter(evFilter, { evStatus: row.evStatus === true }))
}

/** In which of the manager's two lists it stands; null when it is another manager's. */
export function getPreBookingType(row: BookingDB): PreBookingType | null {
  const user = getQuickProfile()
  // Those of the website come from "superadmin".
  if (row.assignBy && row.assignBy !== 'superadmin') return row.assignBy === user?.userId ? 'ASSIGNED' : null
  if (row.salesManagerId !== user?.icNumber) return null
  // Who makes the booking herself has nobody to assign it to: it stands with those that have somebody.
  return isPreBooking(row) ? 'UNASSIGNED' : 'ASSIGNED'
}

const isOwn = (row: BookingDB) => isPreBooking(row) && row.salesPersonId === getQuickProfile()?.icNumber

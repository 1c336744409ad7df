import { BookingDBEnt } from '../../db/bookings'
import { SADBEnt } from '../../db/dealers'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import type { BookingsApprovalStatus } from '../../model/BookingsApprovalStatus'
import { passesEvFilter } from '../../model/DashboardEvFilterBean'
import { isOfMonth } from '../../model/DashboardMonthBean'
import type { Screens } from '../../screens'
import { SyncBloc } from '../../sync/SyncBloc'
import { SyncedListBloc } from '../../sync/SyncedListBloc'
import { getAdviserNames } from '../../user/lookUps'
import type { BookingList } from '../lists/bookingLists'
import { groupBookings, listBookings, sortByCreation } from '../lists/ListedBooking'

/** What waits for the manager's decision, or has got it. */
export function getBookingApprovals(
  { bookingStatuses }: BookingsApprovalStatus,
  { month, evFilter }: Screens['BookingsApproval'],
): BookingList {
  return new SyncedListBloc({
    tables: [BookingDBEnt, SADBEnt],
    read: async () => {
      const rows = await readRows(SyncServiceDB.getBookingsByStatus(bookingStatuses))
      const shown = rows.filter(({ status, bookingDate }) => status === '1' && isOfMonth(bookingDate, month))
      const bookings = sortByCreation(listBookings(shown, await getAdviserNames()))
      // A fleet of both kinds waits under either: it is decided on as a whole.
      return groupBookings(bookings.filter((booking) => passesEvFilter(evFilter, booking)))
    },
    choose: (bookings) => bookings,
    synchronise: () => SyncBloc.syncNormalBooking(),
  })
}

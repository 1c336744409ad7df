import { BookingDBEnt, BookingDraftDBEnt, type ListedBookingDB } from '../../db/bookings'
import { SADBEnt } from '../../db/dealers'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import type { AppFilterBean } from '../../model/AppFilterBean'
import type { BookingFilterStatus } from '../../model/BookingFilterStatus'
import { BookingStatus } from '../../model/BookingStatus'
import { passesEvFilter, WITHOUT_EV } from '../../model/DashboardEvFilterBean'
import { isOfMonth } from '../../model/DashboardMonthBean'
import { isFound } from '../../model/isFound'
import { passesFilters } from '../../model/listFilters'
import { plainNric } from '../../model/plainNric'
import type { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { succeeded } from '../../qel/core/DataResult'
import { match } from '../../qel/core/QELStringUtil'
import type { AdviserOfFigure, Screens } from '../../screens'
import { inStep } from '../../sync/inStep'
import { SyncBloc } from '../../sync/SyncBloc'
import { SyncedListBloc } from '../../sync/SyncedListBloc'
import { getIdsOfAdviser } from '../../user/lookUps'
import { getLoggedInProfile, isSA } from '../../user/UserBloc'
import { isPreBooking } from '../bookingRows'
import { bookingFilterTests } from './bookingFilters'
import { groupBookings, type ListedBooking, listBookings, sortByCreation } from './ListedBooking'

export type BookingList = SyncedListBloc<ListedBooking>

export interface BookingOpening extends Omit<Screens['Booking'], 'initialTab'> {
  /** Whose bookings a manager wants to see. */
  readonly adviser?: AdviserOfFigure
}

/** What was sent, or the drafts of this device. After a change of what is searched, call `chooseAgain`. */
export function getBookingListing(
  status: Exclude<BookingFilterStatus, 'PRE_BOOKING'>,
  search: SearchKeywordBean<AppFilterBean[]>,
  opening: BookingOpening,
): BookingList {
  return new SyncedListBloc({
    ...(status === 'DRAFT' ? drafts : submitted({ ...opening, evFilter: opening.evFilter ?? WITHOUT_EV })),
    choose: (bookings) => groupBookings(bookings.filter((booking) => isSought(booking, search))),
  })
}

const drafts = {
  tables: [BookingDraftDBEnt],
  news: ['NewBookingDraft', 'DeleteBookingDraft'],
  read: getDraftBookings,
  synchronise: async () => succeeded(),
} as const

/** All that was begun on this device, whatever the cars; the last saved comes first. */
export async function getDraftBookings(): Promise<ListedBooking[]> {
  const bookings = listBookings(await readRows(SyncServiceDB.getDraftBookingList()))
  return bookings.map((booking) => ({ ...booking, bookingStatus: BookingStatus.DRAFT }))
}

function submitted(opening: BookingOpening) {
  return {
    tables: opening.adviser ? [BookingDBEnt, SADBEnt] : [BookingDBEnt],
    read: async () => {
      const [rows, sellers] = await Promise.all([readRows(SyncServiceDB.getBookingList()), getSellers(opening)])
      const shown = rows.filter(
        (row) => !isPreBooking(row) && (!sellers || sellers.includes(row.salesPersonId)) && belongsTo(opening, row),
      )
      return sortByCreation(listBookings(shown))
    },
    // A new adviser's bookings are only found by the table of advisers.
    synchronise: () => inStep(SyncBloc.syncNormalBooking(), opening.adviser && SyncBloc.syncSA()),
  }
}

/** By which ids the list knows its seller; null when it shows those of all. */
async function getSellers({ adviser }: BookingOpening): Promise<(string | null)[] | null> {
  if (adviser) return getIdsOfAdviser(adviser)
  return isSA() ? [(await getLoggedInProfile())?.icNumber ?? null] : null
}

/**
 * Whether a booking stands behind the figure that opened the list, such as the cars registered in a month. Of a fleet, the
 * figure of electric cars counts these alone.
 */
function belongsTo({ month, registeredOnly, evFilter }: BookingOpening, row: ListedBookingDB): boolean {
  if (!passesEvFilter(evFilter, { evStatus: row.evStatus === true })) return false
  if (registeredOnly && !match(row.bookingStatus, BookingStatus.REGISTERED.value)) return false
  return isOfMonth(registeredOnly ? row.registrationDate : row.bookingDate, month)
}

/** Whether the search box and the filter panel let a booking pass. */
function isSought(booking: ListedBooking, search: SearchKeywordBean<AppFilterBean[]>): boolean {
  const { callingName, displayName, bookingNo } = booking
  return (
    isFound(search, callingName, displayName, bookingNo) &&
    passesFilters(booking, search.filterValue ?? [], bookingFilterTests)
  )
}

/** What a contact has booked, the newest first. */
export function getBookingListingByLeadId(leadId: string): BookingList {
  return new SyncedListBloc({
    tables: [BookingDBEnt],
    read: async () => {
      const contact = await SyncServiceDB.getLeadCustomerById(leadId)
      const icNumber = plainNric(contact?.icNumber ?? '')
      const rows = await readRows(SyncServiceDB.getBookingListByIcNumOrLeadId(icNumber, leadId))
      return groupBookings(listBookings(rows.filter(({ status }) => status === '1')))
    },
    choose: (bookings) => bookings,
    synchronise: () => SyncBloc.syncNormalBooking(),
  })
}

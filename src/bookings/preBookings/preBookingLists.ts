import type { AskAdvisers } from '../../contacts/leads/assignDialogs'
import { untickGone } from '../../contacts/leads/untickGone'
import { type BookingDB, BookingDBEnt } from '../../db/bookings'
import { SADBEnt } from '../../db/dealers'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { type DashboardEvFilterBean, passesEvFilter, WITHOUT_EV } from '../../model/DashboardEvFilterBean'
import { isFound } from '../../model/isFound'
import type { PreBookingType } from '../../model/PreBookingType'
import type { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { failed, succeeded } from '../../qel/core/DataResult'
import { inStep } from '../../sync/inStep'
import { SyncBloc } from '../../sync/SyncBloc'
import { SyncedListBloc } from '../../sync/SyncedListBloc'
import { getAdviserNames } from '../../user/lookUps'
import { getQuickProfile, isSM } from '../../user/UserBloc'
import { isPreBooking } from '../bookingRows'
import { getPreBookingList, getPreBookingType } from './getPreBookingList'
import { type PreBookingBean, toPreBookingBean, toPreBookingCustomerBean } from './PreBookingBean'

type PreBookings = SyncedListBloc<PreBookingBean>

/** How many a search has found, whatever the cars: a list that shows no electric ones may hide some to hand out. */
export const FOUND = 'found'

/** What customers have booked online. After a change of what is searched, call `chooseAgain`. */
export function getPreBookings(
  type: PreBookingType,
  search: SearchKeywordBean,
  evFilter: DashboardEvFilterBean = WITHOUT_EV,
): PreBookings {
  const list: PreBookings = new SyncedListBloc({
    tables: [BookingDBEnt, SADBEnt],
    read: async () => {
      const [rows, advisers] = await Promise.all([getPreBookingList(type), getAdviserNames()])
      return rows.map((row) => toPreBookingBean(row, advisers))
    },
    choose: (preBookings) => {
      const found = preBookings.filter(({ customerName }) => isFound(search, customerName))
      list.configMap.set(FOUND, found.length)
      return found.filter(({ isEv }) => passesEvFilter(evFilter, { evStatus: isEv }))
    },
    synchronise: syncPreBookings,
  })
  return list
}

/** Managers give them to advisers, of whom one may be new. */
export const syncPreBookings = () => inStep(SyncBloc.syncNormalBooking(), isSM() && SyncBloc.syncSA())

/** Who has the pre-bookings by now. */
export const askAdvisersOfPreBookings: AskAdvisers = async () => {
  const { success, message } = await SyncBloc.syncNormalBooking()
  if (!success) return failed(message)
  const [rows, advisers] = await Promise.all([
    readRows(SyncServiceDB.getOnlineBookings()),
    readRows(SyncServiceDB.getSAList()),
  ])
  const adviserOf = ({ salesPersonId }: BookingDB) =>
    advisers.find(({ icNumber }) => icNumber === salesPersonId)?.userId ?? salesPersonId
  const isWaiting = (row: BookingDB) => getPreBookingType(row) === 'UNASSIGNED' || isToHandOut(row)
  return succeeded(new Map(rows.map((row) => [row.bookingId, isWaiting(row) ? null : adviserOf(row)])))
}

const isToHandOut = (row: BookingDB) => isPreBooking(row) && row.salesPersonId === getQuickProfile()?.profile?.icNumber

/** What the manager has to hand out, to be ticked: the ids are checked in the list. */
export function getCustomerPreBookings(search: SearchKeywordBean): PreBookings {
  const list: PreBookings = new SyncedListBloc({
    tables: [BookingDBEnt],
    read: async () => {
      const rows = (await readRows(SyncServiceDB.getPreBookings())).filter(isToHandOut)
      const preBookings = rows.map(toPreBookingCustomerBean)
      untickGone(
        list,
        preBookings.map(({ preBookingId }) => preBookingId),
      )
      return preBookings
    },
    choose: (preBookings) => preBookings.filter(({ customerName }) => isFound(search, customerName)),
    synchronise: () => SyncBloc.syncNormalBooking(),
  })
  return list
}

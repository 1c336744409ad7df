import { BookingStatus } from '../model/BookingStatus'
import { and, equals, like, notEqual, oneOf, or } from '../qel/database/QELDBQuery'
import { database } from './AppDatabase'
import {
  type BookingDB,
  BookingDBEnt,
  type BookingDraftDB,
  BookingDraftDBEnt,
  type ListedBookingDB,
  ListedBookingDBEnt,
  type ListedBookingDraftDB,
  ListedBookingDraftDBEnt,
} from './bookings'
import { isActive } from './conditions'

const newestFirst = { orderBy: 'bookingDate', order: 'DESC' } as const

export function getBookingList(): Promise<ListedBookingDB[] | null> {
  return database().getList(ListedBookingDBEnt, { where: isActive, ...newestFirst })
}

/** What customers have booked on the maker's website, the newest first. */
export function getOnlineBookings(): Promise<BookingDB[] | null> {
  const where = and(isActive, notEqual('onlineBookingId', ''))
  return database().getList(BookingDBEnt, { where, orderBy: 'createdDate', order: 'DESC' })
}

/** What waits for somebody to make a booking of it, the newest first. */
export function getPreBookings(): Promise<BookingDB[] | null> {
  const where = and(isActive, like('bookingStatus', BookingStatus.PRE_BOOKING.value))
  return database().getList(BookingDBEnt, { where, orderBy: 'createdDate', order: 'DESC' })
}

/** Also finds deleted bookings, as do the queries by adviser, contact and id. */
export function getBookingsByStatus(bookingStatuses: readonly string[]): Promise<ListedBookingDB[] | null> {
  return database().getList(ListedBookingDBEnt, { where: oneOf('bookingStatus', bookingStatuses), ...newestFirst })
}

export function getBookingListBySalesPersonId(salesPersonId: string | null): Promise<ListedBookingDB[] | null> {
  return database().getList(ListedBookingDBEnt, { where: equals('salesPersonId', salesPersonId), ...newestFirst })
}

/** A contact's bookings, also those made before the contact had an identity card number or a lead id. */
export function getBookingListByIcNumOrLeadId(
  icNumber: string | null,
  leadId: string | null,
): Promise<BookingDB[] | null> {
  const where = or(icNumber && equals('icNumber', icNumber), leadId && equals('leadId', leadId))
  return database().getList(BookingDBEnt, { where, ...newestFirst })
}

/** One booking, or all vehicles of a fleet. */
export function getBookingById(id: string | null, isFleet = false): Promise<BookingDB[] | null> {
  return database().getList(BookingDBEnt, { where: equals(isFleet ? 'fleetId' : 'bookingId', id) })
}

export function getDraftBookingList(): Promise<ListedBookingDraftDB[] | null> {
  return database().getList(ListedBookingDraftDBEnt, { where: isActive, ...newestFirst })
}

export function getDraftBookingById(bookingId: string | null): Promise<BookingDraftDB | null> {
  return database().getOne(BookingDraftDBEnt, equals('bookingId', bookingId))
}

/** Drafts stay on the device. One that is saved again takes the place of the one before. */
export function syncDraftBookings(drafts: readonly BookingDraftDB[]): Promise<boolean> {
  return database().saveList(BookingDraftDBEnt, drafts)
}

/** Changes a part of a draft. False also when there is none. */
export async function updateDraftBooking(bookingId: string, changes: Partial<BookingDraftDB>): Promise<boolean> {
  const isIt = equals('bookingId', bookingId)
  let isThere = false
  const isDone = await database().transaction(async (rows) => {
    isThere = (await rows.getOne(ListedBookingDraftDBEnt, isIt)) !== null
    await rows.updatePartial(BookingDraftDBEnt, changes, isIt)
  }, 'Update a draft')
  return isDone && isThere
}

export function deleteDraftBookingById(bookingId: string | null): Promise<boolean> {
  return database().delete(BookingDraftDBEnt, equals('bookingId', bookingId))
}

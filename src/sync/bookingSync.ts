import type { FleetBookingRequest } from '../api/FleetBookingRequest'
import type { NormalBookingRequest } from '../api/NormalBookingRequest'
import { SyncService } from '../api/SyncService'
import type { BookingSync } from '../api/synchronisation'
import { BookingDBEnt } from '../db/bookings'
import { BookingStatus, bookingStatusFromString } from '../model/BookingStatus'
import { and, equals, notEqual } from '../qel/database/QELDBQuery'
import { convertBookingToDB } from './convertBookingToDB'
import type { Clear, SyncGroup, SyncOptions } from './SyncGroup'
import { synchronise } from './synchronise'

/** What a booking is until the user has sent it, or sent it again. */
const SENT_BACK = [BookingStatus.TULM_SM_REJECTED, BookingStatus.PRE_BOOKING]

const BOOKINGS: SyncGroup<BookingSync, SyncOptions<NormalBookingRequest>> = {
  load: (lastSyncDate, { sent }) =>
    SyncService.syncNormalBooking({ lastSyncDate, bookings: sent?.length ? sent : null }),
  tables: { bookings: { table: BookingDBEnt, convert: convertBookingToDB } },
  isUnsent: ({ bookingStatus }) => SENT_BACK.includes(bookingStatusFromString(bookingStatus)),
  texts: { none: 'No bookings to sync', done: 'Sync bookings successful', failed: 'Failed to sync bookings' },
}

const FLEET_BOOKINGS: SyncGroup<BookingSync, SyncOptions<FleetBookingRequest>> = {
  ...BOOKINGS, // with the very same tables, so that both wait for one first load
  load: (lastSyncDate, { sent }) =>
    SyncService.syncFleetBooking({ lastSyncDate, bookings: sent?.length ? sent : null }),
  partsOf: ({ modals }: FleetBookingRequest) => modals,
  takenAwayBy({ fleetId, modals }: FleetBookingRequest) {
    const others = (modals ?? []).map(({ bookingId }) => notEqual('bookingId', bookingId))
    return and(equals('fleetId', fleetId), ...others)
  },
}

export const syncNormalBooking = ({ clear, newBookings }: Clear & { newBookings?: NormalBookingRequest[] } = {}) =>
  synchronise(BOOKINGS, { clear, sent: newBookings })

export const syncFleetBooking = ({ newBookings }: { newBookings?: FleetBookingRequest[] } = {}) =>
  synchronise(FLEET_BOOKINGS, { sent: newBookings })

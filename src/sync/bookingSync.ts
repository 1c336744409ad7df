import type { FleetBookingRequest } from '../api/FleetBookingRequest'
import type { NormalBookingRequest } from '../api/NormalBookingRequest'
import { SyncService } from '../api/SyncService'
import type { BookingSync } from '../api/synchronisation'
import { BookingDBEnt } from '../db/bookings'
import { convertBookingToDB } from './convertBookingToDB'
import { type Clear, type SyncGroup, type SyncOptions, synchronise } from './synchronise'

const BOOKINGS: SyncGroup<BookingSync, SyncOptions<NormalBookingRequest>> = {
  load: (lastSyncDate, { sent }) =>
    SyncService.syncNormalBooking({ lastSyncDate, bookings: sent?.length ? sent : null }),
  tables: { bookings: { table: BookingDBEnt, convert: convertBookingToDB } },
  telling: ['bookingStatus'],
  texts: { none: 'No bookings to sync', done: 'Sync bookings successful', failed: 'Failed to sync bookings' },
}

const FLEET_BOOKINGS: SyncGroup<BookingSync, SyncOptions<FleetBookingRequest>> = {
  ...BOOKINGS,
  load: (lastSyncDate, { sent }) =>
    SyncService.syncFleetBooking({ lastSyncDate, bookings: sent?.length ? sent : null }),
  partsOf: ({ modals }: FleetBookingRequest) => modals,
}

export const syncNormalBooking = ({ clear, newBookings }: Clear & { newBookings?: NormalBookingRequest[] } = {}) =>
  synchronise(BOOKINGS, { clear, sent: newBookings })

export const syncFleetBooking = ({ newBookings }: { newBookings?: FleetBookingRequest[] } = {}) =>
  synchronise(FLEET_BOOKINGS, { sent: newBookings })

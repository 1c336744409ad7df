import { BookingDBEnt } from '../db/bookings'
import { EventDBEnt } from '../db/calendar'
import { LeadCustomerDBEnt } from '../db/contacts'
import { MemoDBEnt } from '../db/notifications'
import { ModelTypeDBEnt } from '../db/vehicles'
import type { DataResult } from '../qel/core/DataResult'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'
import { SyncBloc } from './SyncBloc'

/** A group that users can load anew by hand. */
export interface SyncSetting {
  readonly title: string
  /** Tells by `database().lastSync` when the group was brought up to date. */
  readonly table: AnyTable
  readonly reload: () => Promise<DataResult>
}

const clear = true

export const syncSettings: readonly SyncSetting[] = [
  { title: 'Sync Contact', table: LeadCustomerDBEnt, reload: () => SyncBloc.syncLeadCustomers({ clear }) },
  { title: 'Sync Booking', table: BookingDBEnt, reload: () => SyncBloc.syncNormalBooking({ clear }) },
  { title: 'Sync Master', table: ModelTypeDBEnt, reload: () => SyncBloc.syncAllMasterData({ clear }) },
  { title: 'Sync Notification', table: MemoDBEnt, reload: () => SyncBloc.syncNotifications({ clear }) },
  { title: 'Sync Events', table: EventDBEnt, reload: () => SyncBloc.syncEvents({ clear }) },
]

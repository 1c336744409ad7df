import { makeAutoObservable } from 'mobx'
import { database } from '../../db/AppDatabase'
import { BookingDBEnt } from '../../db/bookings'
import { EventDBEnt } from '../../db/calendar'
import { LeadCustomerDBEnt } from '../../db/contacts'
import { MemoDBEnt } from '../../db/notifications'
import { ModelTypeDBEnt } from '../../db/vehicles'
import type { AnyTable } from '../../qel/database/QELDBEntityMapper'
import { SyncBloc } from '../../sync/SyncBloc'

interface Group {
  /** Tells when the group was brought up to date. */
  readonly table: AnyTable
  readonly reload: () => Promise<unknown>
}

/** What users can do with the device's data: load a group of it anew or, without a group, remove all of it. */
export class SyncSettingBean {
  readonly kind = 'SyncSettingBean'
  readonly title: string
  readonly group: Group | null
  isSyncing = false
  lastSync: Date | null = null

  constructor(title: string, group: Group | null) {
    this.title = title
    this.group = group
    makeAutoObservable(this, { kind: false, title: false, group: false })
    this.readLastSync()
  }

  get subtitle(): string {
    if (!this.group) return 'Please clear data only with approval from management only.'
    return this.isSyncing ? 'Syncing in progress.' : 'Sync available. Tap to sync'
  }

  readLastSync(): void {
    const time = this.group && database().lastSync(this.group.table)?.askedAt
    this.lastSync = time ? new Date(time) : null
  }

  async sync(): Promise<void> {
    if (!this.group || this.isSyncing) return
    this.isSyncing = true
    try {
      await this.group.reload()
    } finally {
      this.isSyncing = false
    }
  }
}

const clear = true

export const getSyncSettings = () => [
  new SyncSettingBean('Sync Contact', {
    table: LeadCustomerDBEnt,
    reload: () => SyncBloc.syncLeadCustomers({ clear }),
  }),
  new SyncSettingBean('Sync Booking', { table: BookingDBEnt, reload: () => SyncBloc.syncNormalBooking({ clear }) }),
  new SyncSettingBean('Sync Master', { table: ModelTypeDBEnt, reload: () => SyncBloc.syncAllMasterData({ clear }) }),
  new SyncSettingBean('Sync Notification', { table: MemoDBEnt, reload: () => SyncBloc.syncNotifications({ clear }) }),
  new SyncSettingBean('Sync Events', { table: EventDBEnt, reload: () => SyncBloc.syncEvents({ clear }) }),
  new SyncSettingBean('Clear Data', null),
]

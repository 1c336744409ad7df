import { makeAutoObservable } from 'mobx'
import { database } from '../db/AppDatabase'
import type { SyncSetting } from '../sync/syncSettings'

/** A group of the device's data that the user can load anew. */
export class SyncSettingBean {
  readonly setting: SyncSetting
  lastSync: Date | null
  isSyncing = false

  constructor(setting: SyncSetting) {
    this.setting = setting
    this.lastSync = database().lastSync(setting.table)
    makeAutoObservable(this, { setting: false })
  }

  async sync(): Promise<void> {
    if (this.isSyncing) return
    this.isSyncing = true
    try {
      await this.setting.reload()
    } finally {
      this.isSyncing = false
      this.lastSync = database().lastSync(this.setting.table)
    }
  }
}

import { Collection } from './Collection'
import { sampleAccessories } from './data/accessories'
import { sampleAdvisers } from './data/advisers'
import { sampleSubDealers } from './data/dealers'
import { samplePrices, samplePriceTypes } from './data/prices'
import { type SampleUser, sampleUsers } from './data/users'
import { sampleColors, sampleModelGroups, sampleModelTypes } from './data/vehicles'
import { SyncedCollection } from './SyncedCollection'

/** A signed-in device. */
export interface Session {
  key: string
  username: string
  deviceId: string | null
}

/** A device that can be sent a push. */
export interface PushDevice {
  regId: string
  deviceOs: string | null
  /** Whose device it is, known once the app has registered it after signing in. */
  username: string | null
}

/** Everything the server remembers. Each collection can be read and replaced under /dev/data/ by its name here. */
export type Data = ReturnType<typeof createData>

export function createData() {
  return {
    users: new Collection<SampleUser>('username', sampleUsers),
    sessions: new Collection<Session>('key'),
    pushDevices: new Collection<PushDevice>('regId'),

    advisers: new Collection('userId', sampleAdvisers),
    subDealers: new Collection('subDealerCode', sampleSubDealers),

    modelGroups: synced('modelGroupId', sampleModelGroups),
    modelTypes: synced('modelTypeCode', sampleModelTypes),
    prices: synced('priceId', samplePrices),
    priceTypes: synced('priceListCode', samplePriceTypes),
    colors: synced('id', sampleColors),
    accessories: synced('id', sampleAccessories),
  }
}

function synced<Row extends object>(key: (keyof Row & string) | (keyof Row & string)[], makeSample: () => Row[]) {
  return new SyncedCollection(key, { makeSample })
}

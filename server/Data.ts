import { Collection } from './Collection'
import { sampleAccessories } from './data/accessories'
import { sampleAdvisers } from './data/advisers'
import { sampleBookingPictures } from './data/bookingPictures'
import { sampleBookings } from './data/bookings'
import { sampleBrandModels } from './data/brands'
import { sampleCompanies } from './data/companies'
import { sampleConfigs } from './data/configs'
import { sampleContacts } from './data/contacts'
import { sampleCountryCodes } from './data/countries'
import { sampleSubDealers } from './data/dealers'
import { sampleEvents } from './data/events'
import { sampleActivities, sampleInterests } from './data/history'
import { sampleAnnouncements, sampleMemos } from './data/notices'
import { sampleCities, samplePostcodeMaps } from './data/places'
import { samplePrices, samplePriceTypes } from './data/prices'
import { sampleQuotations } from './data/quotations'
import { sampleSignatures } from './data/signatures'
import { sampleSpecFields, sampleSpecGroups, sampleSpecValues } from './data/specifications'
import { type SampleUser, sampleUsers } from './data/users'
import { sampleColors, sampleModelGroups, sampleModelTypes } from './data/vehicles'
import { SyncedCollection } from './SyncedCollection'
import { TIME, TIME_6, TIME_7 } from './times'

/** A signed-in device. */
export interface Session {
  key: string
  username: string
  deviceId: string | null
}

/** A device that can be sent a push. */
interface PushDevice {
  regId: string
  /** As the sessions on it have it. */
  deviceId: string | null
  deviceOs: string | null
  /** Whose device it is, known once the app has registered it after signing in. */
  username: string | null
}

interface Setting {
  username: string
  settingKey: string
  settingValue: string
}

interface Signature {
  username: string
  /** The picture in Base64. */
  picture: string
}

interface ContactRequest {
  referenceNumber: string
  username: string
  types: string
  title: string
  message: string
  supportType: string
  attachment: string | null
}

interface Survey {
  id: string
  campaignId: string
  username: string
  answers: unknown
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
    brandModels: synced('model', sampleBrandModels),
    cities: synced('id', sampleCities),
    postcodeMaps: synced('id', samplePostcodeMaps),
    countryCodes: synced('id', sampleCountryCodes),
    configs: synced(['type', 'id'], sampleConfigs),

    specGroups: new Collection('specGroupId', sampleSpecGroups),
    specFields: new Collection('specFieldId', sampleSpecFields),
    specValues: new Collection('specValueId', sampleSpecValues),

    memos: synced('memoId', sampleMemos, TIME_6),
    announcements: synced('announcementId', sampleAnnouncements, TIME_6),
    events: synced('campaignId', sampleEvents, TIME_7),

    contacts: synced('leadId', sampleContacts, TIME),
    companies: synced('leadId', sampleCompanies, TIME),
    activities: synced('leadActivityId', sampleActivities, TIME),
    interests: synced('leadInterestId', sampleInterests, TIME),
    bookings: synced('bookingId', sampleBookings, TIME),
    bookingPictures: new Collection(['bookingId', 'name'], sampleBookingPictures),
    quotations: synced('quotationId', sampleQuotations, TIME),

    settings: new Collection<Setting>(['username', 'settingKey']),
    signatures: new Collection<Signature>('username', sampleSignatures),
    contactRequests: new Collection<ContactRequest>('referenceNumber'),
    surveys: new Collection<Survey>('id'),
  }
}

type Key<Row> = keyof Row & string

function synced<Row extends object>(key: Key<Row> | Key<Row>[], makeSample: () => Row[], time?: string) {
  return new SyncedCollection(key, { makeSample, time })
}

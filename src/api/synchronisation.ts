import { isObject } from '../qel/core/isObject'
import {
  DATE,
  DATE_ISO,
  LIST_MAP,
  LIST_OBJECT,
  OBJECT,
  type QELEntField,
  type QELEntFields,
  type QELEntMapper,
  QELEntType,
  type RecordOf,
  record,
  STRING,
} from '../qel/core/QELEnt'
import { CorporateLeadCustomerEnt } from './CorporateLeadCustomer'
import { FleetBookingRequestEnt } from './FleetBookingRequest'
import { LeadCustomerEnt } from './LeadCustomer'
import { LeadActivityEnt, LeadInterestEnt } from './leadHistory'
import { CityEnt, ConfigEnt, CountryCodeEnt, DealerEnt, DealerMerchantEnt, PostcodeMappingEnt } from './masterData'
import { NormalBookingRequestEnt } from './NormalBookingRequest'
import { AnnouncementEnt, EventEnt, MemoEnt } from './notifications'
import { SpecFieldEnt, SpecGroupEnt, SpecValueEnt } from './specifications'
import { SAEnt } from './User'
import { AccessoryEnt, BrandModelEnt, ColorEnt, ModelGroupEnt, ModelTypeEnt, PriceEnt, PriceTypeEnt } from './vehicles'

/** Rows of a table. Each is read only when it is asked for: a first load brings tens of thousands of them. */
export interface Rows<T> extends Iterable<T> {
  readonly length: number
  /** Whether the list made no sense. It has no rows then, but the server may have some. */
  readonly isBroken: boolean
  slice(from: number, to: number): T[]
  /** As the server writes them, also where a row or the whole list cannot be read. */
  raw(): Record<string, unknown>[]
}

/** An empty list says that there are no rows; an absent one, which stays null, says nothing. */
function ROWS<F extends QELEntFields>(mapper: QELEntMapper<F>): QELEntField<Rows<RecordOf<QELEntMapper<F>>>> {
  const list = LIST_MAP as QELEntField<unknown[]>
  const toEntity = (item: unknown) => mapper.toEntity(item)
  const rowsOf = (items: unknown[], isBroken: boolean, raw = items) => ({
    length: items.length,
    isBroken,
    slice: (from: number, to: number) => items.slice(from, to).map(toEntity),
    raw: () => raw.filter(isObject),
    [Symbol.iterator]: () => items.map(toEntity).values(),
  })
  return {
    type: QELEntType.LIST_OBJECT,
    read(value) {
      if (value == null) return null
      try {
        const items = list.read(value)
        return items && rowsOf(items, false)
      } catch {
        return rowsOf([], true, Object.values(value))
      }
    },
    toJson: (rows) => Array.from(rows, (row) => mapper.toJson(row)),
  }
}

// A request names the time since when changes are wanted, null for everything, and brings what the user has entered.

export const MasterDataRequestEnt = record('MasterDataRequest', { lastSyncDate: DATE_ISO })
export interface MasterDataRequest extends RecordOf<typeof MasterDataRequestEnt> {}

export const MasterDataSyncEnt = record('MasterDataSync', {
  lastSyncDate: DATE_ISO,
  modelGroups: ROWS(ModelGroupEnt),
  modelTypes: ROWS(ModelTypeEnt),
  prices: ROWS(PriceEnt),
  accessories: ROWS(AccessoryEnt),
  colors: ROWS(ColorEnt),
  priceTypes: ROWS(PriceTypeEnt),
  cities: ROWS(CityEnt),
  configs: ROWS(ConfigEnt),
  countryCodes: ROWS(CountryCodeEnt),
  postcodeMaps: ROWS(PostcodeMappingEnt),
  brandModels: ROWS(BrandModelEnt),
  dealer: OBJECT(DealerMerchantEnt),
})
export interface MasterDataSync extends RecordOf<typeof MasterDataSyncEnt> {}

export const ModelSpecSyncEnt = record('ModelSpecSync', {
  lastSyncDate: DATE,
  specGroups: ROWS(SpecGroupEnt),
  specFields: ROWS(SpecFieldEnt),
  specValues: ROWS(SpecValueEnt),
})
export interface ModelSpecSync extends RecordOf<typeof ModelSpecSyncEnt> {}

export const SASyncEnt = record('SASync', { saList: ROWS(SAEnt) })
export interface SASync extends RecordOf<typeof SASyncEnt> {}

export const SyncDealerRequestEnt = record('SyncDealerRequest', { dealerCode: STRING })
export interface SyncDealerRequest extends RecordOf<typeof SyncDealerRequestEnt> {}

export const DealerSyncEnt = record('DealerSync', { subDealers: ROWS(DealerEnt) })
export interface DealerSync extends RecordOf<typeof DealerSyncEnt> {}

export const LeadCustomerRequestEnt = record('LeadCustomerRequest', {
  lastSyncDate: DATE, // here 1970 asks for everything
  leadsCustomers: LIST_OBJECT(LeadCustomerEnt),
  salesPersonId: STRING, // another adviser whose contacts are wanted
})
export interface LeadCustomerRequest extends RecordOf<typeof LeadCustomerRequestEnt> {}

export const LeadCustomerSyncEnt = record('LeadCustomerSync', {
  lastSyncDate: DATE,
  leadsCustomers: ROWS(LeadCustomerEnt),
})
export interface LeadCustomerSync extends RecordOf<typeof LeadCustomerSyncEnt> {}

export const CorporateLeadCustomerRequestEnt = record('CorporateLeadCustomerRequest', {
  lastSyncDate: DATE,
  leadsCustomers: LIST_OBJECT(CorporateLeadCustomerEnt),
})
export interface CorporateLeadCustomerRequest extends RecordOf<typeof CorporateLeadCustomerRequestEnt> {}

export const CorporateLeadCustomerSyncEnt = record('CorporateLeadCustomerSync', {
  lastSyncDate: DATE,
  leadsCustomers: ROWS(CorporateLeadCustomerEnt),
})
export interface CorporateLeadCustomerSync extends RecordOf<typeof CorporateLeadCustomerSyncEnt> {}

export const SyncLeadActivityRequestEnt = record('SyncLeadActivityRequest', {
  leadActivities: LIST_OBJECT(LeadActivityEnt),
  lastSyncDate: DATE,
})
export interface SyncLeadActivityRequest extends RecordOf<typeof SyncLeadActivityRequestEnt> {}

export const LeadActivitySyncEnt = record('LeadActivitySync', {
  lastSyncDate: DATE_ISO,
  leadActivities: ROWS(LeadActivityEnt),
  corporateLeadActivities: ROWS(LeadActivityEnt),
})
export interface LeadActivitySync extends RecordOf<typeof LeadActivitySyncEnt> {}

export const LeadInterestRequestEnt = record('LeadInterestRequest', {
  lastSyncDate: DATE,
  leadInterests: LIST_OBJECT(LeadInterestEnt),
})
export interface LeadInterestRequest extends RecordOf<typeof LeadInterestRequestEnt> {}

export const LeadInterestSyncEnt = record('LeadInterestSync', {
  lastSyncDate: DATE_ISO,
  leadInterests: ROWS(LeadInterestEnt),
  corporateLeadInterests: ROWS(LeadInterestEnt),
})
export interface LeadInterestSync extends RecordOf<typeof LeadInterestSyncEnt> {}

export const SyncBookingRequestEnt = record('SyncBookingRequest', {
  bookings: LIST_OBJECT(NormalBookingRequestEnt), // null without any
  lastSyncDate: DATE_ISO,
})
export interface SyncBookingRequest extends RecordOf<typeof SyncBookingRequestEnt> {}

export const SyncFleetBookingRequestEnt = record('SyncFleetBookingRequest', {
  bookings: LIST_OBJECT(FleetBookingRequestEnt),
  lastSyncDate: DATE_ISO,
})
export interface SyncFleetBookingRequest extends RecordOf<typeof SyncFleetBookingRequestEnt> {}

export const BookingSyncEnt = record('BookingSync', {
  lastSyncDate: DATE_ISO,
  bookings: ROWS(NormalBookingRequestEnt),
})
export interface BookingSync extends RecordOf<typeof BookingSyncEnt> {}

export const SyncNotificationRequestEnt = record('SyncNotificationRequest', { lastSyncDate: DATE })
export interface SyncNotificationRequest extends RecordOf<typeof SyncNotificationRequestEnt> {}

export const NotificationSyncEnt = record('NotificationSync', {
  lastSyncDate: DATE_ISO,
  memos: ROWS(MemoEnt),
  announcements: ROWS(AnnouncementEnt),
})
export interface NotificationSync extends RecordOf<typeof NotificationSyncEnt> {}

export const EventSyncEnt = record('EventSync', { lastSyncDate: DATE_ISO, events: ROWS(EventEnt) })
export interface EventSync extends RecordOf<typeof EventSyncEnt> {}

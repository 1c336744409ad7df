import { dateToString } from '../qel/core/QELDTUtil'
import { java, php } from './AppWebService'
import * as records from './synchronisation'

/** Where the tables of the device and the server meet. */
export const SyncService = {
  syncMasterData: (request: records.MasterDataRequest) =>
    php.post('syncMasterData', records.MasterDataRequestEnt.toJson(request), answer(records.MasterDataSyncEnt)),

  syncModelSpecs: () => php.post('syncModelSpecs', null, answer(records.ModelSpecSyncEnt)),

  syncSA: () => php.get('syncSA', answer(records.SASyncEnt)),

  syncDealer: (request: records.SyncDealerRequest) =>
    java.post('dealers/subDealer', records.SyncDealerRequestEnt.toJson(request), answer(records.DealerSyncEnt)),

  syncLeadsCustomers: (request: records.LeadCustomerRequest) =>
    php.post(
      'tulmPlus/syncLeadsCustomers',
      records.LeadCustomerRequestEnt.toJson(request),
      answer(records.LeadCustomerSyncEnt),
    ),

  syncCorporateLeadsCustomers: (request: records.CorporateLeadCustomerRequest) =>
    php.post(
      'CSM/syncCorporateProspect',
      records.CorporateLeadCustomerRequestEnt.toJson(request),
      answer(records.CorporateLeadCustomerSyncEnt),
    ),

  syncLeadActivities: (request: records.SyncLeadActivityRequest) =>
    php.post(
      'syncLeadActivities',
      records.SyncLeadActivityRequestEnt.toJson(request),
      answer(records.LeadActivitySyncEnt),
    ),

  syncLeadInterests: (request: records.LeadInterestRequest) =>
    php.post('syncLeadInterests', records.LeadInterestRequestEnt.toJson(request), answer(records.LeadInterestSyncEnt)),

  syncNormalBooking: (request: records.SyncBookingRequest) =>
    php.post('syncBookings', records.SyncBookingRequestEnt.toJson(request), answer(records.BookingSyncEnt)),

  /** A fleet comes back as one normal booking for each vehicle. */
  syncFleetBooking: (request: records.SyncFleetBookingRequest) =>
    php.post('syncBookings', records.SyncFleetBookingRequestEnt.toJson(request), answer(records.BookingSyncEnt)),

  syncNotifications: (request: records.SyncNotificationRequest) =>
    php.post(
      'syncNotifications',
      records.SyncNotificationRequestEnt.toJson(request),
      answer(records.NotificationSyncEnt),
    ),

  syncEvents: (lastSyncDate: Date | null) =>
    php.get('syncEvents', {
      ...answer(records.EventSyncEnt),
      params: { lastSyncDate: dateToString(lastSyncDate, 'yyyy-MM-dd HH:mm:ss.SSS') },
    }),
}

/** Without an answer, the user learns what is wrong with the connection. */
function answer<M>(data: M) {
  return { data, tellsConnection: true }
}

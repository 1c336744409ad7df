import { dateToString } from '../qel/core/QELDTUtil'
import { java, php } from './AppWebService'
import * as records from './synchronisation'

/** Where the tables of the device and the server meet. */
export const SyncService = {
  syncMasterData: php.posting('syncMasterData', records.MasterDataRequestEnt, answer(records.MasterDataSyncEnt)),

  syncModelSpecs: () => php.post('syncModelSpecs', null, answer(records.ModelSpecSyncEnt)),

  syncSA: () => php.get('syncSA', answer(records.SASyncEnt)),

  syncDealer: java.posting('dealers/subDealer', records.SyncDealerRequestEnt, answer(records.DealerSyncEnt)),

  syncLeadsCustomers: php.posting(
    'tulmPlus/syncLeadsCustomers',
    records.LeadCustomerRequestEnt,
    answer(records.LeadCustomerSyncEnt),
  ),

  syncCorporateLeadsCustomers: php.posting(
    'CSM/syncCorporateProspect',
    records.CorporateLeadCustomerRequestEnt,
    answer(records.CorporateLeadCustomerSyncEnt),
  ),

  syncLeadActivities: php.posting(
    'syncLeadActivities',
    records.SyncLeadActivityRequestEnt,
    answer(records.LeadActivitySyncEnt),
  ),

  syncLeadInterests: php.posting(
    'syncLeadInterests',
    records.LeadInterestRequestEnt,
    answer(records.LeadInterestSyncEnt),
  ),

  syncNormalBooking: php.posting('syncBookings', records.SyncBookingRequestEnt, answer(records.BookingSyncEnt)),

  /** A fleet comes back as one normal booking for each vehicle. */
  syncFleetBooking: php.posting('syncBookings', records.SyncFleetBookingRequestEnt, answer(records.BookingSyncEnt)),

  syncNotifications: php.posting(
    'syncNotifications',
    records.SyncNotificationRequestEnt,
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
  return { data, judgedBy: 'BOTH', tellsConnection: true } as const
}

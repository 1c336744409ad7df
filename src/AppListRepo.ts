import { listItem, type QELListItem } from './qel/ui/QELListItemRepository'

/** The row of every bean that lists show, loaded when a list first shows one. */
export const AppListRepo: readonly QELListItem[] = [
  listItem('LeadBean', () => import('./contacts/leads/LILead').then((file) => file.LILead)),
  listItem('ContactBean', () => import('./contacts/list/LIContact').then((file) => file.LIContact)),
  listItem('TeamPerfLeadsBean', () => import('./dashboards/team/LITeamPerfLeads').then((file) => file.LITeamPerfLeads)),
  listItem('TeamPerfProspectsBean', () =>
    import('./dashboards/team/LITeamPerfProspects').then((file) => file.LITeamPerfProspects),
  ),
  listItem('TeamPerfBookingsBean', () =>
    import('./dashboards/team/LITeamPerfBookings').then((file) => file.LITeamPerfBookings),
  ),
  listItem('AssignedLeadBean', () =>
    import('./dashboards/adviser/LILeadEngagement').then((file) => file.LILeadEngagement),
  ),
  listItem('AssignedProspectBean', () => import('./dashboards/adviser/LISaProspect').then((file) => file.LISaProspect)),
  listItem('LeadCustomerBean', () => import('./contacts/leads/LICustomerLead').then((file) => file.LICustomerLead)),
  listItem('PreBookingCustomerBean', () =>
    import('./bookings/preBookings/LICustomerPreBooking').then((file) => file.LICustomerPreBooking),
  ),
  listItem('SABean', () => import('./contacts/leads/LISaleAdvisor').then((file) => file.LISaleAdvisor)),
  listItem('UserContactBean', () => import('./contacts/LIUserContact').then((file) => file.LIUserContact)),
  listItem('CarModelBean', () => import('./vehicles/models/LICarModel').then((file) => file.LICarModel)),
  listItem('CarModelCompareBean', () =>
    import('./vehicles/compare/LICarCompareModel').then((file) => file.LICarCompareModel),
  ),
  listItem('OptionalAccessoriesBean', () => import('./vehicles/price/LIAccessory').then((file) => file.LIAccessory)),
  listItem('GroupedQuotationBean', () => import('./quotations/list/LIQuotation').then((file) => file.LIQuotation)),
  listItem('PreBookingBean', () => import('./bookings/preBookings/LIPreBooking').then((file) => file.LIPreBooking)),
  listItem('BookingBean', () => import('./bookings/lists/LIBooking').then((file) => file.LIBooking)),
  listItem('ReminderListBean', () => import('./contacts/activities/LIReminder').then((file) => file.LIReminder)),
  listItem('VehicleCatalogueBean', () =>
    import('./vehicles/catalogue/LIVehicleCatalogue').then((file) => file.LIVehicleCatalogue),
  ),
  listItem('NotificationListBean', () => import('./notifications/LINotification').then((file) => file.LINotification)),
  listItem('SyncSettingBean', () => import('./shell/sync/LISyncSetting').then((file) => file.LISyncSetting)),
  listItem('AppDropdownSelectionBean', () =>
    import('./widgets/pickers/LIAppSelection').then((file) => file.LIAppSelection),
  ),
]

import type { ListedBooking } from './bookings/lists/ListedBooking'
import type { PreBookingBean } from './bookings/preBookings/PreBookingBean'
import type { ReminderListBean } from './contacts/activities/ReminderListBean'
import type { LeadBean, LeadCustomerBean } from './contacts/leads/LeadBean'
import type { ContactBean } from './contacts/list/ContactBean'
import type { UserContactBean } from './contacts/UserContactBean'
import type { AssignedLeadBean, AssignedProspectBean } from './dashboards/adviser/adviserContacts'
import type { TeamPerfBookingsBean, TeamPerfLeadsBean, TeamPerfProspectsBean } from './dashboards/team/TeamPerfBeans'
import type { AppDropdownSelectionBean } from './model/AppDropdownSelectionBean'
import type { SABean } from './model/SABean'
import type { NotificationListBean } from './notifications/NotificationListBean'
import type { ListItemTable } from './qel/ui/QELListItemRepository'
import type { GroupedQuotationBean } from './quotations/GroupedQuotationBean'
import type { SyncSettingBean } from './shell/sync/SyncSettingBean'
import type { VehicleCatalogueBean } from './vehicles/catalogue/VehicleCatalogueBean'
import type { CarModelCompareBean } from './vehicles/compare/CarModelCompareBean'
import type { CarModelBean } from './vehicles/models/CarModelBean'
import type { OptionalAccessoriesBean } from './vehicles/models/OptionalAccessoriesBean'

/** Every bean that lists show, by its kind. */
interface Beans {
  LeadBean: LeadBean
  ContactBean: ContactBean
  TeamPerfLeadsBean: TeamPerfLeadsBean
  TeamPerfProspectsBean: TeamPerfProspectsBean
  TeamPerfBookingsBean: TeamPerfBookingsBean
  AssignedLeadBean: AssignedLeadBean
  AssignedProspectBean: AssignedProspectBean
  LeadCustomerBean: LeadCustomerBean
  PreBookingCustomerBean: PreBookingBean
  SABean: SABean
  UserContactBean: UserContactBean
  CarModelBean: CarModelBean
  CarModelCompareBean: CarModelCompareBean
  OptionalAccessoriesBean: OptionalAccessoriesBean
  GroupedQuotationBean: GroupedQuotationBean
  PreBookingBean: PreBookingBean
  BookingBean: ListedBooking
  ReminderListBean: ReminderListBean
  VehicleCatalogueBean: VehicleCatalogueBean
  NotificationListBean: NotificationListBean
  SyncSettingBean: SyncSettingBean
  AppDropdownSelectionBean: AppDropdownSelectionBean
}

/** Where the row of each is loaded from. */
export const AppListRepo: ListItemTable<Beans> = {
  LeadBean: () => import('./contacts/leads/LILead').then((file) => file.LILead),
  ContactBean: () => import('./contacts/list/LIContact').then((file) => file.LIContact),
  TeamPerfLeadsBean: () => import('./dashboards/team/LITeamPerfLeads').then((file) => file.LITeamPerfLeads),
  TeamPerfProspectsBean: () => import('./dashboards/team/LITeamPerfProspects').then((file) => file.LITeamPerfProspects),
  TeamPerfBookingsBean: () => import('./dashboards/team/LITeamPerfBookings').then((file) => file.LITeamPerfBookings),
  AssignedLeadBean: () => import('./dashboards/adviser/LILeadEngagement').then((file) => file.LILeadEngagement),
  AssignedProspectBean: () => import('./dashboards/adviser/LISaProspect').then((file) => file.LISaProspect),
  LeadCustomerBean: () => import('./contacts/leads/LICustomerLead').then((file) => file.LICustomerLead),
  PreBookingCustomerBean: () =>
    import('./bookings/preBookings/LICustomerPreBooking').then((file) => file.LICustomerPreBooking),
  SABean: () => import('./contacts/leads/LISaleAdvisor').then((file) => file.LISaleAdvisor),
  UserContactBean: () => import('./contacts/LIUserContact').then((file) => file.LIUserContact),
  CarModelBean: () => import('./vehicles/models/LICarModel').then((file) => file.LICarModel),
  CarModelCompareBean: () => import('./vehicles/compare/LICarCompareModel').then((file) => file.LICarCompareModel),
  OptionalAccessoriesBean: () => import('./vehicles/price/LIAccessory').then((file) => file.LIAccessory),
  GroupedQuotationBean: () => import('./quotations/list/LIQuotation').then((file) => file.LIQuotation),
  PreBookingBean: () => import('./bookings/preBookings/LIPreBooking').then((file) => file.LIPreBooking),
  BookingBean: () => import('./bookings/lists/LIBooking').then((file) => file.LIBooking),
  ReminderListBean: () => import('./contacts/activities/LIReminder').then((file) => file.LIReminder),
  VehicleCatalogueBean: () => import('./vehicles/catalogue/LIVehicleCatalogue').then((file) => file.LIVehicleCatalogue),
  NotificationListBean: () => import('./notifications/LINotification').then((file) => file.LINotification),
  SyncSettingBean: () => import('./shell/sync/LISyncSetting').then((file) => file.LISyncSetting),
  AppDropdownSelectionBean: () => import('./widgets/pickers/LIAppSelection').then((file) => file.LIAppSelection),
}

declare module './qel/ui/QELListItemRepository' {
  interface ListBeanTable extends Beans {}
}

import type { RouteTable } from './qel/ui/ScreenTable'
import './screens'

export const routes: RouteTable = {
  Login: () => import('./shell/signIn/LoginScreen').then((file) => file.LoginScreen),
  ResetPassword: () => import('./shell/passwords/ResetPasswordScreen').then((file) => file.ResetPasswordScreen),
  CampaignSurvey: () => import('./shell/signIn/CampaignSurveyScreen').then((file) => file.CampaignSurveyScreen),
  Syncing: () => import('./shell/sync/SyncingScreen').then((file) => file.SyncingScreen),
  Home: () => import('./shell/home/HomeScreen').then((file) => file.HomeScreen),
  WebView: () => import('./shell/pages/WebViewScreen').then((file) => file.WebViewScreen),
  AppPdf: () => import('./shell/pages/PdfScreen').then((file) => file.PdfScreen),
  AddUpdateSignature: () => import('./shell/profile/SignatureScreen').then((file) => file.SignatureScreen),
  ContactUs: () => import('./shell/contactUs/ContactUsScreen').then((file) => file.ContactUsScreen),
  Tutorial: () => import('./shell/home/TutorialScreen').then((file) => file.TutorialScreen),
  MyProfile: () => import('./shell/profile/MyProfileScreen').then((file) => file.MyProfileScreen),
  ChangePassword: () => import('./shell/passwords/ChangePasswordScreen').then((file) => file.ChangePasswordScreen),
  SyncSetting: () => import('./shell/sync/SyncSettingScreen').then((file) => file.SyncSettingScreen),
  Notification: () => import('./notifications/NotificationScreen').then((file) => file.NotificationScreen),
  NotificationDetail: () =>
    import('./notifications/NotificationDetailScreen').then((file) => file.NotificationDetailScreen),
  Lead: () => import('./contacts/leads/LeadScreen').then((file) => file.LeadScreen),
  LeadToAssign: () => import('./contacts/leads/LeadToAssignScreen').then((file) => file.LeadToAssignScreen),
  LeadDetail: () => import('./contacts/leads/LeadDetailScreen').then((file) => file.LeadDetailScreen),
  ListingSAAssign: () => import('./contacts/leads/ListingSAAssignScreen').then((file) => file.ListingSAAssignScreen),
  ContactDetail: () => import('./contacts/detail/LeadContactDetailScreen').then((file) => file.LeadContactDetailScreen),
  ContactInterest: () =>
    import('./contacts/interests/ContactInterestScreen').then((file) => file.ContactInterestScreen),
  AddActivity: () => import('./contacts/activities/AddActivityScreen').then((file) => file.AddActivityScreen),
  ActivityDetail: () => import('./contacts/activities/ActivityDetailScreen').then((file) => file.ActivityDetailScreen),
  ActivityHistory: () =>
    import('./contacts/activities/ActivityHistoryScreen').then((file) => file.ActivityHistoryScreen),
  ReminderPage: () => import('./contacts/activities/ReminderPage').then((file) => file.ReminderPage),
  EventDetail: () => import('./contacts/activities/EventScreen').then((file) => file.EventScreen),
  BookingHistory: () => import('./bookings/lists/BookingHistoryScreen').then((file) => file.BookingHistoryScreen),
  QuotationHistory: () =>
    import('./quotations/list/QuotationHistoryScreen').then((file) => file.QuotationHistoryScreen),
  IndividualProspect: () =>
    import('./prospects/individual/IndividualProspectScreen').then((file) => file.IndividualProspectScreen),
  CorporateProspect: () =>
    import('./prospects/corporate/CorporateProspectScreen').then((file) => file.CorporateProspectScreen),
  Quotation: () => import('./quotations/list/QuotationScreen').then((file) => file.QuotationScreen),
  NewQuotation: () => import('./quotations/form/NewQuotationScreen').then((file) => file.NewQuotationScreen),
  QuotationDetails: () =>
    import('./quotations/details/QuotationDetailsScreen').then((file) => file.QuotationDetailsScreen),
  Booking: () => import('./bookings/lists/BookingScreen').then((file) => file.BookingScreen),
  PreBooking: () => import('./bookings/preBookings/PreBookingScreen').then((file) => file.PreBookingScreen),
  PreBookingToAssign: () =>
    import('./bookings/preBookings/PreBookingToAssignScreen').then((file) => file.PreBookingToAssignScreen),
  PreBookingDetail: () =>
    import('./bookings/preBookings/PreBookingDetailScreen').then((file) => file.PreBookingDetailScreen),
  BookingsApproval: () =>
    import('./bookings/approvals/BookingsApprovalScreen').then((file) => file.BookingsApprovalScreen),
  NewNormalBooking: () => import('./bookings/form/NewBookingScreen').then((file) => file.NewNormalBookingScreen),
  NewFleetBooking: () => import('./bookings/form/NewBookingScreen').then((file) => file.NewFleetBookingScreen),
  SubmittedBooking: () =>
    import('./bookings/submitted/SubmittedBookingScreen').then((file) => file.SubmittedBookingScreen),
  AddVehicleFleet: () => import('./vehicles/fleet/AddVehicleFleetScreen').then((file) => file.AddVehicleFleetScreen),
  VehicleCatalogue: () =>
    import('./vehicles/catalogue/VehicleCatalogueScreen').then((file) => file.VehicleCatalogueScreen),
  LoanCalculator: () => import('./vehicles/loan/LoanCalculatorScreen').then((file) => file.LoanCalculatorScreen),
  CompareSheet: () => import('./vehicles/compare/CompareSheetScreen').then((file) => file.CompareSheetScreen),
  TeamPerformance: () => import('./dashboards/team/TeamPerformanceScreen').then((file) => file.TeamPerformanceScreen),
  DealerPerformance: () =>
    import('./dashboards/team/DealerPerformanceScreen').then((file) => file.DealerPerformanceScreen),
  SubDealerPerformance: () =>
    import('./dashboards/team/SubDealerPerformanceScreen').then((file) => file.SubDealerPerformanceScreen),
  AdviserBookings: () =>
    import('./dashboards/adviser/AdviserBookingsScreen').then((file) => file.AdviserBookingsScreen),
  AdviserProspects: () =>
    import('./dashboards/adviser/AdviserProspectsScreen').then((file) => file.AdviserProspectsScreen),
  AdviserLeads: () => import('./dashboards/adviser/AdviserLeadsScreen').then((file) => file.AdviserLeadsScreen),
  AssignedProspect: () =>
    import('./dashboards/adviser/AssignedProspectScreen').then((file) => file.AssignedProspectScreen),
  ScoreCard: () => import('./dashboards/scoreCard/ScoreCardScreen').then((file) => file.ScoreCardScreen),

  Dashboard: () => import('./dashboards/home/DashboardScreen').then((file) => file.DashboardScreen),
  ManagementDashboard: () =>
    import('./dashboards/home/ManagementDashboardScreen').then((file) => file.ManagementDashboardScreen),
  LeadsProspectsContacts: () =>
    import('./contacts/list/LeadsProspectsContactsScreen').then((file) => file.LeadsProspectsContactsScreen),
  TeamPerformanceTab: () => import('./dashboards/team/TeamPerformanceTab').then((file) => file.TeamPerformanceTab),
  Reminder: () => import('./contacts/activities/ReminderScreen').then((file) => file.ReminderScreen),
  MoreMenu: () => import('./shell/home/MoreMenu').then((file) => file.MoreMenu),
}

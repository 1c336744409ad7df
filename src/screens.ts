import type { AskAdvisers } from './contacts/leads/assignDialogs'
import type { LeadBean } from './contacts/leads/LeadBean'
import type { UserContactBean } from './contacts/UserContactBean'
import type { CustomerType } from './model/CustomerType'
import type { DashboardEvFilterBean } from './model/DashboardEvFilterBean'
import type { DashboardMonthBean } from './model/DashboardMonthBean'
import type { DealerBean } from './model/DealerBean'
import type { QuotationStatus } from './model/QuotationStatus'
import type { NotificationType } from './notifications/NotificationListBean'
import type { QuotationBean } from './quotations/QuotationBean'
import type { SaleTerms } from './vehicles/models/SaleTerms'
import type { AddVehicleType } from './vehicles/price/AddVehicleType'
import type { VehicleBean } from './vehicles/price/VehicleBean'

/** Every screen by name, with the properties that it is opened with. routes.ts says where each is loaded from. */
export interface Screens {
  Login: object
  /** Choosing the first password. */
  ResetPassword: object
  /** All that the users of a survey get to see. */
  CampaignSurvey: { address: string }
  /** Brings the device up to date and leads on to the user's home. */
  Syncing: object
  Home: object
  /** One page, or two under the tabs "Video" and "News"; 1 starts on the second. An absent address opens no page. */
  WebView: { title: string; addresses: readonly (string | null)[]; startingTab?: number }
  AppPdf: { title: string; address: string | null }
  AddUpdateSignature: object
  ContactUs: object
  Tutorial: object
  MyProfile: object
  ChangePassword: object
  SyncSetting: object
  /** The tabs are memos, announcements and general notifications. */
  Notification: { initialTab?: number }
  NotificationDetail: { type: NotificationType; id: string }
  /** The leads that a manager assigns. */
  Lead: { evFilter?: DashboardEvFilterBean }
  /** Where a manager ticks new leads to assign them together. */
  LeadToAssign: object
  /** A lead that lies on the server alone, as the list has it. */
  LeadDetail: { lead: LeadBean }
  /**
   * Lets a manager pick the adviser who gets the leads or pre-bookings with these ids. With `askAdvisers`, what a colleague has
   * assigned meanwhile stays with whoever has it; without, it is taken from them.
   */
  ListingSAAssign: { kind: 'lead' | 'pre_booking'; items: readonly string[]; askAdvisers?: AskAdvisers }
  /** All that is known of a contact, and what can be done with it. `showContactDetail` opens it. */
  ContactDetail: { leadId: string }
  AddActivity: { contact?: UserContactBean }
  /** A planned or done activity, which can be deleted. `showActivity` opens it. */
  ActivityDetail: { activityId: string }
  /** The activities of one contact, or of all. */
  ActivityHistory: { contact?: UserContactBean }
  /** The reminders outside of home. */
  ReminderPage: object
  /** A campaign event among the reminders. */
  EventDetail: { campaignId: string }
  /** The cars that a contact is interested in. */
  ContactInterest: { leadId: string }
  BookingHistory: { leadId: string }
  QuotationHistory: { leadId: string }
  /** The forms of a contact: one to change, or a new one. */
  IndividualProspect: { leadId?: string }
  CorporateProspect: { leadId?: string }
  /** Corporate sales see the quotations of one status after another, from this one on. */
  Quotation: { status?: QuotationStatus }
  /** For a contact, or a quotation to change. */
  NewQuotation: { contact?: UserContactBean; quotation?: QuotationBean }
  /** `showQuotation` opens it. */
  QuotationDetails: { quotation: QuotationBean }
  /** The tabs are pre-bookings, submitted bookings and drafts. */
  Booking: {
    initialTab?: number
    month?: DashboardMonthBean | null
    registeredOnly?: boolean
    evFilter?: DashboardEvFilterBean
  }
  /** The pre-bookings that a manager assigns. */
  PreBooking: { evFilter?: DashboardEvFilterBean }
  /** Where a manager ticks new pre-bookings to assign them together. */
  PreBookingToAssign: object
  /** `showPreBooking` opens it. */
  PreBookingDetail: { preBookingId: string }
  BookingsApproval: { month?: DashboardMonthBean | null; evFilter?: DashboardEvFilterBean }
  NewNormalBooking: BookingOrigin
  NewFleetBooking: BookingOrigin
  /** A booking that the server has, or all cars of a fleet. */
  SubmittedBooking: { bookingId: string } | { fleetId: string }
  /**
   * The form of one car of several; absent, it is a new one. The terms are those of the sale that it is for. `onKeep` gets
   * the car as it stands when it may get lost.
   */
  AddVehicleFleet: {
    vehicle?: VehicleBean
    type: AddVehicleType
    terms?: SaleTerms | null
    onKeep?: (vehicle: VehicleBean) => void
  }
  VehicleCatalogue: object
  LoanCalculator: object
  CompareSheet: object
  /** The tabs are leads, prospects and bookings. */
  TeamPerformance: {
    month: DashboardMonthBean | null
    initialTab?: number
    isTestDrive?: boolean
    evFilter?: DashboardEvFilterBean
  }
  /** The tabs are registrations, prospects and bookings; the top management has no prospects. */
  DealerPerformance: {
    month: DashboardMonthBean | null
    initialTab?: number
    isTestDrive?: boolean
    evFilter?: DashboardEvFilterBean
  }
  SubDealerPerformance: {
    dealer: DealerBean
    month: DashboardMonthBean | null
    kind: 'bookings' | 'registrations' | 'prospects' | 'testDrives'
    evFilter?: DashboardEvFilterBean
    isSecondLevel?: boolean
  }
  /** What lies behind an adviser's figure. */
  AdviserBookings: { adviser: AdviserOfFigure; month: DashboardMonthBean | null; evFilter?: DashboardEvFilterBean }
  AdviserProspects: { adviser: AdviserOfFigure; month: DashboardMonthBean | null; isTestDrive?: boolean }
  AdviserLeads: { adviser: AdviserOfFigure; month: DashboardMonthBean | null; evFilter?: DashboardEvFilterBean }
  /** An adviser's prospect, as managers see one. `showContactDetail` opens it. */
  AssignedProspect: { leadId: string }
  ScoreCard: object

  // Parts of the home screens.
  Dashboard: { onTabChange?: (tab: number) => void; onMonthChange?: (month: DashboardMonthBean) => void }
  ManagementDashboard: object
  LeadsProspectsContacts: {
    customerType: CustomerType
    month?: DashboardMonthBean | null
    evFilter: DashboardEvFilterBean
  }
  TeamPerformanceTab: { month: DashboardMonthBean }
  Reminder: object
  MoreMenu: object
}

/** The id says who it is. The name counts only when that leads nowhere: two advisers may share it. */
export interface AdviserOfFigure {
  readonly referenceId: string | null
  readonly name: string | null
}

/** What the form of a booking opens with; a new one when nothing is named. */
export interface BookingOrigin {
  /** The contact who buys. */
  leadId?: string
  /** The quotation that is accepted. */
  quotation?: QuotationBean
  draftId?: string
  preBookingId?: string
  /** A booking that was sent and is to be changed, or a fleet. */
  bookingId?: string
  fleetId?: string
}

/** What screens are closed with when they have done their work. */
interface Results {
  AddUpdateSignature: true
  AddVehicleFleet: VehicleBean
  ContactUs: true
  /** The lead or what was to be assigned has an adviser now. */
  LeadDetail: true
  ListingSAAssign: true
  /** The booking was sent. */
  NewNormalBooking: true
  NewFleetBooking: true
  /** The quotation was sent. */
  NewQuotation: true
  /** The booking was decided on, or changed and sent again. */
  SubmittedBooking: true
}

declare module './qel/ui/ScreenTable' {
  interface ScreenTable extends Screens {}
  interface ScreenResults extends Results {}
}

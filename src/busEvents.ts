import type { PushSubject } from './user/openedPush'

/** What features announce on the event bus, by its code, with what comes along. */
interface Events extends Record<PushSubject, readonly string[] | null> {
  /** The names of the tables that have new rows. */
  Synced: readonly string[]
  /** The server has ended the session. */
  E0010: 'Timeout'
  /** The server wants a newer app. */
  E0400: 'Outdated'
  REFRESH_CONTACTS: null
  REFRESH_EVENTS: null
  /** The lists of quotations load anew. */
  REFERSH_QUOTATION: null
  /** The number of quotations at home may be another. */
  REFRESH_QUOTATION_COUNT: null
  /** The month's figures at home may be others. */
  RefreshDashboardData: null
  NewBookingDraft: null
  DeleteBookingDraft: null
  /** Leads or pre-bookings may have an adviser now. Those with these ids surely have. The source says which of the two. */
  assign: readonly string[] | 'ALL'
  /** Notifications have come, or were read. */
  NotiRead: 0
}

declare module './qel/core/QELBusEvent' {
  interface BusEventTable extends Events {}
}

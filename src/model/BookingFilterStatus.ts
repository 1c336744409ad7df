/** The tabs of the booking list; drafts are those on the device. */
export type BookingFilterStatus = 'SUBMITTED' | 'DRAFT' | 'PRE_BOOKING'

/** Whether the pre-bookings of a list have been given to a sales adviser. */
export type PreBookingType = 'UNASSIGNED' | 'ASSIGNED'

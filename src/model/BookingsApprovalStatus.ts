import { BookingStatus } from './BookingStatus'
import { type CodeOf, codeSet } from './codeSet'

/** The tabs of the sales manager's approvals, each with the codes of the bookings that it lists. */
export const BookingsApprovalStatus = codeSet('BookingsApprovalStatus', {
  APPROVED: { bookingStatuses: [BookingStatus.NEW.value, BookingStatus.TULM_SM_APPROVED.value] },
  PENDING: { bookingStatuses: [BookingStatus.TULM_PENDING_APPROVAL.value] },
  REJECTED: { bookingStatuses: [BookingStatus.TULM_SM_REJECTED.value] },
})
export type BookingsApprovalStatus = CodeOf<typeof BookingsApprovalStatus>

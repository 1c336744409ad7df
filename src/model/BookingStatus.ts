import { type CodeOf, codeSet, parseCode } from './codeSet'
import { color } from './color'

const good = color('quotationApproved')
const waiting = color('quotationPending')
const bad = color('quotationRejected')
const settled = color('textGray')

/** Where a booking stands. Those with "TULM" are steps of the app's own approval, before the dealer's system has it. */
export const BookingStatus = codeSet('BookingStatus', {
  NEW: { value: 'NEW', display: 'New', color: good },
  PENDING: { value: 'PEN', display: 'Pending', color: waiting },
  REGISTERED: { value: 'REG', display: 'Registered', color: settled },
  REJECTED: { value: 'REJ', display: 'Rejected', color: bad },
  RENEW: { value: 'RNW', display: 'Renew', color: good },
  VOID: { value: 'VID', display: 'Void', color: settled },
  WIP: { value: 'WIP', display: 'WIP', color: settled },
  ALLOCATED: { value: 'ALO', display: 'Allocated', color: waiting },
  TULM_PENDING_APPROVAL: { value: 'TULM_WAIT', display: 'Pending Approval', color: waiting },
  TULM_PENDING_SIGNATURE: { value: 'TULM_PENDING_SIGNATURE', display: 'Pending Signature', color: waiting },
  TULM_SM_APPROVED: { value: 'TULM_SM_APPROVED', display: 'Pending LOU DMS', color: good },
  TULM_SM_REJECTED: { value: 'TULM_SM_REJECTED', display: 'SM Rejected', color: bad },
  TULM_VOID: { value: 'TULM_VID', display: 'TULM VOID', color: settled },
  /** Made online by the customer. */
  PRE_BOOKING: { value: 'PRE_BOOKING', display: 'Pre-Booking', color: settled },
  /** Kept on this device only. */
  DRAFT: { value: 'DRAFT', display: 'Draft', color: settled },
})
export type BookingStatus = CodeOf<typeof BookingStatus>

export function bookingStatusFromString(text: string | null | undefined): BookingStatus {
  return parseCode(Object.values(BookingStatus), text, BookingStatus.TULM_PENDING_APPROVAL)
}

const { TULM_PENDING_APPROVAL, TULM_PENDING_SIGNATURE, TULM_SM_REJECTED, PRE_BOOKING } = BookingStatus
const OPEN: readonly BookingStatus[] = [TULM_PENDING_APPROVAL, TULM_PENDING_SIGNATURE, TULM_SM_REJECTED, PRE_BOOKING]

/**
 * Whether a booking, or a fleet with all of its cars, has gone on to the dealer's system, where sending it again would undo
 * the approval.
 */
export function isSettled(cars: readonly { readonly bookingStatus: string | null }[]): boolean {
  return cars.length > 0 && !cars.some(({ bookingStatus }) => OPEN.includes(bookingStatusFromString(bookingStatus)))
}

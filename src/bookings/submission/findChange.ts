import { BookingStatus, isSettled } from '../../model/BookingStatus'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { errorText } from '../../qel/core/logQEL'
import { SyncBloc } from '../../sync/SyncBloc'
import type { BookingBean } from '../BookingBean'
import { getSubmittedBookingDetails } from '../begin/getSubmittedBookingDetails'
import { getSubmittedRows } from '../bookingRows'

/** What others have made of a booking since the user's was read. */
export interface Change {
  /** As the server has it; null when the user has it no more. */
  readonly now: BookingBean | null
  readonly reason: string
  /** Nothing can be sent over it. */
  readonly isFinal: boolean
}

/** Asks the server what has become of a booking. Without data nothing has changed; a failure says that nobody knows. */
export async function findChange(booking: BookingBean): Promise<DataResult<Change | null>> {
  try {
    const { success, message } = await SyncBloc.syncNormalBooking()
    return success ? succeeded(await readChange(booking)) : failed(`Nothing was sent. ${message ?? ''}`)
  } catch (error) {
    return failed(`Nothing was sent. ${errorText(error)}`)
  }
}

async function readChange(booking: BookingBean): Promise<Change | null> {
  const { isFleet, fleetId, bookingId, bookingStatus, salesPersonId, knownStates } = booking
  const now = await getSubmittedBookingDetails((isFleet && fleetId) || bookingId, isFleet)
  // An earlier try of a new booking has not arrived.
  if (!now && bookingStatus === BookingStatus.DRAFT) return null
  if (now?.knownStates?.some((state) => knownStates?.includes(state))) return null
  if (!now || (salesPersonId && now.salesPersonId !== salesPersonId)) {
    const what = bookingStatus === BookingStatus.PRE_BOOKING ? 'pre-booking' : 'booking'
    return { now, reason: `This ${what} was given to somebody else meanwhile.`, isFinal: true }
  }
  if (!isSettled(await getSubmittedRows(booking))) {
    return { now, reason: 'This booking was changed meanwhile.', isFinal: false }
  }
  const isApproved = [BookingStatus.TULM_SM_APPROVED, BookingStatus.NEW].includes(now.bookingStatus)
  const what = isApproved ? 'was approved meanwhile' : `has the status "${now.bookingStatus.display}" meanwhile`
  return { now, reason: `This booking ${what} and can no longer be changed.`, isFinal: true }
}

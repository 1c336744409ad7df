import type { BookingDB } from '../../db/bookings'
import { BookingStatus } from '../../model/BookingStatus'
import { compareTexts } from '../../qel/core/compareTexts'
import { md5 } from '../../qel/core/md5'
import type { VehicleBean } from '../../vehicles/price/VehicleBean'
import type { BookingBean } from '../BookingBean'
import { toFleetBookingRequest, toNormalBookingRequest } from './bookingRequests'

/**
 * What a booking says and what was decided on it, in short. Read from the server again it is the same, unless somebody
 * has changed something.
 */
export function stateOf(booking: BookingBean): Promise<string> {
  return digest(booking, ({ bookingStatus }) => [
    bookingStatus?.value,
    bookingStatus === BookingStatus.TULM_SM_REJECTED ? booking.reason : null,
  ])
}

/** The state that the booking has once the server has taken it as it is, or of a fleet only some `cars`. */
export function stateOnceSent(booking: BookingBean, cars?: readonly BookingDB[]): Promise<string> {
  const { TULM_PENDING_APPROVAL, TULM_PENDING_SIGNATURE } = BookingStatus
  const status = booking.isDigitalSign ? TULM_PENDING_SIGNATURE : TULM_PENDING_APPROVAL
  const isTaken = (id: string | null) => !cars || cars.some(({ bookingId }) => bookingId === id)
  return digest(booking, () => [status.value, null], isTaken)
}

/** What differs with each try or day, and the numbers that the server gives. */
const PASSING = ['bookingDate', 'createdDate', 'modifiedDate', 'age', 'bookingNo', 'bookingReferenceNo']

async function digest(
  booking: BookingBean,
  decisionOn: (car: VehicleBean) => unknown,
  isTaken: (bookingId: string | null) => boolean = () => true,
): Promise<string> {
  const requests = booking.isFleet
    ? ((await toFleetBookingRequest(booking)).modals ?? [])
    : [await toNormalBookingRequest(booking)]
  const cars = requests
    .map((request, index) => ({ ...request, bookingStatus: decisionOn(booking.vehicles[index] as VehicleBean) }))
    .filter(({ bookingId }) => isTaken(bookingId))
    .sort((one, other) => compareTexts(one.bookingId, other.bookingId)) // the rows of a fleet come in any order
  const isPassing = (name: string) => PASSING.includes(name)
  const text = JSON.stringify([booking.leadId, cars], (name, value) => (isPassing(name) ? undefined : value || null))
  return md5(text.toLowerCase()) // some servers write names in capitals
}

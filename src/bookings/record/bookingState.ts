import type { BookingDB } from '../../db/bookings'
import { BookingStatus } from '../../model/BookingStatus'
import { compareTexts } from '../../qel/core/compareTexts'
import { md5 } from '../../qel/core/md5'
import type { VehicleBean } from '../../vehicles/price/VehicleBean'
import type { BookingBean } from '../BookingBean'
import { toFleetBookingRequest, toNormalBookingRequest } from './bookingRequests'

/**
 * What a booking says and what was decided on it, in short: in today's form, and in that of older drafts. Read from the
 * server again both are the same, unless somebody has changed something. Whoever knows one of them knows the booking.
 */
export async function statesOf(booking: BookingBean): Promise<string[]> {
  const text = await describe(booking, ({ bookingStatus }) => [
    bookingStatus?.value,
    bookingStatus === BookingStatus.TULM_SM_REJECTED ? booking.reason : null,
  ])
  // Older drafts know the text with its empty fields. Once bookings have one more field, none matches: then it can go.
  return [digest(text), md5(text)]
}

/** The state that the booking has once the server has taken it as it is, or of a fleet only some `cars`. */
export async function stateOnceSent(booking: BookingBean, cars?: readonly BookingDB[]): Promise<string> {
  const { TULM_PENDING_APPROVAL, TULM_PENDING_SIGNATURE } = BookingStatus
  const status = booking.isDigitalSign ? TULM_PENDING_SIGNATURE : TULM_PENDING_APPROVAL
  const isTaken = (id: string | null) => !cars || cars.some(({ bookingId }) => bookingId === id)
  return digest(await describe(booking, () => [status.value, null], isTaken))
}

/** What differs with each try or day, and the numbers that the server gives. */
const PASSING = ['bookingDate', 'createdDate', 'modifiedDate', 'age', 'bookingNo', 'bookingReferenceNo']

async function describe(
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
  return text.toLowerCase() // some servers write names in capitals
}

/** Without what is empty: so is a field that a new version of the app adds, in all bookings that were made before. */
function digest(text: string): string {
  const filled = JSON.parse(text, (name, value) => (name && isEmpty(value) ? undefined : value)) // the whole has no name
  return md5(JSON.stringify(filled))
}

/** Whether a field is sent like this while nobody has filled it in: an amount as nothing, a tick as "0" or "NO". */
function isEmpty(value: unknown): boolean {
  if (typeof value === 'object') return Object.keys(value ?? {}).length === 0
  return /^(0(\.0+)?|no)$/.test(`${value}`)
}

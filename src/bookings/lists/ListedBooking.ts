import type { ListedBookingDB, ListedBookingDraftDB } from '../../db/bookings'
import { withoutDash } from '../../forms/names'
import { categoryFromString } from '../../model/BookingCategory'
import { type BookingStatus, bookingStatusFromString } from '../../model/BookingStatus'
import { type BookingType, bookingTypeFromString } from '../../model/BookingType'
import { type PaymentMethod, paymentMethodFromString } from '../../model/PaymentMethod'
import { compareTexts } from '../../qel/core/compareTexts'
import { getBookingDisplayName } from '../bookingTexts'

/**
 * A booking as lists show it. The form's bean watches each of its fields for changes: to make thousands of them would
 * take longer than to read the bookings.
 */
export interface ListedBooking {
  readonly kind: 'BookingBean'
  readonly bookingId: string
  /** Shared by the cars of a fleet, each of which is a booking of its own. */
  readonly fleetId: string | null
  readonly bookingType: BookingType
  /** How many cars the fleet has. */
  readonly vehicleCount: number
  readonly bookingStatus: BookingStatus
  readonly callingName: string
  /** Who buys, as the form names them. */
  readonly displayName: string
  readonly interestedModels: string | null
  readonly bookingNo: string | null
  readonly bookingReferenceNo: string | null
  readonly paymentMethod: PaymentMethod
  readonly evStatus: boolean
  readonly bookingDate: Date | null
  readonly createdDate: Date | null
  /** The adviser, where the list tells whose booking it is. */
  readonly saName?: string | null
}

type Row = ListedBookingDB | ListedBookingDraftDB

/** What the rows of a list show, in their order. `advisers` are the names by the identity numbers, where they are told. */
export function listBookings(
  rows: readonly Row[],
  advisers?: ReadonlyMap<string | null, string | null>,
): ListedBooking[] {
  const sizes = new Map<string | null, number>()
  for (const { fleetId } of rows) if (fleetId) sizes.set(fleetId, (sizes.get(fleetId) ?? 0) + 1)

  return rows.map((row) => {
    const callingName = withoutDash(row.callingName) || row.compName || '-'
    const displayName = getBookingDisplayName({ ...row, category: categoryFromString(row.category) })
    return {
      kind: 'BookingBean',
      bookingId: row.bookingId ?? '',
      fleetId: row.fleetId || null,
      bookingType: bookingTypeFromString(row.bookingType),
      vehicleCount: ('vehicles' in row ? (row.vehicles ?? []).length : sizes.get(row.fleetId)) ?? 1,
      bookingStatus: bookingStatusFromString(row.bookingStatus),
      callingName,
      // A draft may have been left before the names were asked for.
      displayName: displayName === '-' ? callingName.toUpperCase() : displayName,
      interestedModels: row.interestedModels || row.modelGroup || row.modelTypeCode,
      bookingNo: row.bookingNo,
      bookingReferenceNo: row.bookingReferenceNo,
      paymentMethod: paymentMethodFromString(row.paymentMode),
      evStatus: row.evStatus === true,
      bookingDate: row.bookingDate,
      createdDate: row.createdDate,
      saName: advisers && (advisers.get(row.salesPersonId) ?? null),
    }
  })
}

/** Leaves the first car of each fleet, whose row stands for all. */
export function groupBookings(bookings: readonly ListedBooking[]): ListedBooking[] {
  const fleets = new Set<string>()
  return bookings.filter(({ fleetId }) => {
    if (!fleetId) return true
    const isFirst = !fleets.has(fleetId)
    fleets.add(fleetId)
    return isFirst
  })
}

/** The last created come first. The cars of a fleet keep their order, whatever the last synchronisation brought. */
export function sortByCreation(bookings: readonly ListedBooking[]): ListedBooking[] {
  return [...bookings].sort(
    (one, other) => Number(other.createdDate) - Number(one.createdDate) || compareTexts(one.bookingId, other.bookingId),
  )
}

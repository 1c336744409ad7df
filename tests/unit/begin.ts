import { beginBooking } from '../../src/bookings/begin/beginBooking'
import type { BookingType } from '../../src/model/BookingType'
import type { BookingOrigin } from '../../src/screens'

/** Begins a booking as its form does, and fails when there is nothing to begin with. */
export async function begin(type: BookingType, origin: BookingOrigin = {}) {
  const { data, message } = await beginBooking(type, origin)
  if (!data) throw new Error(`${message}`)
  return data
}

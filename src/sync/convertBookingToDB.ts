import type { NormalBookingRequest } from '../api/NormalBookingRequest'
import { type BookingDB, BookingDBEnt } from '../db/bookings'
import { fromCents, toCents } from '../qel/core/QELMoneyUtil'
import { match } from '../qel/core/QELStringUtil'

/** A booking as the device keeps it. Some columns hold another field than their name says; screens rely on it. */
export function convertBookingToDB(booking: NormalBookingRequest): BookingDB {
  return BookingDBEnt.newInstance({
    ...booking,
    ...feesOf(booking),
    dealerTaxIndicator: '',
    priceType: booking.priceStructure,
    priceStructure: booking.specialSalesCat,
    specialSalesCat: null,
  })
}

/** What was paid in cash and what online. The server's booking fee is the total of both. */
function feesOf({ paymentMode, bookingFee, ePaymentAmount }: NormalBookingRequest): Partial<BookingDB> {
  if (match(paymentMode, 'normal') || match(paymentMode, 'cash')) return { ePaymentAmount: '' }
  if (match(paymentMode, 'e-Payment')) return { bookingFee: '' }
  if (!match(paymentMode, 'both')) return {}
  return { bookingFee: fromCents((toCents(bookingFee) ?? 0n) - (toCents(ePaymentAmount) ?? 0n)) }
}

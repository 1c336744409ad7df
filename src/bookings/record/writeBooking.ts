import { writeChoices } from '../../forms/recordFields'
import { pick } from '../../qel/core/pick'
import { getLoggedInProfile } from '../../user/UserBloc'
import type { BookingBean } from '../BookingBean'
import { CHOICES, DELIVERY, TEXTS } from './bookingFields'
import { writeNumbers } from './bookingNumbers'
import type { BookingRecord } from './bookingRecord'

/** What a booking is stored and sent with, but for its cars. */
export async function writeBooking(booking: BookingBean): Promise<Partial<BookingRecord>> {
  const user = await getLoggedInProfile()
  const { bookingId, isFleet, fleetId, callingName, selectedContact, icNumber, compName } = booking
  return {
    ...pick(booking, TEXTS),
    ...writeChoices(CHOICES, booking),
    ...(!isFleet && writeChoices(DELIVERY, booking)),
    ...writeNumbers(booking),
    bookingId,
    bookingType: isFleet ? 'Fleet' : 'Normal',
    fleetId: isFleet ? fleetId || bookingId : null,
    callingName: callingName || (selectedContact?.name ?? null),
    icNumber: icNumber?.replaceAll('-', '') ?? null,
    compName: compName?.replace(/\r?\n/g, ' ') ?? null,
    salesPersonId: booking.salesPersonId || (user?.icNumber ?? null),
    salesManagerId: booking.salesManagerId || (user?.profile?.salesManagerId ?? null),
    isDigitalSign: booking.isDigitalSign ? '1' : '0',
    pdpaIndicator: booking.pdpaIndicator ? 'YES' : 'NO',
    refDealer: booking.refDealer?.value ?? '',
  }
}

import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { sampleBookings } from './bookings'

/** What a customer's identity card looks like, or how they signed on the adviser's device. */
export interface BookingPicture {
  bookingId: string
  name: string
  /** In Base64. */
  picture: string
}

export const PICTURES = ['nric_front', 'nric_back', 'signature']

export function sampleBookingPictures(): BookingPicture[] {
  const files = PICTURES.map((name) => ({
    name,
    picture: readFileSync(join(import.meta.dirname, `../files/pictures/${name}.png`)).toString('base64'),
  }))
  return sampleBookings().flatMap(({ bookingId, isDigitalSign }) =>
    files
      .filter(({ name }) => name !== 'signature' || isDigitalSign !== '1')
      .map((file) => ({ bookingId: bookingId ?? '', ...file })),
  )
}

import { match } from '../qel/core/QELStringUtil'

/** One vehicle, or several for one buyer. */
export type BookingType = 'NORMAL' | 'FLEET'

export function bookingTypeFromString(text: string | null | undefined): BookingType {
  return match(text, 'FLEET') ? 'FLEET' : 'NORMAL'
}

import { getGenderByIc, getSalutationByIc } from '../masterdata/personLists'
import { dateToString } from '../qel/core/QELDTUtil'
import { match } from '../qel/core/QELStringUtil'
import type { BookingBean } from './BookingBean'
import { isForeigner } from './bookingChecks'
import {
  addDashToNRIC,
  getBirthDateFromIcNo,
  getCalculatedAgeFromDOB,
  getGenderFromIcNo,
  readsAsNRIC,
} from './identity'

/** The buyer's gender as far as the identity number tells it. */
export function getGenderOfBuyer({ jpjOwnerCategory, icNumber }: BookingBean): 'male' | 'female' | null {
  return readsAsNRIC(jpjOwnerCategory) ? getGenderFromIcNo(icNumber) : null
}

/** A number that is typed tells how its owner is addressed. Later the user may choose another salutation. */
export function typeIcNumber(booking: BookingBean, number: string): void {
  booking.icNumber = number
  const gender = getGenderOfBuyer(booking)
  if (!gender) return
  booking.salutation = getSalutationByIc(gender)
  booking.gender = getGenderByIc(gender)
}

/** The number is complete: it tells the birth date, and gets its dashes. */
export function leaveIcNumber(booking: BookingBean): void {
  const { icNumber, jpjOwnerCategory } = booking
  if (!icNumber || !readsAsNRIC(jpjOwnerCategory)) return
  const birth = getBirthDateFromIcNo(icNumber)
  if (birth) enterBirthDate(booking, birth)
  booking.icNumber = addDashToNRIC(icNumber)
}

export function enterBirthDate(booking: BookingBean, birth: Date): void {
  booking.dateOfBirth = dateToString(birth, 'yyyy-MM-dd')
  booking.age = `${getCalculatedAgeFromDOB(birth)}`
}

/** What the owner category says of it, unless the booking says more, such as "Singaporean". */
export function getNationality(booking: BookingBean): string {
  const { nationality } = booking
  const [said, denied] = isForeigner(booking) ? ['Non-Malaysian', 'Malaysian'] : ['Malaysian', 'Non-Malaysian']
  return nationality?.trim() && !match(nationality, denied) ? nationality : said
}

import { getGenderByIc, getSalutationByIc } from '../masterdata/personLists'
import { isCompany } from '../model/BookingCategory'
import { BookingJPJOwnerCategory, identityFieldOf } from '../model/BookingJPJOwnerCategory'
import { dateToString } from '../qel/core/QELDTUtil'
import { configField } from '../qel/core/QELGlobalConfig'
import { match } from '../qel/core/QELStringUtil'
import type { BookingBean } from './BookingBean'

type OwnerCategory = Parameters<typeof identityFieldOf>[0]

/** Whether an owner's number tells the birth date and the gender. Police and army have such numbers, too. */
export function readsAsNRIC(category: OwnerCategory): boolean {
  return identityFieldOf(category).label.includes('NRIC')
}

/** The way people write it: 900101-14-5678. Other numbers stay as they are. */
export function addDashToNRIC(number: string): string {
  return number.length === 12 ? `${number.slice(0, 6)}-${number.slice(6, 8)}-${number.slice(8)}` : number
}

/** Null when the number begins with no date. Two digits that lie ahead of this year are those of the last century. */
export function getBirthDateFromIcNo(number: string): Date | null {
  const [, year, month, day] = /^(\d\d)(\d\d)(\d\d)/.exec(number) ?? []
  if (!year || number.replaceAll('-', '').length !== 12) return null
  const thisYear = new Date().getFullYear()
  const inThisCentury = thisYear - (thisYear % 100) + Number(year)
  const date = new Date(inThisCentury - (inThisCentury > thisYear ? 100 : 0), Number(month) - 1, Number(day))
  return date.getMonth() === Number(month) - 1 && date.getDate() === Number(day) ? date : null
}

export function getCalculatedAgeFromDOB(birth: Date): number {
  const today = new Date()
  const months = today.getMonth() - birth.getMonth()
  const isBirthdayAhead = months < 0 || (months === 0 && today.getDate() < birth.getDate())
  return today.getFullYear() - birth.getFullYear() - Number(isBirthdayAhead)
}

/** The last digit is odd for men. Null as long as the number is not complete. */
export function getGenderFromIcNo(number: string | null): 'male' | 'female' | null {
  const last = /^.{11}(?:..)?(\d)$/.exec(number ?? '')?.[1]
  return last ? (Number(last) % 2 ? 'male' : 'female') : null
}

export const isForeigner = ({ jpjOwnerCategory }: BookingBean) =>
  jpjOwnerCategory?.value === BookingJPJOwnerCategory.NON_MALAYSIAN.value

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

/** Nobody is asked for it: it follows from the owner category, unless the booking says more, such as "Singaporean". */
export function fillNationality(booking: BookingBean): void {
  if (!isCompany(booking.category?.payload)) booking.nationality = getNationality(booking)
}

function getNationality(booking: BookingBean): string {
  const { nationality } = booking
  const [said, denied] = isForeigner(booking) ? ['Non-Malaysian', 'Malaysian'] : ['Malaysian', 'Non-Malaysian']
  return nationality?.trim() && !match(nationality, denied) ? nationality : said
}

const pictureUrl = (bookingId: string, file: string) =>
  `${configField('baseURLImage')}bookings/${encodeURIComponent(bookingId)}/${file}.png`

export const getNRICFrontImageUrl = (bookingId: string) => pictureUrl(bookingId, 'nric_front')
export const getNRICBackImageUrl = (bookingId: string) => pictureUrl(bookingId, 'nric_back')
export const getSignatureImageUrl = (bookingId: string) => pictureUrl(bookingId, 'signature')

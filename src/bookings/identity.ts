import { identityFieldOf } from '../model/BookingJPJOwnerCategory'
import { configField } from '../qel/core/QELGlobalConfig'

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

const pictureUrl = (bookingId: string, file: string) =>
  `${configField('baseURLImage')}bookings/${encodeURIComponent(bookingId)}/${file}.png`

export const getNRICFrontImageUrl = (bookingId: string) => pictureUrl(bookingId, 'nric_front')
export const getNRICBackImageUrl = (bookingId: string) => pictureUrl(bookingId, 'nric_back')
export const getSignatureImageUrl = (bookingId: string) => pictureUrl(bookingId, 'signature')

import { match } from '../qel/core/QELStringUtil'

const MALAYSIA = '+60'

/** How many digits a Malaysian number has, judged by its beginning. It is written without its leading zero. */
function digitsOf(number: string): number {
  if (number.startsWith('11')) return 10
  return /^(1\d|[23])/.test(number) ? 9 : 8
}

export function isMobileNumberValid(countryCode: string | null, number: string | null): boolean {
  if (!countryCode || !number) return false
  const digits = number.replaceAll('-', '')
  if (!match(countryCode, MALAYSIA)) return digits.length >= 5 && digits.length <= 15
  return digits.length === digitsOf(digits)
}

/** The number of digits that a form asks for while the number is typed: 8 until the beginning tells more. */
export function expectedMobileDigits(countryCode: string | null, number: string | null): number {
  return countryCode !== MALAYSIA || !number || /^(.|1.)$/.test(number) ? 8 : digitsOf(number)
}

/** Sets the area or network code apart: 12-3456789. */
export function checkAndAddDashToMobileNo(number: string | null): string | null {
  if (!number || number.length <= 3 || number.includes('-')) return number
  const at = /^[18]/.test(number) ? 2 : 1
  return `${number.slice(0, at)}-${number.slice(at)}`
}

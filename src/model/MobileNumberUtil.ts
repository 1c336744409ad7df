import { match } from '../qel/core/QELStringUtil'

const MALAYSIA = '+60'

/** How many digits a Malaysian number has, judged by its beginning. It is written without its leading zero. */
function digitsOf(number: string): number {
  if (number.startsWith('11')) return 10
  return /^(1\d|[23])/.test(number) ? 9 : 8
}

/**
 * The number behind the country's code. In Malaysia people write a zero before it, and pasted numbers bring the code along;
 * no number begins with 60 there.
 */
export function withoutPrefix(countryCode: string | null, number: string): string {
  return match(countryCode, MALAYSIA) ? number.replace(/^(00)?(60)?0?/, '') : number
}

export function isMobileNumberValid(countryCode: string | null, number: string | null): boolean {
  if (!countryCode || !number) return false
  const digits = number.replaceAll('-', '')
  if (!match(countryCode, MALAYSIA)) return digits.length >= 5 && digits.length <= 15
  return digits.length === digitsOf(digits)
}

/** The number of digits that a form asks for while the number is typed: 8 until the beginning tells more. */
export function expectedMobileDigits(countryCode: string | null, number: string | null): number {
  const digits = withoutPrefix(countryCode, number ?? '')
  return countryCode !== MALAYSIA || /^(|.|1.)$/.test(digits) ? 8 : digitsOf(digits)
}

/** Sets the area or network code apart: 12-3456789. */
export function checkAndAddDashToMobileNo(number: string | null): string | null {
  if (!number || number.length <= 3 || number.includes('-')) return number
  const at = /^[18]/.test(number) ? 2 : 1
  return `${number.slice(0, at)}-${number.slice(at)}`
}

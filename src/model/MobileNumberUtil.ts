import { match } from '../qel/core/QELStringUtil'

const MALAYSIA = '+60'
const LENGTH_ABROAD = { min: 5, max: 15 }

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

/**
 * The digits of a text, without the country's code where that stands before them after a "+": the longest one that fits.
 * Digits alone name no country, since 65123456 is a Malaysian number.
 */
export function splitNumber<Code extends { readonly value: string | null }>(
  text: string,
  codes: readonly Code[] | null,
): { readonly code: Code | null; readonly number: string } {
  const digits = text.replace(/\D/g, '')
  const abroad = `+${digits}`
  if (!codes || !/^\D*\+/.test(text)) return { code: null, number: digits }
  const lengthOf = ({ value }: Code) => (value && abroad.startsWith(value) ? value.length : 0)
  const [code] = codes.filter(lengthOf).sort((a, b) => lengthOf(b) - lengthOf(a))
  if (code) return { code, number: abroad.slice(lengthOf(code)) }
  // The code may still be on its way.
  return { code: null, number: codes.some(({ value }) => value?.startsWith(abroad)) ? abroad : digits }
}

export function isMobileNumberValid(countryCode: string | null, number: string | null): boolean {
  if (!countryCode || !number) return false
  const digits = number.replaceAll('-', '')
  if (!match(countryCode, MALAYSIA)) return digits.length >= LENGTH_ABROAD.min && digits.length <= LENGTH_ABROAD.max
  return digits.length === digitsOf(digits)
}

/** How many digits a form asks for while the number is typed. In Malaysia it is 8 until the beginning tells more. */
export function expectedMobileDigits(countryCode: string | null, number: string | null): string {
  if (!countryCode) return 'exactly 8'
  if (!match(countryCode, MALAYSIA)) return `${LENGTH_ABROAD.min} to ${LENGTH_ABROAD.max}`
  const digits = withoutPrefix(countryCode, number ?? '')
  return `exactly ${/^(|.|1.)$/.test(digits) ? 8 : digitsOf(digits)}`
}

/** Sets the area or network code apart: 12-3456789. */
export function checkAndAddDashToMobileNo(number: string | null): string | null {
  if (!number || number.length <= 3 || number.includes('-')) return number
  const at = /^[18]/.test(number) ? 2 : 1
  return `${number.slice(0, at)}-${number.slice(at)}`
}

const MALAYSIA = '60'

/**
 * A stored number as telephones need it, "+60123456789"; null when there is none. Without a country code it is taken
 * for a Malaysian one, unless it has its own: "(+65) 8123 4567".
 */
export function fullPhoneNumber(countryCode: string | null | undefined, number: string | null | undefined) {
  const digits = digitsOf(number)
  if (!digits) return null
  // Some write the zero with which numbers begin inside of Malaysia behind the country's code.
  if (number?.includes('+')) return `+${digits.replace(/^600/, MALAYSIA)}`
  const country = digitsOf(countryCode) || MALAYSIA
  // No number begins with 60 inside of Malaysia.
  const isComplete = country === MALAYSIA && digits.startsWith(MALAYSIA)
  return isComplete ? `+${digits}` : `+${country}${digits.replace(/^0/, '')}`
}

const digitsOf = (text: string | null | undefined) => text?.replace(/\D/g, '') ?? ''

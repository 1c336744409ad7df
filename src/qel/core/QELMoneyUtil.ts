// Money is decimal text with two places, such as 1234.50. It is counted in whole cents, never in fractions.

type Amount = string | null | undefined

const DECIMAL = /^([+-]?)(\d*)(?:\.(\d*))?$/

/** The cents in a decimal text, halves rounded away from zero; null when the text is no number. */
export function toCents(amount: Amount): bigint | null {
  const [, sign = '', whole = '', places = ''] = DECIMAL.exec(amount?.replaceAll(',', '').trim() ?? '') ?? []
  if (whole + places === '') return null
  const cents = BigInt(whole + places.slice(0, 2).padEnd(2, '0')) + (places.charAt(2) >= '5' ? 1n : 0n)
  return sign === '-' ? -cents : cents
}

export function fromCents(cents: bigint): string {
  const digits = `${cents < 0n ? -cents : cents}`.padStart(3, '0')
  return `${cents < 0n ? '-' : ''}${digits.slice(0, -2)}.${digits.slice(-2)}`
}

/** An amount in any spelling as records keep it; null when it is no number. */
export function moneyText(amount: Amount): string | null {
  const cents = toCents(amount)
  return cents === null ? null : fromCents(cents)
}

/** An amount as people read it: 1,234.50. What is no number reads 0.00. */
export function formatMoney(amount: Amount): string {
  return fromCents(toCents(amount) ?? 0n).replace(/\B(?=(\d{3})+\.)/g, ',')
}

/** The total; what is no number counts as nothing. */
export function addMoney(...amounts: Amount[]): string {
  return fromCents(amounts.reduce((total, amount) => total + (toCents(amount) ?? 0n), 0n))
}

/** A part of an amount, such as 8 percent tax, halves of a cent rounded away from zero. */
export function percentOf(amount: Amount, percent: Amount): string {
  const parts = (toCents(amount) ?? 0n) * (toCents(percent) ?? 0n) // 10,000 of them are a cent
  return fromCents((parts + (parts < 0n ? -5000n : 5000n)) / 10_000n)
}

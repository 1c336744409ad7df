import { formatMoney, fromCents } from '../../qel/core/QELMoneyUtil'

/**
 * What an amount reads after an edit. Digits enter from the right, as on a till: 1, 2, 3 give 0.01, 0.12, 1.23.
 * Deleting the last of them leaves the field empty.
 */
export function typeAmount(text: string, { showComma }: { showComma: boolean }): string {
  const sign = text.startsWith('-') ? '-' : ''
  const digits = text.replace(/\D/g, '')
  if (['', '00', '000'].includes(digits)) return sign
  const amount = fromCents(BigInt(digits))
  return sign + (showComma ? formatMoney(amount) : amount)
}

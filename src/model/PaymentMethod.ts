import { type CodeOf, codeSet, parseCode } from './codeSet'

/** How the booking fee is paid. */
export const PaymentMethod = codeSet('PaymentMethod', {
  CASH: { value: 'normal' },
  E_PAYMENT: { value: 'e-payment' },
  BOTH: { value: 'both' },
})
export type PaymentMethod = CodeOf<typeof PaymentMethod>

export function paymentMethodFromString(text: string | null | undefined): PaymentMethod {
  return parseCode(Object.values(PaymentMethod), text, PaymentMethod.CASH)
}

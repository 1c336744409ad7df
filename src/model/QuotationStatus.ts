import { type CodeOf, codeSet, parseCode } from './codeSet'
import { color } from './color'

export const QuotationStatus = codeSet('QuotationStatus', {
  APPROVED: { value: 'approved', display: 'APPROVED', color: color('quotationApproved') },
  PENDING: { value: 'pending', display: 'PENDING APPROVAL', color: color('quotationPending') },
  REJECTED: { value: 'rejected', display: 'REJECTED', color: color('quotationRejected') },
})
export type QuotationStatus = CodeOf<typeof QuotationStatus>

export function quotationStatusFromString(text: string | null | undefined): QuotationStatus {
  return parseCode(Object.values(QuotationStatus), text, QuotationStatus.PENDING)
}

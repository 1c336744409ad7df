import type { Quotation } from '../api/quotations'
import type { BookingType } from '../model/BookingType'
import { type QuotationStatus, quotationStatusFromString } from '../model/QuotationStatus'

/** A row of the lists: a quotation for one car, or all those of a fleet. */
export interface GroupedQuotationBean {
  readonly kind: 'GroupedQuotationBean'
  readonly type: BookingType
  /** What the row shows: the quotation, or the first one of the fleet. */
  readonly head: Quotation
  /** That of the head. */
  readonly status: QuotationStatus
  /** One for each car. */
  readonly quotationIds: readonly string[]
}

/** Puts the cars of each fleet together. The newest quotations come first. */
export function groupQuotations(quotations: readonly Quotation[]): GroupedQuotationBean[] {
  const groups = new Map<string | Quotation, [Quotation, ...Quotation[]]>()
  for (const quotation of quotations) {
    const key = quotation.fleetId || quotation
    const group = groups.get(key)
    if (group) group.push(quotation)
    else groups.set(key, [quotation])
  }
  return [...groups.values()]
    .sort(([one], [other]) => Number(other.modifiedDate) - Number(one.modifiedDate))
    .map((members) => ({
      kind: 'GroupedQuotationBean',
      type: members[0].fleetId ? 'FLEET' : 'NORMAL',
      head: members[0],
      status: quotationStatusFromString(members[0].quotationStatus),
      quotationIds: members.map(({ quotationId }) => quotationId ?? ''),
    }))
}

import type { GetCSMQuotationResponse, Quotation } from '../api/quotations'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'

/** The lines of a list, one for each car. An answer without a list has failed, whatever it says. */
export function linesOf({ success, message, data }: DataResult<GetCSMQuotationResponse>): DataResult<Quotation[]> {
  return data ? succeeded(data.quotations ?? []) : failed(success ? null : message)
}

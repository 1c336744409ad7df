import { QuotationService } from '../api/QuotationService'
import type { GetCSMQuotationResponse, Quotation } from '../api/quotations'
import type { QuotationStatus } from '../model/QuotationStatus'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { ServerListBloc } from '../widgets/lists/ServerListBloc'
import { type GroupedQuotationBean, groupQuotations } from './GroupedQuotationBean'
import { linesOf } from './linesOf'

type QuotationList = ServerListBloc<GroupedQuotationBean>

/** The user's own quotations. */
export function getQuotationListing(): QuotationList {
  return listOf(async () => group(await QuotationService.getQuotation()))
}

/** Those of corporate sales that have a status. */
export function getCSMQuotationListing(wanted: QuotationStatus): QuotationList {
  const load = async () => {
    const result = group(await QuotationService.getCSMQuotation())
    // The home screen counts anew what has come in meanwhile.
    if (result.success) {
      QELBusEvent.get().send({ code: 'REFRESH_QUOTATION_COUNT', source: 'getCSMQuotationListing', data: null })
    }
    return result
  }
  return listOf(load, ({ status }) => status === wanted)
}

/** The quotations that a contact got. */
export function getQuotationListingByLeadID(wanted: string): QuotationList {
  return listOf(async () => group(await QuotationService.getCSMQuotation(), ({ leadId }) => leadId === wanted))
}

function listOf(
  load: () => Promise<DataResult<GroupedQuotationBean[]>>,
  isShown: (row: GroupedQuotationBean) => boolean = () => true,
): QuotationList {
  return new ServerListBloc({ load, choose: (rows) => rows.filter(isShown), news: ['REFERSH_QUOTATION'] })
}

function group(
  answer: DataResult<GetCSMQuotationResponse>,
  isMeant: (quotation: Quotation) => boolean = () => true,
): DataResult<GroupedQuotationBean[]> {
  const { data, message } = linesOf(answer)
  return data ? succeeded(groupQuotations(data.filter(isMeant))) : failed(message)
}

import { QELNavigator } from '../../qel/ui/QELNavigator'
import { toastRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'
import type { GroupedQuotationBean } from '../GroupedQuotationBean'
import { getQuotation } from '../getQuotation'

/** Opens the quotation behind a row of the lists, unless the server does not give all of it. */
export async function showQuotation({ quotationIds }: GroupedQuotationBean): Promise<void> {
  const result = await whileLoading(() => getQuotation(quotationIds))
  if (result.data) QELNavigator.push('QuotationDetails', { quotation: result.data })
  else toastRefusal(result)
}

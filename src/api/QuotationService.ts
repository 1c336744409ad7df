import { php } from './AppWebService'
import {
  ApproveFleetQuotationRequestEnt,
  ApproveQuotationRequestEnt,
  type CreateCsmFleetQuotationRequest,
  CreateCsmFleetQuotationRequestEnt,
  type CreateCsmQuotationRequest,
  CreateCsmQuotationRequestEnt,
  CreateFleetQuotationRequestEnt,
  CreateQuotationRequestEnt,
  RejectFleetQuotationRequestEnt,
  RejectQuotationRequestEnt,
} from './quotationRequests'
import { GetCSMQuotationResponseEnt, QuotationDetailsEnt } from './quotations'

const tellsConnection = true
const LIST = { data: GetCSMQuotationResponseEnt, tellsConnection }

/** Quotations live on the server only. Those of corporate sales ("CSM") need a manager's approval. */
export const QuotationService = {
  getQuotation: () => php.get('quotations', LIST),
  getCSMQuotation: () => php.get('CSM/quotations', LIST),
  getCSMQuotationDetails: (quotationId: string) =>
    php.get('CSM/quotations', { params: { quotationId }, data: QuotationDetailsEnt, tellsConnection }),

  submitQuotation: php.posting('quotations', CreateQuotationRequestEnt, { tellsConnection }),
  submitFleetQuotation: php.posting('quotations', CreateFleetQuotationRequestEnt, { tellsConnection }),

  /** Makes a quotation, or changes the one whose id is given. */
  submitCsmQuotation(request: CreateCsmQuotationRequest, quotationId: string | null) {
    const body = CreateCsmQuotationRequestEnt.toJson(request)
    return quotationId === null
      ? php.post('CSM/quotations', body, { tellsConnection })
      : php.post('updateQuotations', body, { params: { quotationId }, tellsConnection })
  },
  /** A changed fleet names itself and its quotations in the request. */
  submitCsmFleetQuotation: (request: CreateCsmFleetQuotationRequest, isUpdate: boolean) =>
    php.post(isUpdate ? 'updateQuotations' : 'CSM/quotations', CreateCsmFleetQuotationRequestEnt.toJson(request), {
      tellsConnection,
    }),

  approveQuotation: php.posting('CSM/approveQuotation', ApproveQuotationRequestEnt),
  approveFleetQuotation: php.posting('CSM/approveQuotation', ApproveFleetQuotationRequestEnt),
  rejectQuotation: php.posting('CSM/rejectQuotation', RejectQuotationRequestEnt),
  rejectFleetQuotation: php.posting('CSM/rejectQuotation', RejectFleetQuotationRequestEnt),
}

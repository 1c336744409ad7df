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

/** Quotations live on the server only. Those of corporate sales ("CSM") need a manager's approval. */
export const QuotationService = {
  getQuotation: () => php.get('quotations', { data: GetCSMQuotationResponseEnt }),
  getCSMQuotation: () => php.get('CSM/quotations', { data: GetCSMQuotationResponseEnt }),
  getCSMQuotationDetails: (quotationId: string) =>
    php.get('CSM/quotations', { params: { quotationId }, data: QuotationDetailsEnt }),

  submitQuotation: php.posting('quotations', CreateQuotationRequestEnt),
  submitFleetQuotation: php.posting('quotations', CreateFleetQuotationRequestEnt),

  /** Makes a quotation, or changes the one whose id is given. */
  submitCsmQuotation(request: CreateCsmQuotationRequest, quotationId: string | null) {
    const body = CreateCsmQuotationRequestEnt.toJson(request)
    return quotationId === null
      ? php.post('CSM/quotations', body)
      : php.post('updateQuotations', body, { params: { quotationId } })
  },
  /** A changed fleet names itself and its quotations in the request. */
  submitCsmFleetQuotation: (request: CreateCsmFleetQuotationRequest, isUpdate: boolean) =>
    php.post(isUpdate ? 'updateQuotations' : 'CSM/quotations', CreateCsmFleetQuotationRequestEnt.toJson(request)),

  approveQuotation: php.posting('CSM/approveQuotation', ApproveQuotationRequestEnt),
  approveFleetQuotation: php.posting('CSM/approveQuotation', ApproveFleetQuotationRequestEnt),
  rejectQuotation: php.posting('CSM/rejectQuotation', RejectQuotationRequestEnt),
  rejectFleetQuotation: php.posting('CSM/rejectQuotation', RejectFleetQuotationRequestEnt),
}

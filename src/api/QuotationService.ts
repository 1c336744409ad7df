import { php } from './AppWebService'
import {
  type ApproveFleetQuotationRequest,
  ApproveFleetQuotationRequestEnt,
  type ApproveQuotationRequest,
  ApproveQuotationRequestEnt,
  type CreateCsmFleetQuotationRequest,
  CreateCsmFleetQuotationRequestEnt,
  type CreateCsmQuotationRequest,
  CreateCsmQuotationRequestEnt,
  type CreateFleetQuotationRequest,
  CreateFleetQuotationRequestEnt,
  type CreateQuotationRequest,
  CreateQuotationRequestEnt,
  type RejectFleetQuotationRequest,
  RejectFleetQuotationRequestEnt,
  type RejectQuotationRequest,
  RejectQuotationRequestEnt,
} from './quotationRequests'
import { GetCSMQuotationResponseEnt, QuotationDetailsEnt } from './quotations'

/** Quotations live on the server only. Those of corporate sales ("CSM") need a manager's approval. */
export const QuotationService = {
  getQuotation: () => php.get('quotations', { data: GetCSMQuotationResponseEnt }),
  getCSMQuotation: () => php.get('CSM/quotations', { data: GetCSMQuotationResponseEnt }),
  getCSMQuotationDetails: (quotationId: string) =>
    php.get('CSM/quotations', { params: { quotationId }, data: QuotationDetailsEnt }),

  submitQuotation: (request: CreateQuotationRequest) =>
    php.post('quotations', CreateQuotationRequestEnt.toJson(request)),
  submitFleetQuotation: (request: CreateFleetQuotationRequest) =>
    php.post('quotations', CreateFleetQuotationRequestEnt.toJson(request)),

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

  approveQuotation: (request: ApproveQuotationRequest) =>
    php.post('CSM/approveQuotation', ApproveQuotationRequestEnt.toJson(request)),
  approveFleetQuotation: (request: ApproveFleetQuotationRequest) =>
    php.post('CSM/approveQuotation', ApproveFleetQuotationRequestEnt.toJson(request)),
  rejectQuotation: (request: RejectQuotationRequest) =>
    php.post('CSM/rejectQuotation', RejectQuotationRequestEnt.toJson(request)),
  rejectFleetQuotation: (request: RejectFleetQuotationRequest) =>
    php.post('CSM/rejectQuotation', RejectFleetQuotationRequestEnt.toJson(request)),
}

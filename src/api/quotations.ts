import { DATE, INTEGER, LIST_OBJECT, type QELEntField, type RecordOf, record, STRING } from '../qel/core/QELEnt'
import { PRICE_IN_TEXTS } from './quotationRequests'

/** A line in the lists of quotations: one vehicle. */
export const QuotationEnt = record('Quotation', {
  quotationId: STRING,
  quotationType: STRING, // "Fleet" or "Normal"
  callingName: STRING,
  quotationNo: STRING,
  createdDate: DATE,
  modifiedDate: DATE,
  modelTypeDesc: STRING,
  leadId: STRING,
  fleetId: STRING, // ties the vehicles of a fleet together
  fleetCount: STRING,
  quotationStatus: STRING, // a QuotationStatus
  saName: STRING,
  isCorporate: INTEGER, // 1 for a company, else 0
})
export interface Quotation extends RecordOf<typeof QuotationEnt> {}

export const GetCSMQuotationResponseEnt = record('GetCSMQuotationResponse', {
  quotations: LIST_OBJECT(QuotationEnt),
})
export interface GetCSMQuotationResponse extends RecordOf<typeof GetCSMQuotationResponseEnt> {}

/** A text that the server may write as a number, as it does in lists. */
const CODE: QELEntField<string> = {
  ...STRING,
  read: (value) => STRING.read(Number.isInteger(value) ? `${value}` : value),
}

/** One quotation, that is one vehicle, in full. */
export const QuotationDetailsEnt = record('QuotationDetails', {
  quotationId: STRING,
  quotationType: STRING,
  quotationStatus: STRING,
  salePersonId: STRING,
  fleetId: STRING,
  callingName: STRING,
  quotationNo: STRING,
  exteriorColor: STRING,
  ...PRICE_IN_TEXTS,
  status: STRING,
  modelTypeCode: STRING,
  leadId: STRING,
  expiry: STRING, // yyyy-MM-dd
  rejectReason: STRING,
  remark: STRING,
  isCorporate: CODE, // "1" for a company
  createdDate: DATE,
  createdBy: STRING,
  modifiedDate: DATE,
  modifiedBy: STRING,
})
export interface QuotationDetails extends RecordOf<typeof QuotationDetailsEnt> {}

import { DOUBLE, INTEGER, LIST_OBJECT, LIST_STRING, type RecordOf, record, STRING } from '../qel/core/QELEnt'

/** The parts of a price, in one order everywhere: as numbers or as decimal texts. */
function priceParts<Kind>(amount: Kind) {
  return {
    insurancePremium: amount, // after the no-claim discount
    adminHandlingCharges: amount,
    discount: amount,
    inspectionFee: amount,
    interchangeFee: amount,
    metallicPaint: amount,
    miscellaneous: amount,
    ncd: amount, // the no-claim discount in percent
    optionalAccessories: amount,
    ownershipEndorsementFee: amount,
    roundingAdjustment: amount,
    sellingPrice: amount,
    standardAccessories: amount,
    gstTaxCode: amount, // the tax rate in percent
    insuranceStampDuty: amount,
    numberPlate: amount,
    registrationFee: amount,
    roadTax: amount,
  }
}
const PRICE_IN_NUMBERS = priceParts(DOUBLE)
export const PRICE_IN_TEXTS = priceParts(STRING)

/** A quotation for one vehicle. */
export const CreateQuotationRequestEnt = record('CreateQuotationRequest', {
  quotationId: STRING,
  quotationType: STRING, // "Normal" or "Fleet"
  callingName: STRING,
  modelTypeCode: STRING,
  exteriorColor: STRING,
  leadId: STRING,
  ...PRICE_IN_NUMBERS,
})
export interface CreateQuotationRequest extends RecordOf<typeof CreateQuotationRequestEnt> {}

export const FleetVehicleRequestEnt = record('FleetVehicleRequest', {
  modelTypeCode: STRING,
  exteriorColor: STRING,
  ...PRICE_IN_NUMBERS,
})
export interface FleetVehicleRequest extends RecordOf<typeof FleetVehicleRequestEnt> {}

export const CreateFleetQuotationRequestEnt = record('CreateFleetQuotationRequest', {
  leadId: STRING,
  quotationType: STRING,
  callingName: STRING,
  quotes: LIST_OBJECT(FleetVehicleRequestEnt),
})
export interface CreateFleetQuotationRequest extends RecordOf<typeof CreateFleetQuotationRequestEnt> {}

/** What corporate sales add to a quoted vehicle: their managers approve it. */
const approvalFields = {
  status: STRING,
  modelTypeCode: STRING,
  leadId: STRING,
  expiry: STRING, // yyyy-MM-dd
  rejectReason: STRING,
  remark: STRING,
  isCorporate: INTEGER, // 1 for a company, else 0
}

/** A quotation of corporate sales for one vehicle. */
export const CreateCsmQuotationRequestEnt = record('CreateCsmQuotationRequest', {
  quotationType: STRING,
  salePersonId: STRING, // a user id
  fleetId: STRING,
  callingName: STRING,
  exteriorColor: STRING,
  ...PRICE_IN_TEXTS,
  ...approvalFields,
  quotationStatus: STRING, // "APPROVED" or "PENDING APPROVAL"
  rejectedBy: STRING,
})
export interface CreateCsmQuotationRequest extends RecordOf<typeof CreateCsmQuotationRequestEnt> {}

export const CsmFleetVehicleRequestEnt = record('CsmFleetVehicleRequest', {
  quotationId: STRING, // "" for a vehicle that is new in the fleet
  fleetId: STRING,
  quotationStatus: STRING, // "APPROVED" or "PENDING APPROVAL"
  exteriorColor: STRING,
  ...PRICE_IN_TEXTS,
  ...approvalFields,
  rejectedBy: STRING,
  rejectedDate: INTEGER,
})
export interface CsmFleetVehicleRequest extends RecordOf<typeof CsmFleetVehicleRequestEnt> {}

/** A quotation of corporate sales for a fleet. */
export const CreateCsmFleetQuotationRequestEnt = record('CreateCsmFleetQuotationRequest', {
  quotationType: STRING,
  salePersonId: STRING,
  fleetId: STRING,
  callingName: STRING,
  quotationNo: STRING,
  isCorporate: INTEGER,
  rejectReason: STRING,
  remark: STRING,
  quotes: LIST_OBJECT(CsmFleetVehicleRequestEnt),
})
export interface CreateCsmFleetQuotationRequest extends RecordOf<typeof CreateCsmFleetQuotationRequestEnt> {}

export const ApproveQuotationRequestEnt = record('ApproveQuotationRequest', {
  quotationId: STRING,
})
export interface ApproveQuotationRequest extends RecordOf<typeof ApproveQuotationRequestEnt> {}

export const ApproveFleetQuotationRequestEnt = record('ApproveFleetQuotationRequest', {
  quotationIds: LIST_STRING,
})
export interface ApproveFleetQuotationRequest extends RecordOf<typeof ApproveFleetQuotationRequestEnt> {}

export const RejectQuotationRequestEnt = record('RejectQuotationRequest', {
  quotationId: STRING,
  rejectReason: STRING,
})
export interface RejectQuotationRequest extends RecordOf<typeof RejectQuotationRequestEnt> {}

export const RejectFleetQuotationRequestEnt = record('RejectFleetQuotationRequest', {
  quotationIds: LIST_STRING,
  rejectReason: STRING,
})
export interface RejectFleetQuotationRequest extends RecordOf<typeof RejectFleetQuotationRequestEnt> {}

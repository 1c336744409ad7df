import { DATE, type RecordOf, record, STRING } from '../qel/core/QELEnt'

/** What one booked vehicle costs. Amounts are decimal texts. */
export const BookingPriceEnt = record('BookingPrice', {
  bookingPriceId: STRING,
  bookingId: STRING,
  sellingPrice: STRING,
  roadTax: STRING,
  registrationFee: STRING,
  numberPlate: STRING,
  ownershipEndorsementFee: STRING,
  insuranceStampDuty: STRING,
  ncd: STRING, // the no-claim discount in percent, such as "38.33"
  standardAccessories: STRING,
  optionalAccessories: STRING,
  inspectionFee: STRING,
  metallicPaint: STRING,
  adminHandlingCharges: STRING,
  miscellaneous: STRING,
  discount: STRING,
  gstTaxCode: STRING, // the tax rate in percent
  interchangeFee: STRING,
  roundingAdjustment: STRING, // with its sign
  createdDate: DATE,
  createdBy: STRING,
  modifiedDate: DATE,
  modifiedBy: DATE, // a date, whatever its name says
  status: STRING,
})
export interface BookingPrice extends RecordOf<typeof BookingPriceEnt> {}

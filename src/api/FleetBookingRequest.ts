import { BOOLEAN, DATE, DATE_ISO, LIST_OBJECT, type RecordOf, record, STRING } from '../qel/core/QELEnt'
import { customerFields, NormalBookingRequestEnt, saleFields } from './NormalBookingRequest'

/** One customer who books several vehicles. The server answers with a normal booking for each. */
export const FleetBookingRequestEnt = record('FleetBookingRequest', {
  bookingId: STRING,
  bookingNo: STRING,
  bookingDate: DATE,
  modelTypeCode: STRING,
  ...saleFields,
  registrationDate: STRING, // a text here
  registrationNo: STRING,
  chassisNo: STRING,
  receiptNo: STRING,
  bookingFee: STRING,
  chequeNumber: STRING,
  createdDate: DATE_ISO,
  modifiedDate: DATE_ISO,
  ...customerFields,
  onlineBookingId: STRING,
  trackingRefNo: STRING,
  testDrive: STRING,
  preBookFee: STRING,
  modals: LIST_OBJECT(NormalBookingRequestEnt), // the vehicles
  evStatus: BOOLEAN,
  refDealer: STRING,
})
export interface FleetBookingRequest extends RecordOf<typeof FleetBookingRequestEnt> {}

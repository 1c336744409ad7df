import { BookingPriceEnt } from '../api/BookingPrice'
import { buyerFields, purchaserFields, saleFields } from '../api/NormalBookingRequest'
import { AppImageEnt } from '../model/AppImageBean'
import { BOOLEAN, DATE, LIST_OBJECT, LIST_STRING, OBJECT, type RecordOf, record, STRING } from '../qel/core/QELEnt'
import { key, table } from '../qel/database/QELDBEntityMapper'
import { AccessoryDBEnt } from './vehicles'

const bookingFields = {
  bookingId: key(STRING),
  bookingNo: STRING,
  bookingDate: DATE,
  modelTypeCode: STRING,
  ...saleFields,
  registrationDate: DATE,
  registrationNo: STRING,
  chassisNo: STRING,
  receiptNo: STRING,
  estimatedDeliveryMonth: STRING,
  estimatedDeliveryDay: STRING,
  bookingFee: STRING,
  exciseYear: STRING,
  exteriorColor: STRING,
  chequeNumber: STRING,
  createdDate: DATE,
  modifiedDate: DATE,
  callingName: STRING,
  firstName: STRING,
  lastName: STRING,
  tinNo: STRING,
  icNumber: STRING,
  leadId: STRING,
  ...buyerFields,
  compState: STRING,
  compCountry: STRING,
  ...purchaserFields,
  priceType: STRING,
  priceStructure: STRING,
  specialSalesCat: STRING,
  specialSalesStatus: STRING,
  bookingFeeType: STRING,
  paymentMethod: STRING,
  approveDate: DATE,
  isDigitalSign: STRING,
  assignBy: STRING,
  onlineBookingId: STRING, // only pre-bookings have one
  trackingRefNo: STRING,
  assignedDate: DATE,
  convertedDate: DATE,
  testDrive: STRING,
  preBookFee: STRING,
  interestedModels: STRING,
  modelGroup: STRING,
  ePaymentId: STRING,
  bookingPrice: OBJECT(BookingPriceEnt),
  ePayment: STRING,
  evStatus: BOOLEAN,
  refDealer: STRING,
}

/** The bookings as the server has them. Each vehicle of a fleet is a row; they share their fleetId. */
export const BookingDBEnt = table('BookingDB', bookingFields)
export interface BookingDB extends RecordOf<typeof BookingDBEnt> {}

const { fields } = BookingDBEnt
const listedFields = {
  bookingId: fields.bookingId,
  fleetId: fields.fleetId,
  bookingNo: fields.bookingNo,
  bookingReferenceNo: fields.bookingReferenceNo,
  bookingType: fields.bookingType,
  bookingStatus: fields.bookingStatus,
  status: fields.status,
  callingName: fields.callingName,
  firstName: fields.firstName,
  lastName: fields.lastName,
  compName: fields.compName,
  category: fields.category,
  salesPersonId: fields.salesPersonId,
  interestedModels: fields.interestedModels,
  modelGroup: fields.modelGroup,
  modelTypeCode: fields.modelTypeCode,
  evStatus: fields.evStatus,
  paymentMode: fields.paymentMode,
  bookingDate: fields.bookingDate,
  createdDate: fields.createdDate,
  registrationDate: fields.registrationDate,
}
/** The same table with the columns that lists need: all columns of thousands of rows take many times longer to read. */
export const ListedBookingDBEnt = table('BookingDB', listedFields)
export interface ListedBookingDB extends RecordOf<typeof ListedBookingDBEnt> {}

const draftFields = {
  // With compState and compCountry, where the company is. The server has one address alone.
  compPostcode: STRING,
  compCityCode: STRING,
  modelGroupId: STRING, // of a car whose variant is still open
  // As they were entered; the price holds what follows from them.
  grossPremium: STRING,
  ncd: STRING,
  accessoryList: LIST_OBJECT(AccessoryDBEnt),
  nricFront: OBJECT(AppImageEnt),
  nricBack: OBJECT(AppImageEnt),
  signature: OBJECT(AppImageEnt),
  signedFor: STRING, // the cars as they were then; older versions of the app did not keep it
  previousBookingStep: STRING, // the BookingFlowStep at which the user left
  knownStates: LIST_STRING, // of the server's booking: what the draft was made from, and what was sent of it
}

/** A booking without the other cars of its fleet; also a car of a fleet that is not booked yet. */
export const DraftVehicleEnt = record('DraftVehicle', { ...bookingFields, ...draftFields })
export interface DraftVehicle extends RecordOf<typeof DraftVehicleEnt> {}

/** Bookings that were begun on this device, which alone has them. A fleet is one row with its vehicles inside. */
export const BookingDraftDBEnt = table('BookingDraftDB', {
  ...bookingFields,
  vehicles: LIST_OBJECT(DraftVehicleEnt),
  ...draftFields,
})
export interface BookingDraftDB extends RecordOf<typeof BookingDraftDBEnt> {}

/** The same for lists, which so read none of the pictures. */
export const ListedBookingDraftDBEnt = table('BookingDraftDB', {
  ...listedFields,
  vehicles: LIST_OBJECT(record('ListedDraftVehicle', { bookingId: STRING })),
})
export interface ListedBookingDraftDB extends RecordOf<typeof ListedBookingDraftDBEnt> {}

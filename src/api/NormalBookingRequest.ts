import { BOOLEAN, DATE, OBJECT, type RecordOf, record, STRING } from '../qel/core/QELEnt'
import { BookingPriceEnt } from './BookingPrice'

/** What a fleet as a whole knows of its sale, too. */
export const saleFields = {
  designation: STRING,
  dealerTaxIndicator: STRING,
  taxId: STRING,
  taxZone: STRING,
  salesPersonId: STRING, // the adviser's identity number
  salesManagerId: STRING,
  registrationType: STRING,
  financeType: STRING,
  bookingReferenceNo: STRING,
  bookingType: STRING, // "Normal" or "Fleet"
  bookingStatus: STRING, // a BookingStatus
  insurancePremium: STRING, // after the no-claim discount
  sumInsured: STRING,
}

/** The buyer, a person or a company. */
export const buyerFields = {
  postcode: STRING,
  cityCode: STRING,
  jpjCityCode: STRING,
  state: STRING,
  country: STRING,
  address: STRING,
  homeTelNo: STRING,
  officeTelNo: STRING,
  mobileTelNo: STRING,
  faxNo: STRING,
  email: STRING,
  salutation: STRING,
  dateOfBirth: STRING, // yyyy-MM-dd
  occupation: STRING,
  age: STRING,
  race: STRING,
  nationality: STRING,
  gender: STRING,
  monthlyIncome: STRING,
  category: STRING, // "PRIVATE", "COMPANY" or "GOVERNMENT"
  jpjOwnerCategory: STRING,
  maritalStatus: STRING,
  pdpaIndicator: STRING, // "YES" or "NO"; on the vehicles of a fleet "1" or "0"
  isFromDms: STRING,
  reason: STRING,
  isSyncedToDms: STRING,
  status: STRING, // "0" once deleted
  address2: STRING,
  address3: STRING,
  homeCountryCode: STRING,
  officeCountryCode: STRING,
  mobileCountryCode: STRING,
  faxCountryCode: STRING,
  isOfficeSale: STRING,
  hasBookingFormFile: STRING,
  isBookingFormSent: STRING,
  fleetId: STRING, // null for a normal booking
  salutationOther: STRING,
  occupationOther: STRING,
  raceOther: STRING,
  taxRegDate: STRING,
  compName: STRING,
  compRegNo: STRING,
  compAddress: STRING,
  compAddress2: STRING,
  compAddress3: STRING,
  compOfficeTel: STRING,
  compOfficeFax: STRING,
  compIndustry: STRING,
  compIndustryOther: STRING,
  compType: STRING,
}

/** Who buys for a company, and how the booking fee is paid. */
export const purchaserFields = {
  purchaserSalutation: STRING,
  purchaserSalutationOther: STRING,
  purchaserName: STRING,
  purchaserContactNo: STRING,
  purchaserEmail: STRING,
  purchaserDesignation: STRING,
  paymentMode: STRING, // "normal", "e-Payment" or "both"
  paidDate: STRING,
  compOfficeCountryCode: STRING,
  compFaxCountryCode: STRING,
  purchaserContactCountryCode: STRING,
  ePaymentAmount: STRING,
}

/** Who buys, and how. A fleet carries the same. */
export const customerFields = {
  leadId: STRING,
  callingName: STRING,
  firstName: STRING,
  lastName: STRING,
  tinNo: STRING,
  icNumber: STRING, // without dashes
  ...buyerFields,
  ...purchaserFields,
  priceStructure: STRING, // the app's price type
  specialSalesCat: STRING, // the app's price structure
  specialSalesStatus: STRING,
  bookingFeeType: STRING, // the same as paymentMode
  isDigitalSign: STRING, // "1" or "0"
}

/** The booking of one vehicle, alone or as part of a fleet. Amounts are decimal texts. */
export const NormalBookingRequestEnt = record('NormalBookingRequest', {
  bookingId: STRING,
  bookingNo: STRING,
  bookingDate: DATE,
  approveDate: DATE,
  modelTypeCode: STRING,
  ...saleFields,
  registrationDate: DATE,
  registrationNo: STRING,
  chassisNo: STRING,
  receiptNo: STRING,
  estimatedDeliveryMonth: STRING,
  estimatedDeliveryDay: STRING,
  bookingFee: STRING, // in cash
  exciseYear: STRING,
  exteriorColor: STRING, // the colour's code
  chequeNumber: STRING,
  createdDate: DATE,
  modifiedDate: DATE,
  ...customerFields,
  assignBy: STRING, // the manager who gave the pre-booking to an adviser; "" or "superadmin" while nobody has
  onlineBookingId: STRING, // only pre-bookings have one
  trackingRefNo: STRING,
  testDrive: STRING,
  preBookFee: STRING,
  interestedModels: STRING,
  modelGroup: STRING,
  bookingPrice: OBJECT(BookingPriceEnt),
  evStatus: BOOLEAN,
  refDealer: STRING, // the referring sub-dealer's code
})
export interface NormalBookingRequest extends RecordOf<typeof NormalBookingRequestEnt> {}

/** A vehicle of a fleet starts from this: what it leaves open travels as an empty text, not as null. */
export function emptyNormalBookingRequest(): NormalBookingRequest {
  const texts = Object.entries(NormalBookingRequestEnt.fields).filter(([, field]) => field === STRING)
  const empty: Partial<NormalBookingRequest> = Object.fromEntries(texts.map(([name]) => [name, '']))
  return NormalBookingRequestEnt.newInstance({ ...empty, evStatus: false })
}

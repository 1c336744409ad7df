import { BOOLEAN, DATE_ISO, INTEGER, LIST_OBJECT, LIST_STRING, type RecordOf, record, STRING } from '../qel/core/QELEnt'
import { carsAtHomeFields } from './LeadCustomer'

/** A lead as the lists give it from which managers assign leads to advisers. */
export const LeadCustomerAssignEnt = record('LeadCustomerAssign', {
  leadId: STRING,
  salesPersonId: STRING, // the adviser's user id
  firstName: STRING,
  lastName: STRING,
  callingName: STRING,
  icNumber: STRING,
  postcode: STRING,
  cityCode: STRING,
  jpjCityCode: STRING,
  state: STRING,
  country: STRING,
  address: STRING,
  address2: STRING,
  homeTelNo: STRING,
  officeTelNo: STRING,
  mobileTelNo: STRING,
  faxNo: STRING,
  homeCountryCode: STRING,
  officeCountryCode: STRING,
  mobileCountryCode: STRING,
  faxCountryCode: STRING,
  email: STRING,
  salutation: STRING,
  occupation: STRING,
  age: STRING,
  race: STRING,
  nationality: STRING,
  gender: STRING,
  montlyIncome: STRING, // the server's spelling
  leadStatus: STRING, // a LeadStatusType
  pdpaIndicator: STRING,
  category: STRING,
  jpjOwnerCategory: STRING,
  maritalStatus: STRING,
  remarks: STRING,
  livingWith: STRING,
  purchaseType: STRING,
  currentCarBrand: STRING,
  currentCarModel: STRING,
  tinNo: STRING,
  currentCarUsagePeriod: STRING,
  factorsPurchaseCars: LIST_STRING,
  ...carsAtHomeFields,
  knowKavroThrough: STRING,
  prospectStatusValue: STRING, // as in LeadCustomer
  ageGroup: STRING,
  incomeRange: STRING,
  currentlyVehicle: BOOLEAN,
  answerCurrentlyVehicle: STRING,
  anotherVehicleBefore: BOOLEAN,
  purchaseBrand: STRING,
  purchaseModel: STRING,
  purchaseModelPeriod: STRING,
  interestedModelsMs: STRING, // one text, beside the list interestedModelsM
  purchaseIntentions: STRING, // one text, beside the list purchaseIntention
  status: INTEGER,
  assignedBy: STRING,
  assignedDate: DATE_ISO,
  factorsPurchaseCar: LIST_STRING,
  interestedModelsM: LIST_STRING,
  purchaseIntention: LIST_STRING,
  evStatus: BOOLEAN,
})
export interface LeadCustomerAssign extends RecordOf<typeof LeadCustomerAssignEnt> {}

export const LeadCustomerAssignResponseEnt = record('LeadCustomerAssignResponse', {
  customerLead: LIST_OBJECT(LeadCustomerAssignEnt),
})
export interface LeadCustomerAssignResponse extends RecordOf<typeof LeadCustomerAssignResponseEnt> {}

export const LeadAssignRequestEnt = record('LeadAssignRequest', {
  salesPersonId: STRING, // the user id of who gets the leads
  leadId: LIST_STRING,
})
export interface LeadAssignRequest extends RecordOf<typeof LeadAssignRequestEnt> {}

export const PreBookAssignRequestEnt = record('PreBookAssignRequest', {
  salesPersonId: STRING, // the user id of who gets the pre-bookings
  bookingIdArr: LIST_STRING,
})
export interface PreBookAssignRequest extends RecordOf<typeof PreBookAssignRequestEnt> {}

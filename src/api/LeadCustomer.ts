import { BOOLEAN, DATE, LIST_STRING, type RecordOf, record, STRING } from '../qel/core/QELEnt'

// Runs of fields that the device's tables have, too. Records keep their order, so a run is no more than mostly of one kind.

export const personFields = {
  postcode: STRING,
  cityCode: STRING,
  jpjCityCode: STRING,
  state: STRING, // the state's name
  country: STRING,
  address: STRING,
  homeTelNo: STRING,
  officeTelNo: STRING,
  mobileTelNo: STRING,
  faxNo: STRING,
  email: STRING,
  salutation: STRING,
  salutationOther: STRING,
  dateOfBirth: DATE,
  occupation: STRING,
  age: STRING,
  ageGroup: STRING,
  race: STRING,
  nationality: STRING,
  gender: STRING,
  monthlyIncome: STRING,
  leadStatus: STRING, // a LeadStatusType
  pdpaIndicator: STRING,
  createdDate: DATE,
  createdBy: STRING, // an identity number
  modifiedDate: DATE,
  modifiedBy: STRING,
  syncDate: DATE,
  category: STRING,
  jpjOwnerCategory: STRING,
  maritalStatus: STRING,
}

export const householdFields = {
  status: STRING, // "0" once deleted
  address2: STRING,
  remarks: STRING,
  homeCountryCode: STRING,
  officeCountryCode: STRING,
  mobileCountryCode: STRING,
  faxCountryCode: STRING,
  livingWith: STRING,
  purchaseType: STRING,
  currentCarBrand: STRING,
  currentCarModel: STRING,
}

export const carsAtHomeFields = {
  carsAtHome: STRING,
  carBrandAtHome1: STRING,
  carModelAtHome1: STRING,
  carBrandAtHome2: STRING,
  carModelAtHome2: STRING,
  carBrandAtHome3: STRING,
  carModelAtHome3: STRING,
  carBrandAtHome4: STRING,
  carModelAtHome4: STRING,
}

export const carFields = {
  currentCarUsagePeriod: STRING,
  factorsPurchaseCar: LIST_STRING,
  interestedModelsM: LIST_STRING,
  purchaseIntention: LIST_STRING,
  ...carsAtHomeFields,
  knowKavroThrough: STRING,
  assignedDate: DATE,
}

/** What came of a talk. */
export const interestFields = {
  notInterestedReason: STRING,
  testDrivePref: BOOLEAN, // wants a test drive
  testDrivePrefReason: STRING,
  testDriveStatus: STRING, // "Completed" or "Not Interested"
  evStatus: BOOLEAN, // interested in electric cars
}

/** A person whom a sales adviser looks after: a lead, a prospect or a customer. */
export const LeadCustomerEnt = record('LeadCustomer', {
  leadId: STRING,
  salesPersonId: STRING, // the adviser's user id
  firstName: STRING,
  lastName: STRING,
  tinNo: STRING,
  callingName: STRING,
  icNumber: STRING,
  ...personFields,
  prospectStatusValue: STRING, // how soon they mean to buy, in months: "1-3", "3-6", "6-12" or "not"
  ...householdFields,
  purchaseBrand: STRING,
  purchaseModel: STRING,
  purchaseModelPeriod: STRING,
  ...carFields,
  assignedByName: STRING,
  assignedBy: STRING,
  convertedDate: DATE,
  anotherVehicleBefore: BOOLEAN, // owned another car before the present one
  currentlyVehicle: BOOLEAN, // drives a car now
  answerCurrentlyVehicle: STRING, // whose car that is
  campaignId: STRING,
  ...interestFields,
})
export interface LeadCustomer extends RecordOf<typeof LeadCustomerEnt> {}

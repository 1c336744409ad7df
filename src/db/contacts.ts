import { LeadActivityEnt, LeadInterestEnt } from '../api/leadHistory'
import { BOOLEAN, DATE, LIST_STRING, type RecordOf, STRING } from '../qel/core/QELEnt'
import { key, table } from '../qel/database/QELDBEntityMapper'
import { columnsOf } from './columnsOf'

// People and companies have most columns in common, in runs that stand at different places.
// A changed contact is sent whole: a field of the server's without a column would be wiped there.

const identity = {
  leadId: key(STRING),
  salesPersonId: STRING,
  firstName: STRING,
  tinNo: STRING,
  lastName: STRING,
}

const person = {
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
  createdBy: STRING,
  modifiedDate: DATE,
  modifiedBy: STRING,
  syncDate: DATE,
  category: STRING,
  jpjOwnerCategory: STRING,
  maritalStatus: STRING,
}

const household = {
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

const cars = {
  currentCarUsagePeriod: STRING,
  factorsPurchaseCar: LIST_STRING,
  interestedModelsM: LIST_STRING,
  purchaseIntention: LIST_STRING,
  carsAtHome: STRING,
  carBrandAtHome1: STRING,
  carModelAtHome1: STRING,
  carBrandAtHome2: STRING,
  carModelAtHome2: STRING,
  carBrandAtHome3: STRING,
  carModelAtHome3: STRING,
  carBrandAtHome4: STRING,
  carModelAtHome4: STRING,
  knowKavroThrough: STRING,
  assignedDate: DATE,
}

const testDrive = {
  campaignId: STRING,
  notInterestedReason: STRING,
  testDrivePref: BOOLEAN,
  testDrivePrefReason: STRING,
  testDriveStatus: STRING,
  evStatus: BOOLEAN,
}

export const LeadCustomerDBEnt = table('LeadCustomer', {
  ...identity,
  callingName: STRING,
  icNumber: STRING,
  ...person,
  ...household,
  ...cars,
  assignedByName: STRING,
  assignedBy: STRING,
  convertedDate: DATE,
  isCorporate: STRING,
  companyName: STRING,
  companyRegistrationNo: STRING,
  purchaseModel: STRING,
  purchaseModelPeriod: STRING,
  prospectStatusValue: STRING,
  purchaseBrand: STRING,
  anotherVehicleBefore: BOOLEAN,
  currentlyVehicle: BOOLEAN,
  answerCurrentlyVehicle: STRING,
  ...testDrive,
})
export interface LeadCustomerDB extends RecordOf<typeof LeadCustomerDBEnt> {}

export const CorporateLeadCustomerDBEnt = table('CorporateLeadCustomerDB', {
  ...identity,
  ...person,
  prospectStatusValue: STRING,
  ...household,
  purchaseBrand: STRING,
  purchaseModel: STRING,
  purchaseModelPeriod: STRING,
  ...cars,
  assignedBy: STRING,
  convertedDate: DATE,
  companyName: STRING,
  region: STRING,
  manPower: STRING,
  companyRegistrationNo: STRING,
  companySubsidiaries: STRING,
  fiscalYear: STRING,
  anotherVehicleBefore: BOOLEAN,
  currentlyVehicle: BOOLEAN,
  answerCurrentlyVehicle: STRING,
  industry: STRING,
  specialIndustry: STRING,
  vehicleUsage: LIST_STRING,
  otherVehicleUsage: STRING,
  usageDuration: STRING,
  lastPurchase: STRING,
  estimateNextPurchase: STRING,
  purchaseDecision: STRING,
  otherPurchaseDecision: STRING,
  travelClaims: STRING,
  companyCarAllowance: STRING,
  eligibility: STRING,
  staffPurchase: STRING,
  currentlyLeasing: STRING,
  leasingCompany: STRING,
  otherLeasingCompany: STRING,
  preferLeasing: STRING,
  customerStatus: STRING,
  lastKavroPurchase: STRING,
  estimateNextKavroPurchase: STRING,
  brands: LIST_STRING,
  models: LIST_STRING,
  otherBrandsModel: STRING,
  vehicleRemarks: STRING,
  corporateProgramAwareness: STRING,
  movingForwardAction: STRING,
  workingEmail: STRING,
  ...testDrive,
})
export interface CorporateLeadCustomerDB extends RecordOf<typeof CorporateLeadCustomerDBEnt> {}

export const LeadInterestDBEnt = table('LeadInterest', columnsOf(LeadInterestEnt, 'leadInterestId'))
export interface LeadInterestDB extends RecordOf<typeof LeadInterestDBEnt> {}

export const LeadActivityDBEnt = table('LeadActivity', columnsOf(LeadActivityEnt, 'leadActivityId'))
export interface LeadActivityDB extends RecordOf<typeof LeadActivityDBEnt> {}

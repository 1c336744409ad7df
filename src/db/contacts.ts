import { companyFields, fleetFields, purchaseFields } from '../api/CorporateLeadCustomer'
import { carFields, householdFields, interestFields, personFields } from '../api/LeadCustomer'
import { LeadActivityEnt, LeadInterestEnt } from '../api/leadHistory'
import { BOOLEAN, DATE, type RecordOf, STRING } from '../qel/core/QELEnt'
import { key, table } from '../qel/database/QELDBEntityMapper'
import { columnsOf } from './columnsOf'

// A changed contact is sent whole: a field of the server's without a column would be wiped there.

const identityFields = {
  leadId: key(STRING),
  salesPersonId: STRING,
  firstName: STRING,
  tinNo: STRING,
  lastName: STRING,
}

export const LeadCustomerDBEnt = table('LeadCustomer', {
  ...identityFields,
  callingName: STRING,
  icNumber: STRING,
  ...personFields,
  ...householdFields,
  ...carFields,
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
  campaignId: STRING,
  ...interestFields,
})
export interface LeadCustomerDB extends RecordOf<typeof LeadCustomerDBEnt> {}

const { fields } = LeadCustomerDBEnt
/** The same table with the columns that lists need: all columns of thousands of rows take three times as long to read. */
export const ListedLeadCustomerDBEnt = table('LeadCustomer', {
  leadId: fields.leadId,
  salesPersonId: fields.salesPersonId,
  firstName: fields.firstName,
  lastName: fields.lastName,
  callingName: fields.callingName,
  mobileCountryCode: fields.mobileCountryCode,
  mobileTelNo: fields.mobileTelNo,
  email: fields.email,
  gender: fields.gender,
  race: fields.race,
  ageGroup: fields.ageGroup,
  nationality: fields.nationality,
  state: fields.state,
  cityCode: fields.cityCode,
  leadStatus: fields.leadStatus,
  category: fields.category,
  createdDate: fields.createdDate,
  modifiedDate: fields.modifiedDate,
  convertedDate: fields.convertedDate,
  assignedDate: fields.assignedDate,
  assignedBy: fields.assignedBy,
  assignedByName: fields.assignedByName,
  campaignId: fields.campaignId,
  purchaseType: fields.purchaseType,
  currentCarUsagePeriod: fields.currentCarUsagePeriod,
  factorsPurchaseCar: fields.factorsPurchaseCar,
  interestedModelsM: fields.interestedModelsM,
  testDrivePref: fields.testDrivePref,
  testDriveStatus: fields.testDriveStatus,
  evStatus: fields.evStatus,
  status: fields.status,
})
export interface ListedLeadCustomerDB extends RecordOf<typeof ListedLeadCustomerDBEnt> {}

/** The same with what names are made of, for lists that name thousands of contacts. */
export const NamedLeadCustomerDBEnt = table('LeadCustomer', {
  leadId: fields.leadId,
  firstName: fields.firstName,
  lastName: fields.lastName,
  callingName: fields.callingName,
})
export interface NamedLeadCustomerDB extends RecordOf<typeof NamedLeadCustomerDBEnt> {}

export const CorporateLeadCustomerDBEnt = table('CorporateLeadCustomerDB', {
  ...identityFields,
  ...personFields,
  prospectStatusValue: STRING,
  ...householdFields,
  purchaseBrand: STRING,
  purchaseModel: STRING,
  purchaseModelPeriod: STRING,
  ...carFields,
  assignedBy: STRING,
  convertedDate: DATE,
  ...companyFields,
  anotherVehicleBefore: BOOLEAN,
  currentlyVehicle: BOOLEAN,
  answerCurrentlyVehicle: STRING,
  ...purchaseFields,
  ...fleetFields,
  campaignId: STRING,
  ...interestFields,
})
export interface CorporateLeadCustomerDB extends RecordOf<typeof CorporateLeadCustomerDBEnt> {}

export const NamedCorporateCustomerDBEnt = table('CorporateLeadCustomerDB', {
  leadId: fields.leadId,
  firstName: fields.firstName,
  lastName: fields.lastName,
  companyName: fields.companyName,
})
export interface NamedCorporateCustomerDB extends RecordOf<typeof NamedCorporateCustomerDBEnt> {}

export const LeadInterestDBEnt = table('LeadInterest', columnsOf(LeadInterestEnt, 'leadInterestId'))
export interface LeadInterestDB extends RecordOf<typeof LeadInterestDBEnt> {}

export const LeadActivityDBEnt = table('LeadActivity', columnsOf(LeadActivityEnt, 'leadActivityId'))
export interface LeadActivityDB extends RecordOf<typeof LeadActivityDBEnt> {}

const activityFields = LeadActivityDBEnt.fields
/** The same table with the columns that lists need. */
export const ListedLeadActivityDBEnt = table('LeadActivity', {
  leadActivityId: activityFields.leadActivityId,
  leadId: activityFields.leadId,
  activity: activityFields.activity,
  activityDate: activityFields.activityDate,
  status: activityFields.status,
})
export interface ListedLeadActivityDB extends RecordOf<typeof ListedLeadActivityDBEnt> {}

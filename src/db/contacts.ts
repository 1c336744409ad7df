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

export const LeadInterestDBEnt = table('LeadInterest', columnsOf(LeadInterestEnt, 'leadInterestId'))
export interface LeadInterestDB extends RecordOf<typeof LeadInterestDBEnt> {}

export const LeadActivityDBEnt = table('LeadActivity', columnsOf(LeadActivityEnt, 'leadActivityId'))
export interface LeadActivityDB extends RecordOf<typeof LeadActivityDBEnt> {}

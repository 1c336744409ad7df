import { dateToString } from '../qel/core/QELDTUtil'
import { DATE, LIST_STRING, type RecordOf, record, STRING } from '../qel/core/QELEnt'
import { interestFields } from './LeadCustomer'

// Runs of fields that the device's table has, too.

export const companyFields = {
  companyName: STRING,
  region: STRING,
  manPower: STRING,
  companyRegistrationNo: STRING,
  companySubsidiaries: STRING, // joined by commas
  fiscalYear: STRING, // see readFiscalYear
}

export const purchaseFields = {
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
  lastKavroPurchase: STRING, // a date as text
  estimateNextKavroPurchase: STRING,
}

export const fleetFields = {
  brands: LIST_STRING, // of the vehicles the company has, in step with models
  models: LIST_STRING,
  otherBrandsModel: STRING,
  vehicleRemarks: STRING,
  corporateProgramAwareness: STRING,
  movingForwardAction: STRING,
  workingEmail: STRING,
}

/** A company that may buy, with the person who buys for it. Its yes-or-no answers are the texts "true" and "false". */
export const CorporateLeadCustomerEnt = record('CorporateLeadCustomer', {
  leadId: STRING,
  salesPersonId: STRING, // the adviser's user id
  firstName: STRING,
  tinNo: STRING,
  lastName: STRING,
  address: STRING,
  officeTelNo: STRING,
  mobileTelNo: STRING, // the purchaser's own, like email
  email: STRING,
  salutation: STRING,
  salutationOther: STRING,
  leadStatus: STRING, // a LeadStatusType
  createdDate: DATE,
  createdBy: STRING, // an identity number
  modifiedDate: DATE,
  modifiedBy: STRING,
  syncDate: DATE,
  status: STRING, // "0" once deleted
  address2: STRING,
  remarks: STRING,
  officeCountryCode: STRING,
  mobileCountryCode: STRING,
  assignedDate: DATE,
  assignedBy: STRING,
  convertedDate: DATE,
  ...companyFields,
  ...purchaseFields,
  prospectStatusValue: STRING, // as in LeadCustomer
  ...fleetFields,
  ...interestFields,
})
export interface CorporateLeadCustomer extends RecordOf<typeof CorporateLeadCustomerEnt> {}

export function writeFiscalYear(start: Date, end: Date): string {
  return `${dateToString(start, 'MM/yyyy')} - ${dateToString(end, 'MM/yyyy')}`
}

/**
 * The first and the last month, each as its first day; null when the company has not told.
 * Earlier versions of the app wrote days in place of the months, which are lost.
 */
export function readFiscalYear(text: string | null): { start: Date; end: Date } | null {
  const [, ...parts] = /^\s*(\d\d)\/(\d{4})\s*-\s*(\d\d)\/(\d{4})\s*$/.exec(text ?? '') ?? []
  const [startMonth = 0, startYear = 0, endMonth = 0, endYear = 0] = parts.map(Number)
  const areMonths = [startMonth, endMonth].every((month) => month >= 1 && month <= 12)
  return areMonths ? { start: new Date(startYear, startMonth - 1), end: new Date(endYear, endMonth - 1) } : null
}

import type { CorporateLeadCustomerDB, LeadCustomerDB } from '../../db/contacts'
import type { CityDB } from '../../db/masterData'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { findEntry } from '../../masterdata/findEntry'
import { findByPostcode, findCity } from '../../masterdata/places'
import { getPurchaseIntentions } from '../../masterdata/surveyLists'
import { leadStatusFromString } from '../../model/LeadStatusType'
import { stringToDate } from '../../qel/core/QELDTUtil'
import { capitalize, match, splitByComma } from '../../qel/core/QELStringUtil'
import { describeCity } from '../describeCity'
import { getInterestedModelsInString } from '../modelNames'
import { callingNameOf, companyNameOf } from '../personNames'
import { ContactDetailBean } from './ContactDetailBean'

/** One contact as the device's tables have it, also a deleted one; null when they don't. */
export async function getLeadCustomerDetail(leadId: string): Promise<ContactDetailBean | null> {
  const person = await SyncServiceDB.getLeadCustomerById(leadId)
  if (person) return getIndividualCustomerDetail(person)
  const company = await SyncServiceDB.getCorporateCustomerById(leadId)
  return company && getCorporateCustomerDetail(company)
}

async function getIndividualCustomerDetail(row: LeadCustomerDB): Promise<ContactDetailBean> {
  const [place, lastContacted, interestedModel, intentions] = await Promise.all([
    findByPostcode(row, findCity),
    readLastContact(row.leadId),
    getInterestedModelsInString(row.interestedModelsM),
    getPurchaseIntentions(),
  ])
  // Hardly anybody lives in another city than that of their postcode.
  const city = place?.cityCode === row.cityCode ? place : await SyncServiceDB.getCityByCityCode(row.cityCode)
  const purchaseIntention = row.factorsPurchaseCar?.map((stored) => findEntry(intentions, stored)?.title ?? stored)
  return new ContactDetailBean({
    ...sharedFields(row, place),
    lastContacted,
    name: callingNameOf(row),
    icNum: row.icNumber,
    interestedModel,
    purchaseIntention: splitByComma(purchaseIntention ?? []) || '-',
    nationality: row.nationality,
    location: describeCity(city),
    homeNo: row.homeTelNo,
    homeCountryCode: row.homeCountryCode,
    faxNo: row.faxNo,
    faxCountryCode: row.faxCountryCode,
    tinNo: row.tinNo,
    maritalStatus: capitalize(row.maritalStatus ?? ''),
    gender: capitalize(row.gender ?? ''),
    race: row.race,
    monthlyIncome: row.monthlyIncome,
    occupation: row.occupation,
    dateOfBirth: row.dateOfBirth,
    country: row.country,
    knownThrough: row.knowKavroThrough,
    currentlyDriving: row.currentlyVehicle,
    ownershipStatus: row.answerCurrentlyVehicle,
    currentCarBrand: row.currentCarBrand,
    currentCarModel: row.currentCarModel,
    currentCarUsagePeriod: row.currentCarUsagePeriod,
    assignedByName: row.assignedByName,
    testDrivePref: row.testDrivePref === true,
  })
}

async function getCorporateCustomerDetail(row: CorporateLeadCustomerDB): Promise<ContactDetailBean> {
  const [place, lastContacted] = await Promise.all([findByPostcode(row, findCity), readLastContact(row.leadId)])
  const manpower = Number(row.manPower || Number.NaN)
  return new ContactDetailBean({
    ...sharedFields(row, place),
    lastContacted,
    isCorporate: true,
    name: companyNameOf(row),
    location: splitByComma([row.address, row.address2], ',\n'),
    officeEmail: row.workingEmail,
    personalEmail: row.email,
    companySubsidiaries: row.companySubsidiaries?.split(',').map((name) => name.trim()) ?? [],
    manpower: Number.isInteger(manpower) ? manpower : null,
    fiscalYear: row.fiscalYear,
    otherSpecialIndustry: row.industry || row.specialIndustry,
    region: row.region,
    vehicleUsage: splitByComma(row.vehicleUsage ?? []),
    otherVehicleUsage: row.otherVehicleUsage,
    lastPurchase: row.lastPurchase,
    lastKavroPurchase: row.lastKavroPurchase ? stringToDate(row.lastKavroPurchase) : null,
    nextPurchase: row.estimateNextPurchase,
    estNextKavro: row.estimateNextKavroPurchase,
    purchaseDecision: row.purchaseDecision,
    otherPurchaseDecision: row.otherPurchaseDecision,
    travelClaims: match(row.travelClaims, 'true'),
    companyCarAllowance: row.companyCarAllowance,
    eligibility: row.eligibility,
    staffPurchase: match(row.staffPurchase, 'true'),
    currentlyLeasing: match(row.currentlyLeasing, 'true'),
    leasingCompany: row.leasingCompany,
    otherLeasingCompany: row.otherLeasingCompany,
    preferLeasing: match(row.preferLeasing, 'true'),
    customerStatus: row.customerStatus,
    corpVehicles: (row.brands ?? [])
      .map((brand, index) => ({ brand, model: row.models?.[index] ?? null }))
      .filter(({ brand, model }) => brand || model),
    otherBrandModel: row.otherBrandsModel,
    brandAwareness: match(row.corporateProgramAwareness, 'true'),
    otherRemarks: row.remarks,
    movingForwardAction: row.movingForwardAction,
  })
}

/** What people and companies have alike. The place is that of the postcode. */
function sharedFields(row: LeadCustomerDB | CorporateLeadCustomerDB, place: CityDB | null) {
  return {
    id: row.leadId ?? '',
    status: leadStatusFromString(row.leadStatus),
    createdOn: row.createdDate,
    modifiedOn: row.modifiedDate,
    convertedDate: row.convertedDate,
    assignedBy: row.assignedBy,
    assignedDate: row.assignedDate,
    salutation: capitalize(row.salutation ?? ''),
    firstName: row.firstName,
    lastName: row.lastName,
    ageGroup: row.ageGroup,
    mobileNo: row.mobileTelNo,
    mobileCountryCode: row.mobileCountryCode,
    officeNo: row.officeTelNo,
    officeCountryCode: row.officeCountryCode,
    email: row.email,
    address: row.address,
    address2: row.address2,
    postcode: row.postcode,
    cityCode: row.cityCode,
    city: place?.cityDesc ?? null,
    state: place?.state ?? row.state,
    typeOfPurchase: row.purchaseType,
    companyName: row.companyName ?? '',
    companyRegNo: row.companyRegistrationNo,
    evStatus: row.evStatus === true,
  }
}

/** Activities are planned ahead: the latest one may be yet to come. */
async function readLastContact(leadId: string | null): Promise<Date | null> {
  const activities = await readRows(SyncServiceDB.getLeadActivitiesForLead(leadId, 'DESC'))
  const now = new Date()
  return activities.find(({ activityDate }) => activityDate && activityDate <= now)?.activityDate ?? null
}

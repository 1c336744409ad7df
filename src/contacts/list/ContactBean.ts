import type { CorporateLeadCustomerDB, ListedLeadCustomerDB } from '../../db/contacts'
import type { CityDB } from '../../db/masterData'
import { type LeadStatusType, leadStatusFromString } from '../../model/LeadStatusType'
import { splitByComma } from '../../qel/core/QELStringUtil'
import { describeCity } from '../describeCity'
import { fullPhoneNumber } from '../fullPhoneNumber'
import { describeModels, type ModelNames } from '../modelNames'
import { callingNameOf, companyNameOf } from '../personNames'

/** A lead, prospect or customer, person or company, as lists show, sort and filter them. */
export interface ContactBean {
  readonly kind: 'ContactBean'
  readonly id: string
  readonly isCorporate: boolean
  readonly status: LeadStatusType
  readonly name: string
  /** The adviser's user id. */
  readonly salesPersonId: string | null
  readonly campaignId: string | null
  readonly createdOn: Date | null
  readonly modifiedOn: Date | null
  /** When the lead became a prospect. */
  readonly convertedDate: Date | null
  /** Whether an adviser has won the lead; null for those who never were one. */
  readonly isConverted: boolean | null
  /** The manager's user id. */
  readonly assignedBy: string | null
  /** Of people only, like the date: the dashboard's figure of a month's leads counts no companies. */
  readonly assignedByName: string | null
  readonly assignedDate: Date | null
  /** With the country code; null when there is none to call. */
  readonly fullMobileNo: string | null
  readonly email: string | null
  readonly gender: string | null
  readonly race: string | null
  readonly ageGroup: string | null
  readonly nationality: string | null
  readonly state: string | null
  readonly cityCode: string | null
  /** As people read it. */
  readonly location: string
  /** The models of interest as one text. */
  readonly interestedModel: string
  readonly typeOfPurchase: string | null
  readonly currentCarUsagePeriod: string | null
  readonly factorsPurchaseCar: readonly string[]
  /** Wants a test drive. */
  readonly testDrivePref: boolean
  readonly testDriveStatus: string | null
  /** Interested in an electric car. */
  readonly evStatus: boolean
  /** Of a company. */
  readonly industry: string | null
  /** Of a company, joined by commas. */
  readonly companySubsidiaries: string | null
}

/** What the codes of all contacts are looked up in. */
export interface LookUps {
  readonly models: ModelNames
  readonly cities: ReadonlyMap<string | null, CityDB>
}

export function contactOfPerson(row: ListedLeadCustomerDB, { models, cities }: LookUps): ContactBean {
  const status = leadStatusFromString(row.leadStatus)
  return {
    ...sharedFields(row, status, models),
    isCorporate: false,
    name: callingNameOf(row),
    isConverted: row.category === '1' ? isConverted(row, status) : null,
    assignedByName: row.assignedByName,
    assignedDate: row.assignedDate,
    location: describeCity(cities.get(row.cityCode)),
    typeOfPurchase: row.purchaseType,
    industry: null,
    companySubsidiaries: null,
  }
}

export function contactOfCompany(row: CorporateLeadCustomerDB, { models }: LookUps): ContactBean {
  const status = leadStatusFromString(row.leadStatus)
  return {
    ...sharedFields(row, status, models),
    isCorporate: true,
    name: companyNameOf(row),
    isConverted: isConverted(row, status),
    assignedByName: null,
    assignedDate: null,
    location: splitByComma([row.address, row.address2], ',\n'),
    typeOfPurchase: row.estimateNextKavroPurchase,
    industry: row.industry || row.specialIndustry,
    companySubsidiaries: row.companySubsidiaries,
  }
}

function sharedFields(row: ListedLeadCustomerDB | CorporateLeadCustomerDB, status: LeadStatusType, models: ModelNames) {
  return {
    kind: 'ContactBean',
    id: row.leadId ?? '',
    status,
    salesPersonId: row.salesPersonId,
    campaignId: row.campaignId,
    createdOn: row.createdDate,
    modifiedOn: row.modifiedDate,
    convertedDate: row.convertedDate,
    assignedBy: row.assignedBy,
    fullMobileNo: fullPhoneNumber(row.mobileCountryCode, row.mobileTelNo),
    email: row.email,
    gender: row.gender,
    race: row.race,
    ageGroup: row.ageGroup,
    nationality: row.nationality,
    state: row.state,
    cityCode: row.cityCode,
    interestedModel: describeModels(row.interestedModelsM, models),
    currentCarUsagePeriod: row.currentCarUsagePeriod,
    factorsPurchaseCar: row.factorsPurchaseCar ?? [],
    testDrivePref: row.testDrivePref === true,
    testDriveStatus: row.testDriveStatus,
    evStatus: row.evStatus === true,
  } as const
}

function isConverted({ convertedDate }: { convertedDate: Date | null }, { name }: LeadStatusType): boolean | null {
  return name === 'CUSTOMER' ? null : convertedDate !== null
}

/** What a card tells under the name. */
export function infoRowsOf(contact: ContactBean): readonly (readonly [label: string, value: string | null])[] {
  if (contact.isCorporate) {
    const subsidiaries = splitByComma(contact.companySubsidiaries?.split(',').map((name) => name.trim()) ?? [])
    return [
      ['Industry', contact.industry],
      ['Subsidiaries', subsidiaries],
      ['Location', contact.location],
    ]
  }
  return [
    ['Model Interested:', contact.interestedModel],
    ['Location:', contact.location],
    ['Type of Purchase:', contact.typeOfPurchase],
    ['Test Drive Status:', contact.testDriveStatus],
  ]
}

/** When the contact was last changed: lists by time have the newest first. */
export function getHeaderWeight({ modifiedOn, createdOn }: ContactBean): number {
  return Number(modifiedOn ?? createdOn)
}

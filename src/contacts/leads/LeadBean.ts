import type { LeadCustomerAssign } from '../../api/leadAssignment'
import { leadStatusFromString } from '../../model/LeadStatusType'
import { capitalize } from '../../qel/core/QELStringUtil'
import { ContactDetailBean } from '../detail/ContactDetailBean'
import { describeModels, type ModelNames } from '../modelNames'
import { callingNameOf } from '../personNames'

/** A lead that managers look after, as they see it in their lists. */
export interface LeadBean {
  readonly kind: 'LeadBean'
  readonly lead: ContactDetailBean
  /** The adviser who has it; null as long as nobody has. */
  readonly assignedTo: string | null
}

/** The same where leads are ticked. */
export interface LeadCustomerBean {
  readonly kind: 'LeadCustomerBean'
  readonly lead: ContactDetailBean
}

/** All that the server tells of a lead: it lies in none of the device's tables. */
export function leadOf(record: LeadCustomerAssign, models: ModelNames): ContactDetailBean {
  return new ContactDetailBean({
    id: record.leadId ?? '',
    status: leadStatusFromString(record.leadStatus),
    name: callingNameOf(record),
    firstName: record.firstName,
    lastName: record.lastName,
    mobileNo: record.mobileTelNo,
    mobileCountryCode: record.mobileCountryCode || '+60',
    email: record.email,
    state: record.state,
    location: record.state,
    maritalStatus: capitalize(record.maritalStatus ?? ''),
    monthlyIncome: record.montlyIncome,
    gender: capitalize(record.gender ?? ''),
    race: record.race,
    interestedModel: describeModels(record.interestedModelsMs === null ? null : [record.interestedModelsMs], models),
    typeOfPurchase: record.purchaseType,
    knownThrough: record.knowKavroThrough,
    currentlyDriving: record.currentlyVehicle,
    ownershipStatus: record.answerCurrentlyVehicle,
    currentCarBrand: record.currentCarBrand,
    currentCarModel: record.currentCarModel,
    currentCarUsagePeriod: record.currentCarUsagePeriod,
    evStatus: record.evStatus === true,
  })
}

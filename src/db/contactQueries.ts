import { and, equals, isNull, oneOf } from '../qel/database/QELDBQuery'
import { database } from './AppDatabase'
import { inMonth, isActive } from './conditions'
import {
  type CorporateLeadCustomerDB,
  CorporateLeadCustomerDBEnt,
  type LeadCustomerDB,
  LeadCustomerDBEnt,
  type LeadInterestDB,
  LeadInterestDBEnt,
  type ListedLeadCustomerDB,
  ListedLeadCustomerDBEnt,
  type NamedCorporateCustomerDB,
  NamedCorporateCustomerDBEnt,
  type NamedLeadCustomerDB,
  NamedLeadCustomerDBEnt,
} from './contacts'

const all = { where: isActive, orderBy: 'modifiedDate', order: 'DESC' } as const
const recent = { ...all, limit: 5 }

/** The contacts created in a month. Without one, in the current month. */
function createdIn(month?: number | null, year?: number | null) {
  const now = new Date()
  const created = inMonth('createdDate', month ?? now.getMonth() + 1, year ?? now.getFullYear())
  return { where: and(created, isActive), orderBy: 'createdDate', order: 'DESC' } as const
}

export function getLeadCustomers(): Promise<LeadCustomerDB[] | null> {
  return database().getList(LeadCustomerDBEnt, all)
}

/** The same for lists. */
export function getListedLeadCustomers(): Promise<ListedLeadCustomerDB[] | null> {
  return database().getList(ListedLeadCustomerDBEnt, all)
}

export function getLeadCustomersRecent(): Promise<LeadCustomerDB[] | null> {
  return database().getList(LeadCustomerDBEnt, recent)
}

export function getLeadCustomersByMonth(
  month?: number | null,
  year?: number | null,
): Promise<ListedLeadCustomerDB[] | null> {
  return database().getList(ListedLeadCustomerDBEnt, createdIn(month, year))
}

/** The leads that advisers got in a month and have not won yet. */
export function getLeadCustomersAssignedIn(month: number, year: number): Promise<ListedLeadCustomerDB[] | null> {
  const where = and(inMonth('assignedDate', month, year), isNull('convertedDate'), isActive)
  return database().getList(ListedLeadCustomerDBEnt, { where })
}

/** Also finds a deleted contact, whose bookings and activities may still lead to it. */
export function getLeadCustomerById(leadId: string | null): Promise<LeadCustomerDB | null> {
  return database().getOne(LeadCustomerDBEnt, equals('leadId', leadId))
}

/** The names of many. */
export function getLeadCustomersByIds(leadIds: readonly (string | null)[]): Promise<NamedLeadCustomerDB[] | null> {
  return database().getList(NamedLeadCustomerDBEnt, { where: oneOf('leadId', leadIds) })
}

export function getCorporateCustomers(): Promise<CorporateLeadCustomerDB[] | null> {
  return database().getList(CorporateLeadCustomerDBEnt, all)
}

export function getCorporateCustomersRecent(): Promise<CorporateLeadCustomerDB[] | null> {
  return database().getList(CorporateLeadCustomerDBEnt, recent)
}

export function getCorporateCustomersByMonth(
  month?: number | null,
  year?: number | null,
): Promise<CorporateLeadCustomerDB[] | null> {
  return database().getList(CorporateLeadCustomerDBEnt, createdIn(month, year))
}

/** Also finds a deleted contact. */
export function getCorporateCustomerById(leadId: string | null): Promise<CorporateLeadCustomerDB | null> {
  return database().getOne(CorporateLeadCustomerDBEnt, equals('leadId', leadId))
}

export function getCorporateCustomersByIds(
  leadIds: readonly (string | null)[],
): Promise<NamedCorporateCustomerDB[] | null> {
  return database().getList(NamedCorporateCustomerDBEnt, { where: oneOf('leadId', leadIds) })
}

/** The cars that interest a contact, deleted ones too. */
export function getLeadInterestByLeadId(leadId: string | null): Promise<LeadInterestDB[] | null> {
  return database().getList(LeadInterestDBEnt, { where: equals('leadId', leadId) })
}

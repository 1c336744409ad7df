import type { CorporateLeadCustomerDB, ListedLeadCustomerDB } from '../../db/contacts'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { isCSM } from '../../user/UserBloc'
import { loadModelNames } from '../modelNames'
import { type ContactBean, contactOfCompany, contactOfPerson, getHeaderWeight, type LookUps } from './ContactBean'

// Everything comes from the device's tables; whoever wants the server's news synchronises them first.

type Query<Row> = Promise<Row[] | null>

export const getLeadCustomers = () => peopleOf(SyncServiceDB.getListedLeadCustomers())
export const getCorporateCustomers = () => companiesOf(SyncServiceDB.getCorporateCustomers())

/** Those created in a month; January is 1. */
export const getLeadCustomersByMonth = (month: number, year: number) =>
  peopleOf(SyncServiceDB.getLeadCustomersByMonth(month, year))
export const getCorporateCustomersByMonth = (month: number, year: number) =>
  companiesOf(SyncServiceDB.getCorporateCustomersByMonth(month, year))

/** Those whom managers have handed out in a month and nobody has won yet. */
export const getLeadCustomersAssignedIn = (month: number, year: number) =>
  peopleOf(SyncServiceDB.getLeadCustomersAssignedIn(month, year))

/** The last changed people and, for who sells to companies, the last changed companies; the newest first. */
export async function getRecentContacts(): Promise<ContactBean[]> {
  const people = peopleOf(SyncServiceDB.getLeadCustomersRecent())
  const companies = isCSM() ? companiesOf(SyncServiceDB.getCorporateCustomersRecent()) : []
  const contacts = (await Promise.all([people, companies])).flat()
  return contacts.sort((one, other) => getHeaderWeight(other) - getHeaderWeight(one))
}

/** One contact, also one that was deleted: its activities may still be shown. */
export async function getLeadCustomerById(leadId: string): Promise<ContactBean | null> {
  const person = await SyncServiceDB.getLeadCustomerById(leadId)
  if (person) return contactOfPerson(person, await loadLookUps())
  const company = await SyncServiceDB.getCorporateCustomerById(leadId)
  return company && contactOfCompany(company, await loadLookUps())
}

async function peopleOf(query: Query<ListedLeadCustomerDB>): Promise<ContactBean[]> {
  const [rows, lookUps] = await Promise.all([readRows(query), loadLookUps()])
  return rows.map((row) => contactOfPerson(row, lookUps))
}

async function companiesOf(query: Query<CorporateLeadCustomerDB>): Promise<ContactBean[]> {
  const [rows, lookUps] = await Promise.all([readRows(query), loadLookUps()])
  return rows.map((row) => contactOfCompany(row, lookUps))
}

/** Read once for all contacts: a look-up for each would take longer than the contacts themselves. */
async function loadLookUps(): Promise<LookUps> {
  const [models, cities] = await Promise.all([loadModelNames(), readRows(SyncServiceDB.getCities())])
  return { models, cities: new Map(cities.map((city) => [city.cityCode, city])) }
}

import type { NamedCorporateCustomerDB, NamedLeadCustomerDB } from '../db/contacts'
import { readRows } from '../db/readRows'
import { SyncServiceDB } from '../db/SyncServiceDB'
import { callingNameOf, companyNameOf, fullNameOf } from './personNames'
import { UserContactBean } from './UserContactBean'

function userContactOfPerson(row: NamedLeadCustomerDB): UserContactBean {
  return new UserContactBean({ id: row.leadId ?? '', name: callingNameOf(row), isCorporate: false })
}

function userContactOfCompany(row: NamedCorporateCustomerDB): UserContactBean {
  return new UserContactBean({ id: row.leadId ?? '', name: companyNameOf(row), isCorporate: true })
}

/** A contact by their full name, also a deleted one; null when the device has none. */
export async function getUserContact(leadId: string): Promise<UserContactBean | null> {
  const person = await SyncServiceDB.getLeadCustomerById(leadId)
  if (person) return new UserContactBean({ id: leadId, name: fullNameOf(person), isCorporate: false })
  const company = await SyncServiceDB.getCorporateCustomerById(leadId)
  return company && userContactOfCompany(company)
}

/** The user's contacts, people before companies; the last changed of each first. */
export async function getContactsByCategory(category: UserContactBean['type'] | null): Promise<UserContactBean[]> {
  const [people, companies] = await Promise.all([
    category === 'CORPORATE' ? [] : readRows(SyncServiceDB.getListedLeadCustomers()),
    category === 'INDIVIDUAL' ? [] : readRows(SyncServiceDB.getCorporateCustomers()),
  ])
  return [...people.map(userContactOfPerson), ...companies.map(userContactOfCompany)]
}

/** Contacts by their ids, deleted ones included: their activities are still shown. */
export async function findUserContacts(
  leadIds: readonly (string | null)[],
): Promise<ReadonlyMap<string | null, UserContactBean>> {
  const ids = [...new Set(leadIds)]
  const [people, companies] = await Promise.all([
    readRows(SyncServiceDB.getLeadCustomersByIds(ids)),
    readRows(SyncServiceDB.getCorporateCustomersByIds(ids)),
  ])
  // Of an id in both tables the person counts.
  const contacts = [...companies.map(userContactOfCompany), ...people.map(userContactOfPerson)]
  return new Map(contacts.map((contact) => [contact.id, contact]))
}

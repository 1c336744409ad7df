import type { AppFilterBean } from '../../model/AppFilterBean'
import type { CustomerType } from '../../model/CustomerType'
import { type DashboardEvFilterBean, passesEvFilter } from '../../model/DashboardEvFilterBean'
import { type DashboardMonthBean, isOfMonth } from '../../model/DashboardMonthBean'
import { leadStatusFromString } from '../../model/LeadStatusType'
import type { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { compareTexts } from '../../qel/core/compareTexts'
import { match } from '../../qel/core/QELStringUtil'
import { SyncedListBloc } from '../../sync/SyncedListBloc'
import { isCSM } from '../../user/UserBloc'
import { contactTables } from '../contactTables'
import { isNewLead, isNewProspect } from '../newLeads'
import { synchroniseContacts } from '../synchroniseContacts'
import type { ContactBean } from './ContactBean'
import { isSought } from './contactFilterTests'
import {
  getCorporateCustomers,
  getCorporateCustomersByMonth,
  getLeadCustomers,
  getLeadCustomersAssignedIn,
  getLeadCustomersByMonth,
} from './readContacts'

interface Opening {
  readonly customerType: CustomerType
  /** For the contacts that the dashboard counts in a month. */
  readonly month?: DashboardMonthBean | null
  readonly evFilter?: DashboardEvFilterBean
}

/** The contacts by name. After a change of what is searched, call `chooseAgain`. */
export function getLeadsProspectsContacts(
  search: SearchKeywordBean<AppFilterBean[]>,
  opening: Opening,
): SyncedListBloc<ContactBean> {
  return new SyncedListBloc({
    tables: contactTables(),
    read: async () => {
      const all = await Promise.all([readPeople(opening), isCSM() ? readCompanies(opening) : []])
      return sortProspectsAlphabetical(all.flat().filter((contact) => belongsTo(opening, contact)))
    },
    choose: (contacts) => contacts.filter((contact) => isSought(contact, search) && hasStatus(contact, search.filter)),
    synchronise: synchroniseContacts,
    opensWithHome: opening.customerType === 'CONTACT',
  })
}

// Of thousands of contacts a figure's month has some: only those are read.

function readPeople({ customerType, month }: Opening): Promise<ContactBean[]> {
  if (!month || customerType === 'CONTACT') return getLeadCustomers()
  const read = customerType === 'LEAD' ? getLeadCustomersAssignedIn : getLeadCustomersByMonth
  return read(month.month, month.year)
}

function readCompanies({ customerType, month }: Opening): Promise<ContactBean[]> {
  if (!month || customerType === 'CONTACT') return getCorporateCustomers()
  return getCorporateCustomersByMonth(month.month, month.year)
}

/** By name; of two with the same one, the newer comes first. */
export function sortProspectsAlphabetical(contacts: readonly ContactBean[]): ContactBean[] {
  return contacts
    .map((contact) => ({ contact, name: contact.name.trim().toLowerCase() }))
    .sort((a, b) => compareTexts(a.name, b.name) || Number(b.contact.createdOn) - Number(a.contact.createdOn))
    .map(({ contact }) => contact)
}

/** Whether the contact stands behind what opened the list: the Contacts tab has everybody, a figure whom it counts. */
function belongsTo({ customerType, month, evFilter }: Opening, contact: ContactBean): boolean {
  if (customerType === 'CONTACT') return true
  const isLead = customerType === 'LEAD'
  const isOfType = isLead
    ? isNewLead(contact)
    : isNewProspect(contact) && contact.testDrivePref === (customerType === 'TESTDRIVE')
  const date = isLead ? contact.assignedDate : contact.createdOn
  return isOfType && isOfMonth(date, month) && passesEvFilter(evFilter, contact)
}

/** The choice above the list: a kind of contact, or a status by either of its codes. */
function hasStatus(contact: ContactBean, choice: string | null): boolean {
  if (!choice || match(choice, 'all')) return true
  if (choice === 'lead') return isNewLead(contact)
  if (choice === 'prospect') return isNewProspect(contact)
  return match(contact.status.display, leadStatusFromString(choice).display)
}

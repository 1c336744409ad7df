import { CorporateLeadCustomerEnt } from '../../src/api/CorporateLeadCustomer'
import { LeadCustomerEnt } from '../../src/api/LeadCustomer'
import { LeadActivityEnt, LeadInterestEnt } from '../../src/api/leadHistory'
import { accepted } from '../Answer'
import { readField } from '../ApiRequest'
import { BadRequest } from '../BadRequest'
import type { Data } from '../Data'
import type { SampleUser } from '../data/users'
import { exchange } from '../exchange'
import type { Operation } from '../Operation'
import { GIVEN_AWAY, Refusal } from '../Refusal'
import { idsSeenBy } from '../staff'
import { now, readLastSync, TIME_T } from '../times'

/** The people and companies that advisers look after, and what goes on with them. */
export const contactOperations: Operation[] = [
  {
    address: 'php POST tulmPlus/syncLeadsCustomers',
    answer({ request, data }, user) {
      const advisers = idsSeenBy(user, data, readField(request.body, 'salesPersonId'))
      const leadsCustomers = exchange(data.contacts, {
        record: LeadCustomerEnt,
        sent: readField(request.body, 'leadsCustomers'),
        since: readLastSync(request.body),
        isSeen: (contact) => advisers.has(contact.salesPersonId) && !isUnassigned(contact),
        complete: (contact, stored) => completeContact(user, data.companies, contact, stored),
      })
      return accepted({ lastSyncDate: now(), leadsCustomers })
    },
  },
  {
    address: 'php POST CSM/syncCorporateProspect',
    answer({ request, data }, user) {
      const advisers = idsSeenBy(user, data)
      const leadsCustomers = exchange(data.companies, {
        record: CorporateLeadCustomerEnt,
        sent: readField(request.body, 'leadsCustomers'),
        since: readLastSync(request.body),
        isSeen: ({ salesPersonId }) => advisers.has(salesPersonId),
        complete: (company, stored) => completeContact(user, data.contacts, company, stored),
      })
      return accepted({ lastSyncDate: now(), leadsCustomers })
    },
  },
  {
    address: 'php POST syncLeadActivities',
    answer({ request, data }, user) {
      const contacts = contactsSeenBy(user, data)
      const rows = exchange(data.activities, {
        record: LeadActivityEnt,
        sent: readField(request.body, 'leadActivities'),
        since: readLastSync(request.body),
        isSeen: ({ leadId }) => contacts.has(leadId),
        complete: (activity, stored) => ({
          ...withOwnContact(data, contacts, activity),
          salesPersonId: stored ? stored.salesPersonId : user.userId,
          createdDate: stored?.createdDate ?? now(),
        }),
      })
      const [leadActivities, corporateLeadActivities] = split(data, rows)
      return accepted({ lastSyncDate: now(TIME_T), leadActivities, corporateLeadActivities })
    },
  },
  {
    address: 'php POST syncLeadInterests',
    answer({ request, data }, user) {
      const contacts = contactsSeenBy(user, data)
      const rows = exchange(data.interests, {
        record: LeadInterestEnt,
        sent: readField(request.body, 'leadInterests'),
        since: readLastSync(request.body),
        isSeen: ({ leadId }) => contacts.has(leadId),
        complete: (interest, stored) => ({
          ...withOwnContact(data, contacts, interest),
          createdDate: stored?.createdDate ?? now(),
        }),
      })
      const [leadInterests, corporateLeadInterests] = split(data, rows)
      return accepted({ lastSyncDate: now(TIME_T), leadInterests, corporateLeadInterests })
    },
  },
]

interface Owned {
  leadId: string | null
  salesPersonId: string | null
  leadStatus: string | null
  createdDate: string | null
  convertedDate: string | null
  assignedBy: string | null
}

const NOT_WON = ['NOT INTERESTED', 'NOTINTERESTED', 'NO RESPONSE', 'KIV']
/** Managers assign leads on the server; a device has no say in it. */
const ASSIGNMENT = ['salesPersonId', 'assignedBy', 'assignedByName', 'assignedDate']

/** A lead becomes a prospect once its adviser has dealt with it and it shows interest, a new contact at once. */
function completeContact<Contact extends Owned>(
  user: SampleUser,
  otherKind: Pick<Data['contacts'] | Data['companies'], 'find'>,
  contact: Contact,
  stored: Contact | undefined,
): Contact {
  // Activities know people and companies by one id, and so who may see them.
  if (otherKind.find(contact.leadId)) throw new BadRequest(`${contact.leadId} is a contact of the other kind`)
  const isProspect = !stored || !NOT_WON.includes(contact.leadStatus ?? '')
  const assignment = Object.entries(stored ?? {}).filter(([name]) => ASSIGNMENT.includes(name))
  return {
    ...contact,
    salesPersonId: user.userId,
    ...Object.fromEntries(assignment),
    createdDate: stored?.createdDate ?? now(),
    convertedDate: stored?.convertedDate ?? contact.convertedDate ?? (isProspect ? now() : null),
  }
}

/** Nobody has been given this lead, nor found it. */
export const isUnassigned = (contact: { assignedBy: string | null; convertedDate: string | null }) =>
  !contact.assignedBy && !contact.convertedDate

function contactsSeenBy(user: SampleUser, data: Data): Set<string | null> {
  const advisers = idsSeenBy(user, data)
  const contacts = [...data.contacts.rows, ...data.companies.rows]
  return new Set(contacts.filter(({ salesPersonId }) => advisers.has(salesPersonId)).map(({ leadId }) => leadId))
}

/** Nobody plans anything with a contact that a colleague looks after. */
function withOwnContact<Row extends { leadId: string | null }>(data: Data, seen: Set<string | null>, row: Row): Row {
  const contact = data.contacts.find(row.leadId) ?? data.companies.find(row.leadId)
  if (contact && !seen.has(row.leadId)) throw new Refusal(GIVEN_AWAY)
  return row
}

/** Those of people, and those of companies. */
function split<Row extends { leadId?: string | null }>(data: Data, rows: Row[]): [Row[], Row[]] {
  const companies = new Set(data.companies.rows.map(({ leadId }) => leadId))
  const isOfCompany = ({ leadId = null }: Row) => companies.has(leadId)
  return [rows.filter((row) => !isOfCompany(row)), rows.filter(isOfCompany)]
}

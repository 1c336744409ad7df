import { CorporateLeadCustomerEnt } from '../../src/api/CorporateLeadCustomer'
import { LeadCustomerEnt } from '../../src/api/LeadCustomer'
import { LeadActivityEnt, LeadInterestEnt } from '../../src/api/leadHistory'
import { accepted } from '../Answer'
import { readField } from '../ApiRequest'
import { BadRequest } from '../BadRequest'
import type { Data } from '../Data'
import type { Contact as Person } from '../data/contacts'
import type { SampleUser } from '../data/users'
import { exchange } from '../exchange'
import type { Operation } from '../Operation'
import { GIVEN_AWAY, Refusal } from '../Refusal'
import { type Rights, rightsOf } from '../rights'
import { now, readLastSync, TIME_T } from '../times'

/** The people and companies that advisers look after, and what goes on with them. */
export const contactOperations: Operation[] = [
  {
    address: 'php POST tulmPlus/syncLeadsCustomers',
    answer({ request, data }, user) {
      const { isSeen, isOwn } = rightsOf(user, data, readField(request.body, 'salesPersonId'))
      const leadsCustomers = exchange(data.contacts, {
        record: LeadCustomerEnt,
        sent: readField(request.body, 'leadsCustomers'),
        since: readLastSync(request.body),
        isSeen: (contact) => isSeen(contact) && !isUnassigned(contact),
        isOwn,
        complete: (contact, stored) => markElectric(data, completeContact(user, data.companies, contact, stored)),
      })
      return accepted({ lastSyncDate: now(), leadsCustomers })
    },
  },
  {
    address: 'php POST CSM/syncCorporateProspect',
    answer({ request, data }, user) {
      const leadsCustomers = exchange(data.companies, {
        record: CorporateLeadCustomerEnt,
        sent: readField(request.body, 'leadsCustomers'),
        since: readLastSync(request.body),
        ...rightsOf(user, data),
        complete: (company, stored) => completeContact(user, data.contacts, company, stored),
      })
      return accepted({ lastSyncDate: now(), leadsCustomers })
    },
  },
  {
    address: 'php POST syncLeadActivities',
    answer({ request, data }, user) {
      const rights = rightsToHistory(user, data)
      const rows = exchange(data.activities, {
        record: LeadActivityEnt,
        sent: readField(request.body, 'leadActivities'),
        since: readLastSync(request.body),
        ...rights,
        complete: (activity, stored) => ({
          ...withSeenContact(data, rights, activity),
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
      const rights = rightsToHistory(user, data)
      const rows = exchange(data.interests, {
        record: LeadInterestEnt,
        sent: readField(request.body, 'leadInterests'),
        since: readLastSync(request.body),
        ...rights,
        complete: (interest, stored) => ({
          ...withSeenContact(data, rights, interest),
          salesPersonId: stored ? stored.salesPersonId : user.userId,
          createdDate: stored?.createdDate ?? now(),
        }),
      })
      const interests = rows.map(({ salesPersonId, ...interest }) => interest)
      const [leadInterests, corporateLeadInterests] = split(data, interests)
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
  assignedByName?: string | null
  assignedDate: string | null
  evStatus: boolean | null
}

const NOT_WON = ['NOT INTERESTED', 'NOTINTERESTED', 'NO RESPONSE', 'KIV']
/** Managers assign leads on the server; a device has no say in it. */
const ASSIGNMENT = ['assignedBy', 'assignedByName', 'assignedDate'] as const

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
  const given = ASSIGNMENT.filter((name) => name in { ...contact, ...stored })
  return {
    ...contact,
    ...Object.fromEntries(given.map((name) => [name, stored?.[name] ?? null])),
    salesPersonId: stored ? stored.salesPersonId : user.userId,
    createdDate: stored?.createdDate ?? now(),
    convertedDate: stored?.convertedDate ?? contact.convertedDate ?? (isProspect ? now() : null),
    evStatus: stored?.evStatus ?? null,
  }
}

/** Whoever names models is marked while all are electric: who wants another car as well can be booked one. */
function markElectric({ modelGroups, modelTypes }: Data, person: Person): Person {
  const { interestedModelsM: wanted } = person
  if (!wanted?.length) return person
  const isElectric = (name: string) => {
    const model = modelGroups.rows.find((each) => [each.modelGroupId, each.modelGroupDesc].includes(name))
    return modelTypes.rows.some(({ modelGroupId, evStatus }) => evStatus && modelGroupId === model?.modelGroupId)
  }
  return { ...person, evStatus: wanted.every(isElectric) }
}

/** Nobody has been given this lead, nor found it. */
export const isUnassigned = (contact: { assignedBy: string | null; convertedDate: string | null }) =>
  !contact.assignedBy && !contact.convertedDate

interface Entry {
  leadId: string | null
  /** Who entered it. */
  salesPersonId?: string | null
}

/** Activities and interests are seen and changed with their contact, and changed as well by who entered them. */
function rightsToHistory(user: SampleUser, data: Data): Rights<Entry> {
  const { isSeen, isOwn } = rightsOf(user, data)
  const contacts = [...data.contacts.rows, ...data.companies.rows]
  const idsOf = (rows: typeof contacts) => new Set(rows.map(({ leadId }) => leadId))
  const [seen, own] = [idsOf(contacts.filter(isSeen)), idsOf(contacts.filter(isOwn))]
  return {
    isSeen: ({ leadId }) => seen.has(leadId),
    isOwn: ({ leadId, salesPersonId }) => own.has(leadId) || salesPersonId === user.userId,
  }
}

/** Nobody plans anything with a contact that they do not see. */
function withSeenContact<Row extends Entry>(data: Data, { isSeen }: Rights<Entry>, row: Row): Row {
  const contact = data.contacts.find(row.leadId) ?? data.companies.find(row.leadId)
  if (contact && !isSeen(row)) throw new Refusal(GIVEN_AWAY)
  return row
}

/** Those of people, and those of companies. */
function split<Row extends { leadId?: string | null }>(data: Data, rows: Row[]): [Row[], Row[]] {
  const companies = new Set(data.companies.rows.map(({ leadId }) => leadId))
  const isOfCompany = ({ leadId = null }: Row) => companies.has(leadId)
  return [rows.filter((row) => !isOfCompany(row)), rows.filter(isOfCompany)]
}

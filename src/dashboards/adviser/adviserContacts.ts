import { type ContactBean, getHeaderWeight } from '../../contacts/list/ContactBean'
import { isSought } from '../../contacts/list/contactFilterTests'
import { sortProspectsAlphabetical } from '../../contacts/list/getLeadsProspectsContacts'
import {
  getCorporateCustomers,
  getCorporateCustomersByMonth,
  getLeadCustomers,
  getLeadCustomersByMonth,
} from '../../contacts/list/readContacts'
import { CorporateLeadCustomerDBEnt, LeadCustomerDBEnt } from '../../db/contacts'
import { passesEvFilter } from '../../model/DashboardEvFilterBean'
import { LeadStatusType } from '../../model/LeadStatusType'
import { match } from '../../qel/core/QELStringUtil'
import type { QELListBean } from '../../qel/ui/QELListItemRepository'
import type { Screens } from '../../screens'
import { inStep } from '../../sync/inStep'
import { SyncBloc } from '../../sync/SyncBloc'
import { SyncedListBloc } from '../../sync/SyncedListBloc'
import { getIdsOfAdviser } from '../../user/lookUps'
import type { FilteredSearch } from '../../widgets/filters/useFilteredList'

/** Somebody whom an adviser has won. */
export interface AssignedProspectBean extends QELListBean {
  readonly kind: 'AssignedProspectBean'
  readonly contact: ContactBean
}

/** Somebody whom a manager has handed to an adviser. */
export interface AssignedLeadBean extends QELListBean {
  readonly kind: 'AssignedLeadBean'
  readonly contact: ContactBean
  readonly adviserName: string | null
}

const { HOT, WARM, COLD, CUSTOMER } = LeadStatusType
/** Those that a team's figures count. */
const PROSPECTS = [HOT, WARM, COLD]

/** The people and companies that an adviser has won in a month, the last changed first. */
export function getAdviserProspects(
  search: FilteredSearch,
  { adviser, month, isTestDrive = false }: Screens['AdviserProspects'],
): SyncedListBloc<AssignedProspectBean> {
  return new SyncedListBloc({
    tables: [LeadCustomerDBEnt, CorporateLeadCustomerDBEnt],
    read: async () => {
      const [ids, people, companies] = await Promise.all([
        getIdsOfAdviser(adviser),
        month ? getLeadCustomersByMonth(month.month, month.year) : getLeadCustomers(),
        month ? getCorporateCustomersByMonth(month.month, month.year) : getCorporateCustomers(),
      ])
      return [...people, ...companies]
        .filter(
          ({ salesPersonId, convertedDate, status, testDrivePref }) =>
            ids.includes(salesPersonId ?? '') &&
            convertedDate !== null &&
            PROSPECTS.includes(status) &&
            testDrivePref === isTestDrive,
        )
        .sort((one, other) => getHeaderWeight(other) - getHeaderWeight(one))
        .map((contact): AssignedProspectBean => ({ kind: 'AssignedProspectBean', contact }))
    },
    choose: (prospects) =>
      prospects.filter(({ contact }) => isSought(contact, search) && hasStatus(contact, search.filter)),
    synchronise: async () => {
      const [salesPersonId] = await getIdsOfAdviser(adviser)
      return inStep(SyncBloc.syncLeadCustomers({ salesPersonId }), SyncBloc.syncCorporateCustomers())
    },
  })
}

const hasStatus = ({ status }: ContactBean, choice: string | null) =>
  !choice || match(choice, 'all') || match(choice, status.value)

/** The leads that an adviser was given, of those created in a month, by name. */
export function getAdviserLeads(
  search: FilteredSearch,
  { adviser, month, evFilter }: Screens['AdviserLeads'],
): SyncedListBloc<AssignedLeadBean> {
  return new SyncedListBloc({
    tables: [LeadCustomerDBEnt],
    read: async () => {
      const [ids, people] = await Promise.all([
        getIdsOfAdviser(adviser),
        month ? getLeadCustomersByMonth(month.month, month.year) : getLeadCustomers(),
      ])
      const leads = people.filter(
        (contact) =>
          ids.includes(contact.salesPersonId ?? '') &&
          contact.campaignId &&
          contact.status !== CUSTOMER &&
          passesEvFilter(evFilter, contact),
      )
      return sortProspectsAlphabetical(leads).map(
        (contact): AssignedLeadBean => ({ kind: 'AssignedLeadBean', contact, adviserName: adviser.name }),
      )
    },
    choose: (leads) => leads.filter(({ contact }) => isSought(contact, search) && isOfKind(contact, search.filter)),
    synchronise: () => SyncBloc.syncLeadCustomers(),
  })
}

/** As the cards tell them apart: whom the adviser has won is a prospect. */
function isOfKind({ convertedDate }: ContactBean, choice: string | null): boolean {
  if (choice === 'lead') return convertedDate === null
  return choice !== 'prospect' || convertedDate !== null
}

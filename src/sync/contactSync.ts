import type { CorporateLeadCustomer } from '../api/CorporateLeadCustomer'
import type { LeadCustomer } from '../api/LeadCustomer'
import type { LeadActivity, LeadInterest } from '../api/leadHistory'
import { SyncService } from '../api/SyncService'
import type {
  CorporateLeadCustomerSync,
  LeadActivitySync,
  LeadCustomerSync,
  LeadInterestSync,
} from '../api/synchronisation'
import { database } from '../db/AppDatabase'
import { CorporateLeadCustomerDBEnt, LeadActivityDBEnt, LeadCustomerDBEnt, LeadInterestDBEnt } from '../db/contacts'
import { SADBEnt } from '../db/dealers'
import type { DataResult } from '../qel/core/DataResult'
import { equals } from '../qel/database/QELDBQuery'
import type { Clear, SyncGroup, SyncOptions } from './SyncGroup'
import { synchronise } from './synchronise'

interface ContactOptions extends SyncOptions<LeadCustomer> {
  readonly salesPersonId?: string | null
}

/** What is known of a contact beside its own row. */
const followers = [LeadActivityDBEnt, LeadInterestDBEnt]

/** The server's way of asking for all contacts, in whatever zone the device is. */
const getBeginning = () => new Date(1970, 0, 1)

const CONTACTS: SyncGroup<LeadCustomerSync, ContactOptions> = {
  load: (since, { sent = [], salesPersonId }) =>
    SyncService.syncLeadsCustomers({
      lastSyncDate: since ?? getBeginning(),
      leadsCustomers: sent,
      salesPersonId: salesPersonId || null,
    }),
  tables: { leadsCustomers: { table: LeadCustomerDBEnt, followers } },
  texts: {
    none: 'No lead customers to sync',
    done: 'Sync lead customers successful',
    failed: 'Failed to sync lead customers',
  },
}

const CORPORATE_CONTACTS: SyncGroup<CorporateLeadCustomerSync, SyncOptions<CorporateLeadCustomer>> = {
  load: (lastSyncDate, { sent = [] }) =>
    SyncService.syncCorporateLeadsCustomers({ lastSyncDate, leadsCustomers: sent }),
  tables: { leadsCustomers: { table: CorporateLeadCustomerDBEnt, followers } },
  waitsForRows: true,
  texts: {
    none: 'No corporate customers to sync',
    done: 'Sync corporate customers successful',
    failed: 'Failed to sync corporate customers',
  },
}

const ACTIVITIES: SyncGroup<LeadActivitySync, SyncOptions<LeadActivity>> = {
  load: (lastSyncDate, { sent = [] }) => SyncService.syncLeadActivities({ lastSyncDate, leadActivities: sent }),
  tables: { leadActivities: LeadActivityDBEnt, corporateLeadActivities: LeadActivityDBEnt },
  waitsForRows: true,
  texts: {
    none: 'No lead activities to sync',
    done: 'Sync lead activities successful',
    failed: 'Failed to sync activities interest',
  },
}

const INTERESTS: SyncGroup<LeadInterestSync, SyncOptions<LeadInterest>> = {
  load: (lastSyncDate, { sent = [] }) => SyncService.syncLeadInterests({ lastSyncDate, leadInterests: sent }),
  tables: { leadInterests: LeadInterestDBEnt, corporateLeadInterests: LeadInterestDBEnt },
  texts: {
    none: 'No lead interest to sync',
    done: 'Sync lead interest successful',
    failed: 'Failed to sync lead interest',
  },
}

interface Contacts extends Clear {
  /** To change a stored contact, send all of its row: `LeadCustomerEnt.newInstance({ ...row, status: '0' })`. */
  readonly newLeads?: LeadCustomer[]
  /** Another adviser, whose contacts are wanted beside the user's own. */
  readonly salesPersonId?: string | null
}

export async function syncLeadCustomers({ clear, newLeads, salesPersonId }: Contacts = {}): Promise<DataResult> {
  const guestsOf = salesPersonId ? await getUserId(salesPersonId) : undefined
  return synchronise(CONTACTS, { clear, sent: newLeads, salesPersonId, guestsOf })
}

/** Contacts know their adviser by the user id, some lists by the identity number. */
async function getUserId(salesPersonId: string): Promise<string> {
  const adviser = await database().getOne(SADBEnt, equals('icNumber', salesPersonId))
  return adviser?.userId ?? salesPersonId
}

export const syncCorporateCustomers = ({ newLeads }: { newLeads?: CorporateLeadCustomer[] } = {}) =>
  synchronise(CORPORATE_CONTACTS, { sent: newLeads })

export const syncLeadActivities = ({ newActivities }: { newActivities?: LeadActivity[] } = {}) =>
  synchronise(ACTIVITIES, { sent: newActivities })

export const syncLeadInterests = ({ newInterests }: { newInterests?: LeadInterest[] } = {}) =>
  synchronise(INTERESTS, { sent: newInterests })

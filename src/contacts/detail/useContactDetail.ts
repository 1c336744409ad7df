import { inStep } from '../../sync/inStep'
import { SyncBloc } from '../../sync/SyncBloc'
import { useSyncedRecord } from '../../sync/useSyncedRecord'
import { synchroniseContacts } from '../synchroniseContacts'
import type { ContactDetailBean } from './ContactDetailBean'
import { getLeadCustomerDetail } from './getLeadCustomerDetail'

/** A contact as its page shows it: always as the tables have it. Null until it is read. */
export function useContactDetail(leadId: string, synchronise = synchroniseAll): ContactDetailBean | null {
  return useSyncedRecord({
    read: () => getLeadCustomerDetail(leadId),
    synchronise,
  })
}

const synchroniseAll = () => inStep(synchroniseContacts(), SyncBloc.syncLeadActivities())

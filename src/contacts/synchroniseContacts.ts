import type { DataResult } from '../qel/core/DataResult'
import { inStep } from '../sync/inStep'
import { SyncBloc } from '../sync/SyncBloc'
import { isCSM } from '../user/UserBloc'

/** Brings the user's contacts up to date: people and, for who sells to them, companies. */
export function synchroniseContacts(): Promise<DataResult> {
  return inStep(SyncBloc.syncLeadCustomers(), isCSM() && SyncBloc.syncCorporateCustomers())
}

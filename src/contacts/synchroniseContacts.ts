import type { DataResult } from '../qel/core/DataResult'
import { SyncBloc } from '../sync/SyncBloc'
import { isCSM } from '../user/UserBloc'

/** Brings the user's contacts up to date: people and, for who sells to them, companies. */
export async function synchroniseContacts(): Promise<DataResult> {
  const [people, companies] = await Promise.all([
    SyncBloc.syncLeadCustomers(),
    isCSM() ? SyncBloc.syncCorporateCustomers() : null,
  ])
  return companies && people.success ? companies : people
}

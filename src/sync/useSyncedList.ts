import type { SyncedListBloc } from './SyncedListBloc'
import { useSynced } from './useSynced'

/** Has a list read its tables again whenever the server's rows have come. */
// biome-ignore lint/suspicious/noExplicitAny: a list of any rows
export function useSyncedList(list: SyncedListBloc<any, any>): void {
  useSynced(list.tables, () => list.onSynced())
}

import type { SyncedCollection } from './SyncedCollection'

interface Exchange<Row> {
  /** What the device has entered. */
  sent: unknown
  /** Null when the device wants all rows. */
  since: string | null
  isSeen: (row: Row) => boolean
  /** See SyncedCollection.upload. */
  complete: (row: Row, stored: Row | undefined) => Row
}

/** Takes a device's rows and gives it the changes. Its own are always among them: it keeps only what comes back. */
export function exchange<Row extends object>(
  rows: SyncedCollection<Row>,
  { sent, since, isSeen, complete }: Exchange<Row>,
): Row[] {
  const stored = rows.upload(sent, complete)
  return [...new Set([...rows.changedSince(since).filter(isSeen), ...stored])]
}

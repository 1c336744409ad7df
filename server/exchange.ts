import type { SyncedCollection } from './SyncedCollection'

interface Exchange<Row> {
  /** What the device has entered. */
  sent: unknown
  /** Null when the device wants all rows. */
  since: string | null
  isSeen: (row: Row) => boolean
  /** See SyncedCollection.upload. */
  complete: (row: Row, stored: Row | undefined) => Row
  /** The rows that are over with what was sent. */
  ended?: (sent: Row[]) => Row[]
}

/** Takes a device's rows and gives it the changes. Its own are always among them: it keeps only what comes back. */
export function exchange<Row extends object>(
  rows: SyncedCollection<Row>,
  { sent, since, isSeen, complete, ended = () => [] }: Exchange<Row>,
): Partial<Row>[] {
  const stored = rows.upload(sent, complete, isSeen)
  for (const row of ended(stored)) rows.remove(row)
  return [...new Set([...rows.changesFor(isSeen, since), ...stored])]
}

import { type AnyMapper, type QELEntField, QELEntType } from '../src/qel/core/QELEnt'
import { BadRequest } from './BadRequest'
import { ownEntry } from './ownEntry'
import type { SyncedCollection } from './SyncedCollection'
import { isTimeOrNone } from './times'

interface Exchange<Row> {
  /** What the app knows of the rows. */
  record: AnyMapper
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
  { record, sent, since, isSeen, complete, ended = () => [] }: Exchange<Row>,
): Partial<Row>[] {
  refuseUnreadable(sent, record)
  const stored = rows.upload(sent, complete, isSeen)
  for (const row of ended(stored)) rows.remove(row)
  return [...new Set([...rows.changesFor(isSeen, since), ...stored])]
}

/** Whatever is stored stands in the lists and figures of others, too, and would stop them. */
function refuseUnreadable(sent: unknown, { fields }: AnyMapper) {
  for (const [name, value] of [sent].flat().flatMap((row) => Object.entries(row ?? {}))) {
    const field = ownEntry<QELEntField>(fields, name)
    if (field && !isReadable(field, value)) throw new BadRequest(`"${name}" cannot be ${JSON.stringify(value)}`)
  }
}

function isReadable({ type, read }: QELEntField, value: unknown): boolean {
  if (value === null || value === undefined) return true
  if (type === QELEntType.DATE) return isTimeOrNone(value)
  // The app also reads lists from texts, as its tables have them.
  if (type.startsWith('LIST') && !Array.isArray(value)) return false
  try {
    read(value)
    return true
  } catch {
    return false
  }
}

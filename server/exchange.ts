import { isObject } from '../src/qel/core/isObject'
import { type AnyMapper, type QELEntField, QELEntType } from '../src/qel/core/QELEnt'
import { BadRequest } from './BadRequest'
import { ownEntry } from './ownEntry'
import { type Rights, refuseUnlessOwn } from './rights'
import type { SyncedCollection } from './SyncedCollection'
import { isTimeOrNone } from './times'

interface Exchange<Row> extends Rights<Row> {
  /** What the app knows of the rows. */
  record: AnyMapper
  /** What the device has entered. */
  sent: unknown
  /** Null when the device wants all rows. */
  since: string | null
  /** See SyncedCollection.upload. */
  complete: (row: Row, stored: Row | undefined) => Row
  /** The rows that are over with what was sent. */
  ended?: (sent: Row[]) => Row[]
}

/** Takes a device's rows and gives it the changes. Its own are always among them: it keeps only what comes back. */
export function exchange<Row extends object>(
  rows: SyncedCollection<Row>,
  { record, sent, since, isSeen, isOwn, complete, ended = () => [] }: Exchange<Row>,
): Partial<Row>[] {
  const stored = rows.upload(readSent(sent, record), complete, (before) => refuseUnlessOwn(before, { isSeen, isOwn }))
  for (const row of ended(stored)) rows.remove(row)
  return [...new Set([...rows.changesFor(isSeen, since), ...stored])]
}

/**
 * What the app knows of a device's rows. It is handed on to others: what cannot be read would stop their lists and figures,
 * and what no record knows would only weigh on them.
 */
function readSent(sent: unknown, record: AnyMapper): unknown {
  if (Array.isArray(sent)) return sent.map((row) => readSent(row, record))
  if (!isObject(sent)) return sent
  const known = Object.entries(sent).flatMap(([name, value]) => {
    const field = ownEntry<QELEntField>(record.fields, name)
    if (!field) return []
    if (!isReadable(field, value)) throw new BadRequest(`"${name}" cannot be ${JSON.stringify(value)}`)
    return [[name, field.record ? readSent(value, field.record) : value]]
  })
  return Object.fromEntries(known)
}

function isReadable({ type, record, read }: QELEntField, value: unknown): boolean {
  if (value === null || value === undefined) return true
  if (type === QELEntType.DATE) return isTimeOrNone(value)
  // The app also reads lists and records from texts, as its tables have them.
  if ((record || type.startsWith('LIST')) && typeof value !== 'object') return false
  try {
    read(value)
    return true
  } catch {
    return false
  }
}

import { subSeconds } from 'date-fns'
import { database } from '../db/AppDatabase'
import type { DataResult } from '../qel/core/DataResult'
import { wait } from '../qel/core/QELCodeUtil'
import { oneOf } from '../qel/database/QELDBQuery'
import { type FilledList, listsOf, placeOf, type Row, type SyncGroup, type SyncOptions } from './SyncGroup'

export const NOT_KEPT = 'The server has not kept this. Please try again.'

interface Asked<Answer> {
  readonly answer: DataResult<Answer>
  readonly lists: readonly FilledList[]
  /** Why what was sent has to be sent again. */
  readonly fault: string | null
  /** Up to when the lists have all of the server's changes. */
  readonly changesUpTo: Date | null
}

/**
 * Asks for what has changed since a time, and hands over what the user has entered. When the answer does not name that,
 * it looks once more: some servers answer from a copy that lags a moment behind. What is new must come, and what was sent
 * back must no longer stand so; for all else the server's word counts.
 */
export async function askServer<Answer, Options extends SyncOptions>(
  group: SyncGroup<Answer, Options>,
  reached: Date | null,
  options: Options,
  isOver: () => boolean,
): Promise<Asked<Answer>> {
  const { partsOf = (record) => [record] } = group
  const sent: Row[] = (options.sent ?? []).flatMap((record) => partsOf(record) ?? [])
  // Rows come twice, and none is missed, however a server rounds its times.
  const overlapping = reached && subSeconds(reached, 10)
  // So far back, a copy that lags would name what was changed a moment ago as it was before.
  const first = await ask(group, sent.length ? reached : overlapping, options)
  // Between the two times something may be missing.
  const changesUpTo = sent.length && reached ? reached : first.changesUpTo
  const isDone = !first.answer.success || !sent.length || hasArrived(group, sent, namedIn(first.lists))
  if (isDone) return { ...first, changesUpTo }

  await wait(1000)
  if (isOver()) return { ...first, fault: NOT_KEPT }
  const second = await ask(group, overlapping, { ...options, sent: undefined })
  const lists = [...first.lists.filter(({ records }) => !records.isBroken), ...second.lists]
  const isKept = hasArrived(group, sent, [...(await readKnown(group, sent)), ...namedIn(lists)])
  const { success, message } = second.answer
  const fault = isKept ? null : ((success ? null : message) ?? NOT_KEPT)
  return success ? { ...second, lists, fault } : { ...first, lists, fault, changesUpTo }
}

async function ask<Answer, Options>(group: SyncGroup<Answer, Options>, since: Date | null, options: Options) {
  const askedAt = new Date()
  const answer = await group.load(since, options)
  // The server's clock, as most answers tell it. The device's may be fast, or that of a zone further east. Some servers only
  // repeat the time that they were asked from.
  const { lastSyncDate } = { ...answer.data } as { lastSyncDate?: Date | null }
  const isNews = lastSyncDate && Number(lastSyncDate) > Number(since) && lastSyncDate < askedAt
  const changesUpTo = isNews ? lastSyncDate : askedAt
  return { answer, lists: listsOf(group, answer.data), fault: null, changesUpTo }
}

const namedIn = (lists: readonly FilledList[]): Row[] => lists.flatMap(({ records }) => records.raw())

/** What the device has of the rows that were sent. What was deleted need not be anywhere. */
async function readKnown<Answer, Options>(group: SyncGroup<Answer, Options>, sent: readonly Row[]): Promise<Row[]> {
  const { table, id } = placeOf(group)
  const ids = sent.map((row) => row[id])
  const stored = await database().getList(table, { where: oneOf(id, ids) })
  return [...sent.filter(({ status }) => status === '0'), ...(stored ?? [])]
}

/** Whether the rows, of which the last ones count, have all that was sent. Some servers write ids in capitals. */
function hasArrived<Answer, Options>(
  group: SyncGroup<Answer, Options>,
  sent: readonly Row[],
  rows: readonly Row[],
): boolean {
  const { id } = placeOf(group)
  const idOf = (row: Row) => `${row[id]}`.toLowerCase()
  const newest = new Map(rows.map((row) => [idOf(row), row]))
  return sent.map((row) => newest.get(idOf(row))).every((row) => row && !group.isUnsent?.(row))
}

import { subDays } from 'date-fns'
import { database } from '../db/AppDatabase'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { wait } from '../qel/core/QELCodeUtil'
import { equals, oneOf } from '../qel/database/QELDBQuery'
import { askAnew } from '../user/askAnew'
import { announceRows } from './announceRows'
import { type Answer, askServer, getChangesUpTo, overlapping, toServerTime } from './askServer'
import { bringRows, messageFor } from './bringRows'
import { currentConversation } from './conversation'
import { type AnyGroup, placeOf, type Row, type SyncOptions, tablesOf } from './SyncGroup'
import { type Answers, findBroken, storeAnswers } from './storeAnswers'
import { unlessSlow } from './unlessSlow'

export const NOT_KEPT = 'The server has not kept this. Please try again.'

/**
 * Hands over what the user has entered, and stores the rows that come back. What the server has taken over is a success
 * whatever becomes of its answer: nobody must send it again.
 */
export async function handOver(group: AnyGroup, options: SyncOptions<Row>): Promise<DataResult> {
  await currentConversation().ready
  const conversation = currentConversation()
  const { table, id } = placeOf(group)
  const { sent = [] } = options
  // A phone without rows asks for yesterday's changes: what is sent is among them, and nobody waits for all the others.
  const since = getChangesUpTo(tablesOf(group)) ?? toServerTime(subDays(Date.now(), 1))
  // Without the usual overlap, in which a copy that lags would name what was changed a moment ago as it was before.
  const first = await askServer(conversation, group, since, options)
  if (!first.result.success) {
    askAnew(() => bringRows(group))
    return failed(first.result.message)
  }
  const { answers, fault } = await lookForSent(group, sent, first, overlapping(since))

  const deleted = sent.filter(({ status }) => status === '0').map((row) => equals(id, row[id]))
  const others = fault === null && group.takenAwayBy ? sent.map(group.takenAwayBy) : []
  const removals = [...deleted, ...others]
  for (const where of removals) conversation.noteRemoval(table, where)
  const isStored = findBroken(answers).length === 0 && (await storeAnswers(group, answers)) === 'STORED'
  if (!isStored && !conversation.isOver) {
    for (const where of removals) await database().updatePartial(table, { status: '0' }, where)
    if (removals.length > 0) announceRows([table])
    await unlessSlow(bringRows(group))
  }
  return fault === null ? succeeded(null, messageFor(group, answers)) : failed(fault)
}

/**
 * When the answer does not name what was sent, it looks once more: some servers answer from a copy that lags a moment behind.
 * What is new must come, and what was sent back must no longer stand so; for all else the server's word counts. What was
 * deleted is waited for as well, or such a copy would bring it back with the next question.
 */
async function lookForSent(
  group: AnyGroup,
  sent: readonly Row[],
  first: Answer,
  since: string,
): Promise<{ answers: Answers; fault: string | null }> {
  const { partsOf = (record) => [record] } = group
  const parts = sent.flatMap((record) => partsOf(record) ?? [])
  if (hasArrived(group, parts, namedIn([first]))) return { answers: [first], fault: null }

  await wait(1000)
  // A list that makes no sense would keep the second answer back.
  const readable = { ...first, lists: first.lists.filter(({ records }) => !records.isBroken) }
  const second = await askServer(first.conversation, group, since, {})
  const { success, message } = second.result
  const answers: Answers = success ? [readable, second] : [readable]
  const isKept = hasArrived(group, parts, [...(await readKnownOrDeleted(group, parts)), ...namedIn(answers)])
  return { answers, fault: isKept ? null : ((success ? null : message) ?? NOT_KEPT) }
}

const namedIn = (answers: readonly Answer[]): Row[] =>
  answers.flatMap(({ lists }) => lists.flatMap(({ records }) => records.raw()))

/** What the device has of the rows that were sent, and what was deleted, which need not be anywhere. */
async function readKnownOrDeleted(group: AnyGroup, sent: readonly Row[]): Promise<Row[]> {
  const { table, id } = placeOf(group)
  const ids = sent.map((row) => row[id])
  const stored = await database().getList(table, { where: oneOf(id, ids) })
  return [...sent.filter(({ status }) => status === '0'), ...(stored ?? [])]
}

/** Whether the rows, of which the last ones count, have all that was sent. Some servers write ids in capitals. */
function hasArrived(group: AnyGroup, sent: readonly Row[], rows: readonly Row[]): boolean {
  const { id } = placeOf(group)
  const idOf = (row: Row) => `${row[id]}`.toLowerCase()
  const newest = new Map(rows.map((row) => [idOf(row), row]))
  return sent.map((row) => newest.get(idOf(row))).every((row) => row && !group.isUnsent?.(row))
}

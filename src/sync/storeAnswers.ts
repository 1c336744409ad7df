import { database } from '../db/AppDatabase'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'
import { and, equals, notEqual } from '../qel/database/QELDBQuery'
import type { QELDBTransaction } from '../qel/database/QELDBTransaction'
import { announceRows } from './announceRows'
import { type Answer, getChangesUpTo } from './askServer'
import { type AnyGroup, tablesOf } from './SyncGroup'
import { storeList } from './storeList'

/** What a question has brought and, after it, what has changed since. */
export type Answers = readonly [Answer, ...Answer[]]

/**
 * Stores the later answers over the earlier ones: all of it or nothing. An older row never takes the place of a newer one, so
 * nothing is stored of what the answer to a later question has overtaken.
 */
export async function storeAnswers(group: AnyGroup, answers: Answers): Promise<'STORED' | 'OVERTAKEN' | 'FAILED'> {
  const newest = newestOf(answers)
  const { conversation, number, options } = newest
  // A list that makes no sense keeps no other back. Its table stays as it is, and the group goes on asking from its time.
  const broken = findBroken(answers)
  const tables = tablesOf(group).filter((table) => !broken.includes(table))
  let changed: AnyTable[] = []
  let isOvertaken = false
  const isStored = await database().transaction(
    async (rows) => {
      if (conversation.isOver) throw new Error('the user has left meanwhile')
      isOvertaken = conversation.hasNewer(tables, number, options.guestsOf)
      if (isOvertaken) return
      changed = await storeTables(rows, group, tables, answers)
      await group.finish?.(rows)
      if (!options.guestsOf) noteTimes(rows, group, tables, answers)
      // Questions asked meanwhile may have been answered before the server had what was sent: they count as older.
      const asked = answers[0].options.sent ? conversation.nextNumber() : number
      conversation.noteStored(tables, asked, options.guestsOf)
    },
    `Synchronise ${tables.map(({ entityName }) => entityName)}`,
  )
  if (isOvertaken) return 'OVERTAKEN'
  if (!isStored) return 'FAILED'
  announceRows(changed)
  return 'STORED'
}

/** The tables whose lists cannot be read. */
export function findBroken(answers: Answers): AnyTable[] {
  return answers.flatMap(({ lists }) =>
    lists.flatMap(({ filling, records }) => (records.isBroken ? filling.table : [])),
  )
}

export const newestOf = (answers: Answers): Answer => answers.at(-1) ?? answers[0]

/** Answers those that have got anything. */
async function storeTables(
  rows: QELDBTransaction,
  group: AnyGroup,
  tables: readonly AnyTable[],
  answers: Answers,
): Promise<AnyTable[]> {
  const changed: AnyTable[] = []
  for (const table of tables) {
    for (const answer of answers) if (await storeTable(rows, group, table, answer)) changed.push(table)
  }
  return changed
}

/** Tells whether there was anything to store. */
async function storeTable(rows: QELDBTransaction, group: AnyGroup, table: AnyTable, answer: Answer): Promise<boolean> {
  const { conversation, number, isFull, options } = answer
  const { guestsOf } = options
  const lists = answer.lists.filter(({ filling }) => filling.table === table)
  const isEmpty = lists.every(({ records }) => records.length === 0)
  const replaces = isFull && !guestsOf && lists.length > 0 && !(isEmpty && group.isNeverEmpty)
  if (replaces) clearOwn(rows, table, isEmpty ? conversation.colleaguesIn(table) : [])
  if (guestsOf && lists.length > 0) rows.delete(table, equals('salesPersonId', guestsOf))
  for (const list of lists) await storeList(rows, list, replaces)
  const removed = conversation.removedSince(table, number)
  for (const where of removed) rows.updatePartial(table, { status: '0' }, where)
  return replaces || !isEmpty || removed.length > 0
}

/** Who has no contacts any more may still look at those of colleagues. */
function clearOwn(rows: QELDBTransaction, table: AnyTable, colleagues: readonly string[]) {
  if (colleagues.length === 0) rows.clear(table)
  else rows.delete(table, and(...colleagues.map((id) => notEqual('salesPersonId', id))))
}

/** Notes from when the next question asks for changes; without a time it asks for everything. */
function noteTimes(rows: QELDBTransaction, group: AnyGroup, tables: readonly AnyTable[], answers: Answers): void {
  const [{ isFull, askedAt, options }] = answers
  const lists = answers.flatMap((answer) => answer.lists).filter(({ filling }) => tables.includes(filling.table))
  const hasRows = lists.some(({ records }) => records.length > 0)
  // Others may have changed something while the user's own was sent.
  const movesOn = !options.sent && (hasRows || !(isFull || group.waitsForRows))
  for (const table of tables) {
    const before = isFull ? null : getChangesUpTo([table])
    const changesUpTo = movesOn ? newestOf(answers).changesUpTo : before
    // A server without any rows may be wrong. Until the next full load there is known to be nothing.
    const isNone = isFull && lists.some(({ filling }) => filling.table === table)
    if (changesUpTo || isNone) rows.synced(table, { askedAt, changesUpTo })
  }
}

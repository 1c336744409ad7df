import type { Rows } from '../api/synchronisation'
import { UserService } from '../api/UserService'
import { AppDatabase, clearAllTables, database } from '../db/AppDatabase'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { errorText, logQEL } from '../qel/core/logQEL'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { isNullOrEmpty } from '../qel/core/QELStringUtil'
import { QELDatabase } from '../qel/database/QELDatabase'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'
import { and, type Condition, equals, oneOf } from '../qel/database/QELDBQuery'
import type { QELDBTransaction } from '../qel/database/QELDBTransaction'
import { QELPush } from '../qel/push/QELPush'
import { askAnew } from '../user/askAnew'
import { clearOpenedPush } from '../user/openedPush'
import { clearProfileImage } from '../user/ProfileImage'
import { notePushesAsAnothers } from '../user/pushOwner'
import { isUntouched } from './isUntouched'

const TAG = 'SyncBloc'
/** Sent after each synchronisation. The event's data are the names of the tables that have got rows, if any. */
export const SYNCED = 'Synced'
export const NOT_KEPT = 'The server has not kept this. Please try again.'
/** So many rows are converted at a time; in between the page gets to draw. */
const ROWS_AT_ONCE = 250

// biome-ignore lint/suspicious/noExplicitAny: rows of any table, whose own fields choose what is stored of a record
type Row = any

/** Where a list of an answer goes. Fields that record and table have in common need no conversion. */
interface Filling<R = Row> {
  readonly table: AnyTable
  readonly convert?: (record: R) => Row
  /** What tells rows apart in a table that has no key of its own. */
  readonly key?: readonly string[]
  /** Tables whose rows name a row of this one by the same key. They go with it when the user may see it no more. */
  readonly followers?: readonly AnyTable[]
  /** Adds to the rows what only the device knows, before they take the place of the stored ones. */
  readonly complete?: (rows: QELDBTransaction, batch: Row[], isFull: boolean) => Promise<void>
}

type ListsOf<Answer> = { [Name in keyof Answer]: NonNullable<Answer[Name]> extends Rows<infer R> ? R : never }

/** Tables that one call fills. */
export interface SyncGroup<Answer, Options> {
  /** Asks for what has changed since a time, or for everything, and hands over what the user has entered. */
  readonly load: (since: Date | null, options: Options) => Promise<DataResult<Answer>>
  /** The tables by the names that their lists have in the answer. */
  readonly tables: { readonly [Name in keyof Answer]?: AnyTable | Filling<ListsOf<Answer>[Name]> }
  /** The rows that the server makes of a record that is sent, if it is not one itself. */
  readonly partsOf?: (sent: Row) => readonly Row[] | null
  /** The columns by which a row is sent as another one, where the device leaves out what the office writes: see `isUntouched`. */
  readonly telling?: readonly string[]
  /** Every answer brings all rows. */
  readonly isAlwaysFull?: boolean
  /** An answer without rows leaves the time from which the next one starts. */
  readonly waitsForRows?: boolean
  /** Completes the tables once they have the new rows. */
  readonly finish?: (rows: QELDBTransaction) => unknown
  /** What the caller is told; without a text, what the server says. */
  readonly texts: { readonly none?: string; readonly done?: string; readonly failed: string }
}

export interface Clear {
  /** Loads everything anew. */
  readonly clear?: boolean
}

/** How one run goes. */
export interface SyncOptions<Sent = unknown> extends Clear {
  /** What the user has entered or changed; a deleted record has the status "0". */
  readonly sent?: Sent[]
  /** Another user's rows are wanted. They take the place of these, and say nothing of the user's own. */
  readonly guests?: Condition
}

/** Another one begins with each sign-out and clearing. What was asked for in an earlier one is not stored any more. */
let era = 0
let clearing: Promise<unknown> = Promise.resolve()

let runs = 0
/** Which run filled each table last, by the order in which they asked. */
const lastRuns = new Map<AnyTable, number>()

interface Run {
  readonly era: number
  readonly result: Promise<DataResult>
  /** Until when its answer is news. */
  isNewUntil: number
}
/** The last run of each group that brought the user's own rows. */
const newestRuns = new Map<object, Run>()
const STAYS_NEW = 5000
let isOpening = false

/**
 * For what opens together with the home page, such as the tabs beside it. What was asked for a moment ago, while the app
 * started, is not asked for again. A list that the user opens always asks.
 */
export function whileOpening<T>(synchronise: () => T): T {
  isOpening = true
  try {
    return synchronise()
  } finally {
    isOpening = false
  }
}

/** Whether any of the user's tables is just being brought up to date. */
export function isSynchronising(): boolean {
  return [...newestRuns.values()].some(({ isNewUntil }) => isNewUntil === Number.POSITIVE_INFINITY)
}

/** Brings the tables of a group in step with the server. They get the whole answer or nothing of it. */
export function synchronise<Answer, Options extends SyncOptions>(
  group: SyncGroup<Answer, Options>,
  options: Options,
): Promise<DataResult> {
  const { clear, sent, guests } = options
  const newest = newestRuns.get(group)
  const isNews = newest?.era === era && Date.now() < newest.isNewUntil
  if (isOpening && isNews && !clear && !sent && !guests) return newest.result
  const result = runGroup(group, options)
  if (!guests) {
    const run = { era, result, isNewUntil: Number.POSITIVE_INFINITY }
    newestRuns.set(group, run)
    const end = (isDone: boolean) => {
      run.isNewUntil = isDone ? Date.now() + STAYS_NEW : 0
    }
    result.then(
      ({ success }) => end(success),
      () => end(false),
    )
  }
  return result
}

async function runGroup<Answer, Options extends SyncOptions>(
  group: SyncGroup<Answer, Options>,
  options: Options,
): Promise<DataResult> {
  const { clear, sent, guests } = options
  const { texts, isAlwaysFull, waitsForRows } = group
  const tables = tablesOf(group)
  await clearing
  const ownEra = era
  const since = clear || guests || isAlwaysFull ? null : getChangesUpTo(tables)
  const askedAt = Date.now()
  const run = ++runs
  const { answer, lists, isKept } = await ask(group, since, options)
  if (!answer.success) {
    if (sent?.length) askAnew(() => synchronise(group, { ...options, clear: false, sent: undefined }))
    return failed(answer.message)
  }

  const count = lists.reduce((sum, { records }) => sum + records.length, 0)
  const message = (count ? texts.done : (texts.none ?? texts.done)) ?? answer.message
  const result = isKept ? succeeded(null, message) : failed(NOT_KEPT)
  if (!answer.data) return result

  // Where there was nothing and still is, a table can only have guests.
  const stayedEmpty = !count && !clear && tables.every((table) => database().lastSync(table)?.changesUpTo === null)
  const replaces = since === null && !guests && !stayedEmpty
  let isOvertaken = false
  const isStored = await database().transaction(
    async (rows) => {
      if (ownEra !== era) throw new Error('the user has left meanwhile')
      if (lists.some(({ records }) => records.isBroken)) throw new Error('a list of the answer makes no sense')
      isOvertaken = tables.some((table) => Number(lastRuns.get(table)) > run)
      for (const table of new Set(lists.map(({ filling }) => filling.table))) {
        if (replaces) rows.clear(table)
        if (guests) rows.delete(table, guests)
      }
      for (const { filling, records } of lists) await store(rows, filling, records, replaces)
      await group.finish?.(rows)
      for (const table of tables) lastRuns.set(table, run)
      if (guests) return
      // What is missing may still come: the next one asks since the same time. A full load without any row may have been the
      // server's mistake: the next one is full again, though until then there is known to be nothing.
      const isDone = isKept && (count > 0 || (since !== null && !waitsForRows))
      const changesUpTo = isDone ? earlier(new Date(askedAt), serverTimeOf(answer.data)) : since
      const answered = count || since ? tables : lists.map(({ filling }) => filling.table)
      for (const table of answered) rows.synced(table, { askedAt, changesUpTo })
    },
    `Synchronise ${tables.map(({ entityName }) => entityName)}`,
  )

  if (isStored) announce(count || replaces ? lists.map(({ filling }) => filling.table.entityName) : [])
  // A later run was faster, and older rows have just taken the place of its own: what is newer must come back. So must
  // what the user has sent, when the answer that would have brought it could not be stored.
  const isMissing = isStored ? isOvertaken : sent?.length && ownEra === era
  if (isMissing) await synchronise(group, { ...options, clear: false, sent: undefined })
  // What the server has taken over is a success whatever became of its answer: nobody must send it again.
  return isStored || sent?.length ? result : failed(texts.failed)
}

/**
 * Asks the server, and once more without sending when what was sent is not in the answer: some servers leave out what they have
 * just kept. The lists are those of both answers.
 */
async function ask<Answer, Options extends SyncOptions>(
  group: SyncGroup<Answer, Options>,
  since: Date | null,
  options: Options,
) {
  const ownEra = era
  const sent = partsSent(group, options)
  const [before, answer] = await Promise.all([readStored(group, sent), group.load(since, options)])
  const lists = listsOf(group, answer.data)
  const isKept = hasAll(group, sent, before, lists)
  if (!answer.success || ownEra !== era || isKept) return { answer, lists, isKept }
  const second = await group.load(since, { ...options, sent: undefined })
  const readable = lists.filter(({ records }) => !records.isBroken)
  const all = [...readable, ...listsOf(group, second.data)]
  return { answer: second, lists: all, isKept: hasAll(group, sent, before, all) }
}

/** Up to when all of the tables have the server's changes; null when one must be loaded in full. */
function getChangesUpTo(tables: readonly AnyTable[]): Date | null {
  const times = tables.map((table) => database().lastSync(table)?.changesUpTo)
  // A time that is yet to come was told by a clock that went wrong: changes since then would be missed.
  const isKnown = times.every((time) => time && time.getTime() <= Date.now())
  return isKnown ? new Date(Math.min(...times.map(Number))) : null
}

/** The server's clock, as most answers tell it. The device's may be fast, or that of a zone further east. */
function serverTimeOf(answer: unknown): Date | null {
  return (answer as { lastSyncDate?: Date | null }).lastSyncDate ?? null
}

function earlier(time: Date, other: Date | null): Date {
  return other && other < time ? other : time
}

/** Has answers that are still on their way come to nothing. The rows come with the user's next synchronisation. */
export function dropLateAnswers(): void {
  era++
}

/**
 * Removes all that belongs to a user: the server's data, drafts that were never sent, the photo, the choice of
 * notifications, what was tapped among them and what the phone still shows. Answers that are still on their way are
 * dropped. False when anything is left.
 */
export function clearAllRecords(): Promise<boolean> {
  dropLateAnswers()
  QELPush.clear()
  const done = Promise.all([clearAllTables(), notePushesAsAnothers()]).then(async ([isCleared]) => {
    await Promise.all([clearProfileImage(), clearOpenedPush(), UserService.saveNotiPref(false)])
    return isCleared
  })
  const result = done.catch((error) => {
    logQEL(TAG, `Clear data failed with error : ${errorText(error)}`)
    return false
  })
  clearing = result
  return result
}

/** Puts empty tables in the place of damaged ones. Nothing that was asked for before is stored in them. */
export function beginAnew(): Promise<DataResult<unknown>> {
  dropLateAnswers()
  const result = QELDatabase.buildAnew(AppDatabase)
  clearing = result
  return result
}

function fillingOf(entry: AnyTable | Filling): Filling {
  return 'table' in entry ? entry : { table: entry }
}

function tablesOf<Answer, Options>({ tables }: SyncGroup<Answer, Options>): AnyTable[] {
  const entries = Object.values(tables) as (AnyTable | Filling)[]
  return [...new Set(entries.map((entry) => fillingOf(entry).table))]
}

/** The lists that the answer has. An empty one says that there are no rows; an absent one says nothing. */
function listsOf<Answer, Options>({ tables }: SyncGroup<Answer, Options>, answer: Answer | null) {
  const entries = Object.entries(tables) as [keyof Answer, AnyTable | Filling][]
  return entries.flatMap(([name, entry]) => {
    const records = answer?.[name] as Rows<Row> | null | undefined
    return records ? [{ filling: fillingOf(entry), records }] : []
  })
}

function partsSent<Answer, Options extends SyncOptions>(
  { partsOf = (record) => [record] }: SyncGroup<Answer, Options>,
  { sent = [] }: Options,
): Row[] {
  return sent.flatMap((record) => partsOf(record) ?? [])
}

/** Where what a user sends is kept. */
function placeOf<Answer, Options>({ tables }: SyncGroup<Answer, Options>) {
  const [filling] = (Object.values(tables) as (AnyTable | Filling)[]).map(fillingOf)
  if (!filling) throw new Error('A group fills a table')
  return { ...filling, id: keyOf(filling)[0] ?? '' }
}

/** The rows as the device has them, before the answer takes their place. */
async function readStored<Answer, Options>(group: SyncGroup<Answer, Options>, sent: readonly Row[]): Promise<Row[]> {
  if (!sent.length) return []
  const { table, id } = placeOf(group)
  const ids = sent.map((row) => row[id])
  return (await database().getList(table, { where: oneOf(id, ids) })) ?? []
}

/**
 * Whether the lists have all that was sent, be it that the device can read no more of a row than its id. A row that is just as
 * it was `before` does not count: some servers keep nothing of a change, and answer with what they have.
 */
function hasAll<Answer, Options>(
  group: SyncGroup<Answer, Options>,
  sent: readonly Row[],
  before: readonly Row[],
  lists: ReturnType<typeof listsOf>,
): boolean {
  if (!sent.length) return true
  const { table, id, convert = (record: Row) => record } = placeOf(group)
  const missing = new Map(sent.map((row) => [`${row[id]}`, row]))
  const stored = new Map(before.map((row) => [`${row[id]}`, row]))
  for (const { records } of lists) {
    for (const [index, value] of records.valuesOf(id).entries()) {
      const [row, former] = [missing.get(`${value}`), stored.get(`${value}`)]
      const [now] = row && former ? records.slice(index, index + 1) : []
      const versions = now && { before: former, sent: convert(row), now: convert(now) }
      if (!versions || !isUntouched(table, versions, group.telling)) missing.delete(`${value}`)
    }
  }
  return missing.size === 0
}

/** What tells the rows of a table apart. */
const keyOf = ({ table, key }: Filling): readonly string[] =>
  key ?? table.columns.filter((name) => table.column(name).primaryKey)

async function store(rows: QELDBTransaction, filling: Filling, records: Rows<Row>, replaces: boolean) {
  const { table, convert, complete, followers = [] } = filling
  const key = keyOf(filling)
  let saving: Promise<void> | undefined
  for (let from = 0; from < records.length; from += ROWS_AT_ONCE) {
    const all = records.slice(from, from + ROWS_AT_ONCE).map((record) => (convert ? convert(record) : record))
    // Without its key a row could never be replaced, and would be there once more after each change.
    const known = all.filter((row) => !key.some((name) => isNullOrEmpty(row[name])))
    if (known.length < all.length) logQEL(TAG, `${all.length - known.length} rows of ${table.entityName} have no key`)
    const batch = known.filter((row) => !isLost(row, key))
    const lost = known.filter((row) => isLost(row, key))
    await complete?.(rows, batch, replaces)
    const sameAs = (row: Row) => and(...key.map((name) => equals(name, row[name])))
    for (const row of filling.key && !replaces ? known : lost) rows.delete(table, sameAs(row))
    for (const follower of followers) for (const row of lost) rows.delete(follower, sameAs(row))
    await saving
    saving = rows.saveList(table, batch) // The next rows are converted meanwhile.
  }
  await saving
}

/** What the user may see no more, as after it was given to a colleague, comes with its key and the status "0" alone. */
function isLost(row: Row, key: readonly string[]): boolean {
  return (
    row.status === '0' &&
    Object.keys(row).every((name) => key.includes(name) || name === 'status' || isNullOrEmpty(row[name]))
  )
}

function announce(tables: string[]) {
  QELBusEvent.get().send({ code: SYNCED, data: [...new Set(tables)], source: TAG })
}

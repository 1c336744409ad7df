import { subDays } from 'date-fns'
import { UserService } from '../api/UserService'
import { AppDatabase, clearAllTables, database } from '../db/AppDatabase'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { errorText, logQEL } from '../qel/core/logQEL'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { QELDatabase } from '../qel/database/QELDatabase'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'
import { oneOf } from '../qel/database/QELDBQuery'
import { QELPush } from '../qel/push/QELPush'
import { askAnew } from '../user/askAnew'
import { clearOpenedPush } from '../user/openedPush'
import { clearProfileImage } from '../user/ProfileImage'
import { notePushesAsAnothers } from '../user/pushOwner'
import { askServer } from './askServer'
import { placeOf, type Row, type SyncGroup, type SyncOptions, tablesOf } from './SyncGroup'
import { storeList } from './storeList'
import { unlessSlow } from './unlessSlow'
import { wasFilled } from './wasFilled'

const TAG = 'SyncBloc'
/** Sent after each synchronisation. The event's data are the names of the tables that have got rows, if any. */
export const SYNCED = 'Synced'

/** Another one begins with each sign-out and clearing. What was asked for in an earlier one is not stored any more. */
let era = 0
let clearing: Promise<unknown> = Promise.resolve()

let runs = 0
/** Which run filled each table last, by the order in which they asked. */
const lastRuns = new Map<AnyTable, number>()
/** What the user has deleted, with the last run whose answer may still have it: the server may never name it again. */
const deletions: { readonly table: AnyTable; readonly key: string; readonly run: number }[] = []

interface Run {
  readonly era: number
  readonly result: Promise<DataResult>
  /** Until when its answer is news. */
  isNewUntil: number
}
/** The last run of each group that brought the user's own rows. */
const newestRuns = new Map<object, Run>()
const STAYS_NEW = 5000
/** The full loads that are under way. */
const fullLoads = new Set<{ readonly tables: object; readonly result: Promise<DataResult> }>()
let isOpening = false
/** How much longer than usual an answer is news to what is opening. */
let longer = 0

/**
 * For what opens together with the home page, such as the tabs beside it. What was asked for a moment ago, while the app
 * started, is not asked for again. A list that the user opens always asks. It holds until the first `await` alone.
 */
export function whileOpening<T>(synchronise: () => T, staysNew = STAYS_NEW): T {
  isOpening = true
  longer = staysNew - STAYS_NEW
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
  const isNews = newest?.era === era && Date.now() < newest.isNewUntil + longer
  if (isOpening && isNews && !clear && !sent && !guests) return newest.result
  const result = runInTurn(group, options)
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

/**
 * Until a table was loaded once, every question that sends nothing would load all of it. So it waits for the load that is
 * under way, and then asks for changes alone. When that has failed, the first of those who wait loads for the others, and
 * they fail with it: on a dead line each load takes a minute.
 */
async function runInTurn<Answer, Options extends SyncOptions>(
  group: SyncGroup<Answer, Options>,
  options: Options,
): Promise<DataResult> {
  const { tables, isAlwaysFull, texts } = group
  const { clear, sent, guests } = options
  const isFull = !isAlwaysFull && !guests && !sent?.length && (clear || !wasFilled(...tablesOf(group)))
  if (!isFull) return runGroup(group, options)

  const ownEra = era
  const underWay = () => [...fullLoads].find((load) => load.tables === tables)
  let failures = 0
  for (let load = underWay(); load; load = underWay()) {
    const result = await load.result
    if (ownEra !== era) return failed(texts.failed)
    if (result.success) return runGroup(group, { ...options, clear: false })
    if (++failures === 2) return result
  }
  const load = { tables, result: runGroup(group, options) }
  const end = () => fullLoads.delete(load)
  fullLoads.add(load)
  load.result.then(end, end)
  return load.result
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
  const reached = clear || guests || isAlwaysFull ? null : getChangesUpTo(tables)
  // What is sent before the first load is among the latest changes: nobody waits for all the others.
  const isAhead = !reached && !clear && !!sent?.length
  const since = isAhead ? subDays(Date.now(), 1) : reached
  const askedAt = Date.now()
  const run = ++runs
  const { answer, lists: named, fault, changesUpTo } = await askServer(group, since, options, () => ownEra !== era)
  if (!answer.success) {
    if (sent?.length) askAnew(() => synchronise(group, { ...options, clear: false, sent: undefined }))
    return failed(answer.message)
  }

  // A list that makes no sense keeps no other back. Its table stays as it is, and so does the time of the whole group.
  const broken = named.filter(({ records }) => records.isBroken).map(({ filling }) => filling.table)
  const sound = tables.filter((table) => !broken.includes(table))
  const lists = named.filter(({ filling }) => sound.includes(filling.table))
  const count = lists.reduce((sum, { records }) => sum + records.length, 0)
  const message = (count ? texts.done : (texts.none ?? texts.done)) ?? answer.message
  const result = fault === null ? succeeded(null, message) : failed(fault)
  const { table, id } = placeOf(group)
  for (const row of (sent ?? []) as Row[]) if (row.status === '0') deletions.push({ table, key: row[id], run: runs })
  const deleted = deletions.filter((each) => each.table === table && each.run >= run).map(({ key }) => key)
  if (!answer.data && !deleted.length) return result

  // Where there was nothing and still is, a table can only have guests.
  const stayedEmpty = !count && !clear && tables.every((table) => database().lastSync(table)?.changesUpTo === null)
  const replaces = since === null && !guests && !stayedEmpty
  let isOvertaken = false
  const isStored = await database().transaction(
    async (rows) => {
      if (ownEra !== era) throw new Error('the user has left meanwhile')
      if (broken.length && sent?.length) throw new Error('a list of the answer makes no sense')
      // Older rows were laid over those of later questions, and the table's time was set back for these to come again.
      const isSetBack = Number(getChangesUpTo(tables)) < Number(reached)
      isOvertaken = isSetBack || tables.some((table) => Number(lastRuns.get(table)) > run)
      // All of it will come again, and newer; only what was deleted meanwhile may not.
      if (isOvertaken && (guests || isAhead || (since && !sent?.length))) return
      const telling = group.isNeverEmpty ? lists.filter(({ records }) => records.length > 0) : lists
      for (const table of new Set(telling.map(({ filling }) => filling.table))) {
        if (replaces) rows.clear(table)
        if (guests) rows.delete(table, guests)
      }
      for (const list of lists) await storeList(rows, list, replaces)
      if (deleted.length) rows.updatePartial(table, { status: '0' }, oneOf(id, deleted))
      await group.finish?.(rows, fault === null ? (sent ?? []) : [])
      if (guests) return
      for (const table of tables) lastRuns.set(table, run)
      if (isAhead || isSetBack) return
      // What is missing may still come: the next one asks since the same time. A full load without any row may have been the
      // server's mistake: the next one is full again, though until then there is known to be nothing.
      const isDone = fault === null && (count > 0 || (since !== null && !waitsForRows))
      const answered = count || since ? sound : lists.map(({ filling }) => filling.table)
      for (const table of answered) rows.synced(table, { askedAt, changesUpTo: isDone ? changesUpTo : since })
    },
    `Synchronise ${tables.map(({ entityName }) => entityName)}`,
  )

  const changed = count || replaces ? lists.map(({ filling }) => filling.table) : []
  if (isStored) announce(deleted.length ? [...changed, table] : changed)
  // A later run was faster, and older rows have just taken the place of its own: what is newer must come back. So must
  // what the user has sent, when the answer that would have brought it could not be stored. In turn it would wait for
  // this very run.
  const isMissing = isStored ? isOvertaken : sent?.length && ownEra === era
  const news = isMissing ? runGroup(group, { ...options, clear: false, sent: undefined }) : null
  // What the server has taken over is a success whatever became of its answer: nobody must send it again.
  if (sent?.length) {
    if (news) await unlessSlow(news)
    return result
  }
  // Who is about to change a row must not do so in an old one.
  if (news && !(await news).success) return news
  return isStored && !broken.length ? result : failed(texts.failed)
}

/** Up to when all of the tables have the server's changes; null when one must be loaded in full. */
function getChangesUpTo(tables: readonly AnyTable[]): Date | null {
  const lastSyncs = tables.map((table) => database().lastSync(table))
  // Who has asked in the future had a clock that went wrong: changes since then would be missed.
  const isKnown = lastSyncs.every((last) => last?.changesUpTo && Number(last.askedAt) <= Date.now())
  return isKnown ? new Date(Math.min(...lastSyncs.map((last) => Number(last?.changesUpTo)))) : null
}

/** Has answers that are still on their way come to nothing. The rows come with the user's next synchronisation. */
export function dropLateAnswers(): void {
  era++
  fullLoads.clear()
  deletions.length = 0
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

function announce(tables: AnyTable[]) {
  const names = tables.map(({ entityName }) => entityName)
  QELBusEvent.get().send({ code: SYNCED, data: [...new Set(names)], source: TAG })
}

import type { DataResult } from '../qel/core/DataResult'
import { bringGuests, bringRows } from './bringRows'
import { type Conversation, currentConversation } from './conversation'
import { handOver } from './handOver'
import type { SyncGroup, SyncOptions } from './SyncGroup'

interface Run {
  readonly conversation: Conversation
  readonly result: Promise<DataResult>
  /** When its answer came. */
  answeredAt: number
}
/** The last run of each group that brought the user's own rows. */
const newestRuns = new Map<object, Run>()
/** Newer than any answer. */
const UNDER_WAY = Number.POSITIVE_INFINITY
/** Older than any answer. */
const FAILED = 0
/** For how long an answer is news to what is just opening. */
let staysNew: number | null = null

/**
 * For what opens together with the home page, such as the tabs beside it, or is only looked at again. What was asked for less
 * than so long ago is not asked for again. A list that the user opens always asks. It holds until the first `await` alone.
 */
export function whileOpening<T>(synchronise: () => T, milliseconds = 5000): T {
  staysNew = milliseconds
  try {
    return synchronise()
  } finally {
    staysNew = null
  }
}

/** Whether any of the user's tables is just being brought up to date. */
export function isSynchronising(): boolean {
  return [...newestRuns.values()].some(({ answeredAt }) => answeredAt === UNDER_WAY)
}

/** Brings the tables of a group in step with the server. They get the whole answer or nothing of it. */
export function synchronise<Data, Options extends SyncOptions>(
  group: SyncGroup<Data, Options>,
  options: Options,
): Promise<DataResult> {
  const { clear, sent, guestsOf } = options
  if (guestsOf) return bringGuests(group, options)
  if (sent?.length) return handOver(group, options)
  const newest = newestRuns.get(group)
  const isNew = newest && !newest.conversation.isOver && staysNew !== null && Date.now() - newest.answeredAt < staysNew
  if (isNew && !clear) return newest.result

  const result = bringRows(group, clear)
  const run = { conversation: currentConversation(), result, answeredAt: UNDER_WAY }
  newestRuns.set(group, run)
  const end = (isDone: boolean) => {
    run.answeredAt = isDone ? Date.now() : FAILED
  }
  result.then(
    ({ success }) => end(success),
    () => end(false),
  )
  return result
}

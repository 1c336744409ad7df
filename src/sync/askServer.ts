import { subSeconds } from 'date-fns'
import { database } from '../db/AppDatabase'
import { type DataResult, failed } from '../qel/core/DataResult'
import { DATE_TIME, dateToString, stringToDate } from '../qel/core/QELDTUtil'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'
import type { Conversation } from './conversation'
import { type FilledList, listsOf, type SyncGroup, type SyncOptions } from './SyncGroup'

/** An answer of the server, and how it was asked for. */
export interface Answer {
  readonly conversation: Conversation
  /** Its place among all questions, by the order in which they were asked. */
  readonly number: number
  readonly options: SyncOptions
  /** Whether it has all rows, and not only what has changed. */
  readonly isFull: boolean
  /** By the device's clock, in milliseconds since 1970. */
  readonly askedAt: number
  /** Up to when it has the server's changes. */
  readonly changesUpTo: string
  readonly result: DataResult<unknown>
  readonly lists: readonly FilledList[]
}

// Times of the server's clock stay the texts that it gets back: a `Date` is another text once the device is in another zone.

export const toServerTime = (date: Date) => `${dateToString(date, DATE_TIME)}`

/** Ten seconds earlier: some rows come twice, and none is missed, however a server rounds its times. */
export const overlapping = (time: string) => toServerTime(subSeconds(stringToDate(time) ?? 0, 10))

/** Asks for what has changed since a time, or for everything, and hands over what the user has entered. */
export async function askServer<Data, Options extends SyncOptions>(
  conversation: Conversation,
  group: SyncGroup<Data, Options>,
  since: string | null,
  options: Options,
): Promise<Answer> {
  const now = new Date()
  const deviceTime = toServerTime(now)
  const number = conversation.nextNumber()
  const result = conversation.isOver
    ? failed(null)
    : await group.load(since === null ? null : stringToDate(since), options)
  // The server's clock, as most answers tell it. The device's may be fast, or that of a zone further east. Some servers only
  // repeat the time that they were asked from.
  const { lastSyncDate } = { ...result.data } as { lastSyncDate?: Date | null }
  const told = lastSyncDate ? toServerTime(lastSyncDate) : ''
  const isServersClock = told > (since ?? '1970') && told < deviceTime
  return {
    conversation,
    number,
    options,
    isFull: since === null,
    askedAt: Number(now),
    changesUpTo: isServersClock ? told : deviceTime,
    result,
    lists: listsOf(group, result.data),
  }
}

/** Up to when all of the tables have the server's changes; null when one must be loaded in full. */
export function getChangesUpTo(tables: readonly AnyTable[]): string | null {
  const times = tables.map((table) => {
    const last = database().lastSync(table)
    // Who has asked in the future had a clock that went wrong: changes since then would be missed.
    return (Number(last?.askedAt) <= Date.now() && last?.changesUpTo) || ''
  })
  return times.sort()[0] || null
}

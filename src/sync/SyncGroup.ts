import type { Rows } from '../api/synchronisation'
import type { DataResult } from '../qel/core/DataResult'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'
import type { Condition } from '../qel/database/QELDBQuery'
import type { QELDBTransaction } from '../qel/database/QELDBTransaction'

// biome-ignore lint/suspicious/noExplicitAny: rows of any table, whose own fields choose what is stored of a record
export type Row = any

/** Where a list of an answer goes. Fields that record and table have in common need no conversion. */
export interface Filling<R = Row> {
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
  /** Whether a row still waits to be sent, though the server has it. */
  readonly isUnsent?: (row: Row) => boolean
  /** Every answer brings all rows. */
  readonly isAlwaysFull?: boolean
  /** An empty list is a slip of the server: the rows that were there stay. */
  readonly isNeverEmpty?: boolean
  /** An answer without rows leaves the time from which the next one starts. */
  readonly waitsForRows?: boolean
  /** What is gone by a record that is sent, beside the record itself if it was deleted. */
  readonly takenAwayBy?: (sent: Row) => Condition
  /** Completes the tables once they have the new rows. */
  readonly finish?: (rows: QELDBTransaction) => unknown
  /** What the caller is told; without a text, what the server says. */
  readonly texts: { readonly none?: string; readonly done?: string; readonly failed: string }
}

// biome-ignore lint/suspicious/noExplicitAny: whatever it asks for
export type AnyGroup = SyncGroup<any, any>

export interface Clear {
  /** Loads everything anew. */
  readonly clear?: boolean
}

/** How one run goes. */
export interface SyncOptions<Sent = unknown> extends Clear {
  /** What the user has entered or changed; a deleted record has the status "0". */
  readonly sent?: Sent[]
  /** The id of a colleague whose rows are wanted, beside the user's own. */
  readonly guestsOf?: string
}

/** A list that an answer has, and where it goes. */
export interface FilledList {
  readonly filling: Filling
  readonly records: Rows<Row>
}

/** The lists that the answer has. An empty one says that there are no rows; an absent one says nothing. */
export function listsOf<Answer, Options>({ tables }: SyncGroup<Answer, Options>, answer: Answer | null): FilledList[] {
  const entries = Object.entries(tables) as [keyof Answer, AnyTable | Filling][]
  return entries.flatMap(([name, entry]) => {
    const records = answer?.[name] as Rows<Row> | null | undefined
    return records ? [{ filling: fillingOf(entry), records }] : []
  })
}

export function tablesOf<Answer, Options>({ tables }: SyncGroup<Answer, Options>): AnyTable[] {
  const entries = Object.values(tables) as (AnyTable | Filling)[]
  return [...new Set(entries.map((entry) => fillingOf(entry).table))]
}

function fillingOf(entry: AnyTable | Filling): Filling {
  return 'table' in entry ? entry : { table: entry }
}

/** What tells the rows of a table apart. */
export const keyOf = ({ table, key }: Filling): readonly string[] =>
  key ?? table.columns.filter((name) => table.column(name).primaryKey)

/** Where what a user sends is kept, which is the first table, and the name of its id. */
export function placeOf<Answer, Options>({ tables }: SyncGroup<Answer, Options>): { table: AnyTable; id: string } {
  const [filling] = (Object.values(tables) as (AnyTable | Filling)[]).map(fillingOf)
  if (!filling) throw new Error('A group fills a table')
  return { table: filling.table, id: keyOf(filling)[0] ?? '' }
}

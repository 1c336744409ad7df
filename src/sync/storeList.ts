import { logQEL } from '../qel/core/logQEL'
import { isNullOrEmpty } from '../qel/core/QELStringUtil'
import { and, equals } from '../qel/database/QELDBQuery'
import type { QELDBTransaction } from '../qel/database/QELDBTransaction'
import { type FilledList, keyOf, type Row } from './SyncGroup'

/** So many rows are converted at a time; in between the page gets to draw. */
const ROWS_AT_ONCE = 250

/** Puts the rows of a list in the place of those with the same key. What the user may see no more goes. */
export async function storeList(rows: QELDBTransaction, { filling, records }: FilledList, replaces: boolean) {
  const { table, convert, complete, followers = [] } = filling
  const key = keyOf(filling)
  let saving: Promise<void> | undefined
  for (let from = 0; from < records.length; from += ROWS_AT_ONCE) {
    const all = records.slice(from, from + ROWS_AT_ONCE).map((record) => (convert ? convert(record) : record))
    // Without its key a row could never be replaced, and would be there once more after each change.
    const known = all.filter((row) => !key.some((name) => isNullOrEmpty(row[name])))
    if (known.length < all.length)
      logQEL('SyncBloc', `${all.length - known.length} rows of ${table.entityName} have no key`)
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

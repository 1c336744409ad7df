import { database } from '../db/AppDatabase'
import type { RecordOf } from '../qel/core/QELEnt'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'
import { and, equals, oneOf } from '../qel/database/QELDBQuery'
import type { QELDBTransaction } from '../qel/database/QELDBTransaction'

/**
 * Only this device knows what was read on it. What a full load brings counts as read, so that nobody starts with a
 * hundred unread messages; what comes later is new. So are the first ones ever, although a full load brings them.
 */
export function keepReadMarks(table: AnyTable, key: string) {
  return async (rows: QELDBTransaction, batch: RecordOf<AnyTable>[], isFull: boolean): Promise<void> => {
    const ids = batch.map((row) => row[key] as string)
    const where = and(equals('isRead', true), oneOf(key, ids))
    const read = isFull ? [] : await rows.getList(table, { where })
    const readIds = new Set(read.map((row) => row[key]))
    const last = database().lastSync(table)
    const newFrom = last?.askedAt && !last.changesUpTo ? last.askedAt : Number.POSITIVE_INFINITY
    for (const row of batch) row.isRead = isFull ? Number(row.modifiedDate) < newFrom : readIds.has(row[key])
  }
}

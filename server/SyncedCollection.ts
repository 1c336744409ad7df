import { BadRequest } from './BadRequest'
import { Collection } from './Collection'
import { now, TIME_T, toSecond } from './times'

/** When rows that tell no time were entered: before any device asked. */
const ENTERED = '2020-01-01 00:00:00'

interface Options<Row> {
  /** How the rows write "modifiedDate", if they have one. */
  time?: string
  makeSample?: () => Row[]
}

/**
 * Rows of which each device keeps a copy. The server notes by its own clock when a row was changed, by an upload or
 * under /dev/data/, and so can tell a device what is new.
 */
export class SyncedCollection<Row extends object> extends Collection<Row> {
  private readonly time: string
  /** When rows were changed that have no "modifiedDate" to tell it. */
  private changes = new WeakMap<Row, string>()
  /** Rows that somebody took away: devices that hold them learn it from their status. */
  private deleted = new Map<unknown, Row>()

  constructor(key: (keyof Row & string) | (keyof Row & string)[], { time = TIME_T, makeSample }: Options<Row> = {}) {
    super(key, makeSample)
    this.time = time
  }

  override reset() {
    super.reset()
    this.deleted.clear()
  }

  /** The rows changed at or after a time, among them the deleted ones with status "0"; for null all that there are. */
  changedSince(time: string | null): Row[] {
    if (time === null) return this.rows
    // What was taken away may have come back.
    for (const row of this.rows) this.deleted.delete(this.idOf(row))
    return [...this.rows, ...this.deleted.values()].filter((row) => this.changedAt(row) >= time)
  }

  /**
   * Stores what a device sent, each row whole in place of the one with its id, and gives the rows as they now stand.
   * `complete` fills in what the server alone decides, such as numbers and the time of creation.
   */
  upload(sent: unknown, complete: (row: Row, stored: Row | undefined) => Row = (row) => row): Row[] {
    const fault = this.faultOf(sent)
    if (fault) throw new BadRequest(fault)

    const places = new Map(this.rows.map((row, index) => [this.idOf(row), index]))
    return (sent as Row[]).map((row) => {
      const place = places.get(this.idOf(row)) ?? this.rows.length
      const changed = this.touch(complete(row, this.rows[place]))
      this.rows[place] = changed
      return changed
    })
  }

  override save(row: Row) {
    super.save(this.touch(row))
  }

  override replace(rows: unknown): string | null {
    const before = new Map(this.rows.map((row) => [this.idOf(row), row]))
    const fault = super.replace(rows)
    if (fault) return fault

    this.rows = this.rows.map((row) => {
      const id = this.idOf(row)
      const stored = before.get(id)
      before.delete(id)
      if (stored && JSON.stringify(stored) === JSON.stringify(row)) return stored
      if (!modifiedDate(row) || modifiedDate(row) === (stored && modifiedDate(stored))) return this.touch(row)
      // A time that somebody gave is meant. A new row is news all the same.
      if (!stored) this.changes.set(row, now())
      return row
    })
    for (const row of before.values()) this.remove(row)
    return null
  }

  /** Takes a row away, and gives it as devices get it from now on. */
  remove(row: Row): Row {
    const id = this.idOf(row)
    const deleted = this.touch({ ...row, status: '0' })
    this.rows = this.rows.filter((stored) => this.idOf(stored) !== id)
    this.deleted.set(id, deleted)
    return deleted
  }

  private touch(row: Row): Row {
    const changed = 'modifiedDate' in row ? { ...row, modifiedDate: now(this.time) } : { ...row }
    this.changes.set(changed, now())
    return changed
  }

  private changedAt(row: Row): string {
    return toSecond(this.changes.get(row) ?? modifiedDate(row) ?? ENTERED)
  }
}

function modifiedDate(row: object): string | undefined {
  return 'modifiedDate' in row && typeof row.modifiedDate === 'string' ? row.modifiedDate : undefined
}

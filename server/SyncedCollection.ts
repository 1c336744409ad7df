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
  /** Rows as they were until they were changed or taken away, the last ones at the end: some device may have them still. */
  private past: { row: Row; until: string }[] = []

  constructor(key: (keyof Row & string) | (keyof Row & string)[], { time = TIME_T, makeSample }: Options<Row> = {}) {
    super(key, makeSample)
    this.time = time
  }

  override reset() {
    super.reset()
    this.past = []
  }

  /** The rows changed at or after a time, among them the deleted ones with status "0"; for null all that there are. */
  changedSince(time: string | null): Row[] {
    if (time === null) return this.rows
    const deleted = this.lostSince(time).map((row) => ({ ...row, status: '0' }))
    return [...this.rows.filter((row) => this.changedAt(row) >= time), ...deleted]
  }

  /**
   * The same for somebody who sees only some rows. Of those that they saw and see no more, whoever has them now, they get
   * nothing but the id and the status "0".
   */
  changesFor(isSeen: (row: Row) => boolean, time: string | null): Partial<Row>[] {
    const seen = this.rows.filter(isSeen)
    if (time === null) return seen
    const lost = this.lostSince(time, isSeen).map((row) => ({ ...this.keyOf(row), status: '0' }))
    return [...seen.filter((row) => this.changedAt(row) >= time), ...lost]
  }

  /**
   * Stores what a device sent, each row whole in place of the one with its id, and gives the rows as they now stand.
   * `complete` fills in what the server alone decides, such as numbers and the time of creation. Nothing is stored when it
   * throws for one of the rows, or `check` for those that would be replaced.
   */
  upload(
    sent: unknown,
    complete: (row: Row, stored: Row | undefined) => Row = (row) => row,
    check: (stored: Row[]) => void = () => {},
  ): Row[] {
    const fault = this.faultOf(sent)
    if (fault) throw new BadRequest(fault)

    const places = new Map(this.rows.map((row, index) => [this.idOf(row), index]))
    const placeOf = (row: Row) => places.get(this.idOf(row)) ?? this.rows.length
    check((sent as Row[]).flatMap((row) => this.rows[placeOf(row)] ?? []))

    const { rows, past } = this
    this.rows = [...rows]
    this.past = [...past]
    try {
      return (sent as Row[]).map((row) => this.enter(row, placeOf(row), complete))
    } catch (error) {
      this.rows = rows
      this.past = past
      throw error
    }
  }

  private enter(row: Row, place: number, complete: (row: Row, stored: Row | undefined) => Row): Row {
    const before = this.rows[place]
    const changed = this.touch(complete(row, before))
    if (before) this.leave(before)
    this.rows[place] = changed
    return changed
  }

  override save(row: Row) {
    const before = this.find(this.idOf(row))
    if (before) this.leave(before)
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
      if (stored) this.leave(stored)
      if (!modifiedDate(row) || modifiedDate(row) === (stored && modifiedDate(stored))) return this.touch(row)
      // A time that somebody gave is meant. A new row is news all the same.
      if (!stored) this.changes.set(row, now())
      return row
    })
    for (const row of before.values()) this.leave(row)
    return null
  }

  /** Takes a row away. */
  remove(row: Row) {
    this.leave(row)
    this.rows = this.rows.filter((stored) => stored !== row)
  }

  private leave(row: Row) {
    this.past.push({ row, until: now() })
  }

  /** Rows that were there and seen at a time or later, and are not any more, as they last were. */
  private lostSince(time: string, isSeen: (row: Row) => boolean = () => true): Row[] {
    const here = new Set(this.rows.filter(isSeen).map((row) => this.idOf(row)))
    const lost = this.past.filter(({ row, until }) => until >= time && !here.has(this.idOf(row)) && isSeen(row))
    return [...new Map(lost.map(({ row }) => [this.idOf(row), row])).values()]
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

import { isSeenBy, KINDS, type Name, type Row } from './DayServer'
import { tell } from './log'

const NOTHING = 'nothing'

interface State {
  readonly row: Row
  readonly text: string
}

/** Knows how each row stood on the server, from one change to the next, and holds the phone to it. */
export class Judge {
  readonly faults: string[] = []
  /** What the user is taking away. The server may leave it out before the phone has heard that it is gone. */
  readonly leaving = new Set<string | null | undefined>()
  private readonly states = new Map<Name, Map<string, State[]>>()
  /** Which of its states the phone has last shown of a row. */
  private readonly shown = new Map<State[], number>()

  /** The server has the row so from now on, or not at all. */
  note(name: Name, id: string, row: Row | null) {
    const rows = this.states.get(name) ?? new Map<string, State[]>()
    const states = rows.get(id) ?? [{ row: {}, text: NOTHING }]
    states.push({ row: row ?? {}, text: row ? textOf(name, row) : NOTHING })
    this.states.set(name, rows.set(id, states))
  }

  complain(fault: string) {
    tell(fault)
    this.faults.push(fault)
  }

  /**
   * Hears what the server has just taken. A row goes up whole: what was written before the user began to change it must still
   * be in it. Of a booking others write only what is not the device's to change, and in a deleted row nobody misses a word.
   */
  judgeChange(user: string, name: Name, row: Row, own: number) {
    const id = `${row[KINDS[name].id]}`
    const before = this.states.get(name)?.get(id)?.at(-2)?.row
    // Who has no contacts left keeps those of the colleague that they looked at last, also deleted ones.
    const isGuest = row.salesPersonId && row.salesPersonId !== user
    if (!before || name === 'BookingDB' || (before.status === '0' && (row.status === '0' || isGuest))) return
    for (const text of KINDS[name].texts) {
      const [old, now] = [Number(before[text]), Number(row[text])]
      if (old < own && now < old) {
        this.complain(`Change ${own} has put the ${text} of ${id} back from ${old} to ${now}`)
      }
    }
  }

  /**
   * An older row never takes the place of a newer one, not even for a moment. Only where two questions have passed each other
   * on the way, a row may go back by one change until the next answer.
   */
  judgeMoment(user: string, name: Name, rows: Row[]) {
    if (!user) return this.shown.clear() // The tables are emptied for whoever comes next.
    for (const [id, text, states] of this.compare(name, rows)) {
      const last = this.shown.get(states) ?? 0
      if (text === NOTHING && isGivenAway(states.slice(last))) continue
      const isShown = (state: State) => textFor(user, state) === text
      const at = states.findIndex((state, index) => index >= last - 1 && isShown(state))
      if (at < 0) this.complain(`The phone has gone back to ${text} of ${id}`)
      this.shown.set(states, at < 0 ? states.findIndex(isShown) : Math.max(at, last))
    }
  }

  /** In the end both have the same. */
  judgeEnd(user: string, name: Name, rows: Row[]) {
    for (const [id, text, states] of this.compare(name, rows)) {
      const wanted = textFor(user, states.at(-1) as State)
      if (text !== wanted) this.complain(`Of ${id} the phone has ${text}, and the server ${wanted}`)
    }
  }

  private compare(name: Name, rows: Row[]): [id: string, text: string, State[]][] {
    const texts = new Map(rows.map((row) => [row[KINDS[name].id], textOf(name, row)]))
    const judged = [...(this.states.get(name) ?? [])].filter(([id]) => !this.leaving.has(id))
    return judged.map(([id, states]) => [id, texts.get(id) ?? NOTHING, states])
  }
}

/** What a row says. One that was deleted may stay. */
function textOf(name: Name, row: Row): string {
  if (row.status === '0') return NOTHING
  return KINDS[name].texts.map((text) => `${text} ${row[text] ?? 'none'}`).join(', ')
}

/** Who looks at an adviser's contacts may lose sight of those that a colleague has got, until the next question. */
const isGivenAway = (states: State[]) => new Set(states.map(({ row }) => row.salesPersonId)).size > 1

const textFor = (user: string, { row, text }: State) => (isSeenBy(user, row) ? text : NOTHING)

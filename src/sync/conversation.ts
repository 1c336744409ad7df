import type { DataResult } from '../qel/core/DataResult'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'
import type { Condition } from '../qel/database/QELDBQuery'

/** The newest answer of its kind that a table has got. */
interface Stored {
  readonly table: AnyTable
  readonly number: number
  /** The colleague whose rows it brought, if not the user's own. */
  readonly guestsOf: string | undefined
}

/** What the user has taken away. Answers up to a number may still have it, and later ones need not name it. */
interface Removal {
  readonly table: AnyTable
  readonly where: Condition
  readonly upTo: number
}

/**
 * What the phone remembers of its questions to the server. Each sign-out and clearing begins another conversation: what was
 * asked for in an earlier one is not stored any more.
 */
class Conversation {
  /** Settled when the phone has been cleared: until then the user's own rows are not asked for. */
  ready: Promise<unknown>
  /** The full loads that are under way, by the tables that they fill. */
  readonly fullLoads = new Map<object, Promise<DataResult>>()
  private questions = 0
  private stored: readonly Stored[] = []
  private readonly removals: Removal[] = []

  constructor(ready: Promise<unknown>) {
    this.ready = ready
  }

  get isOver(): boolean {
    return this !== current
  }

  /** Questions are numbered in the order in which they are asked. */
  nextNumber(): number {
    return ++this.questions
  }

  noteStored(tables: readonly AnyTable[], number: number, guestsOf?: string): void {
    const isReplaced = (each: Stored) => tables.includes(each.table) && each.guestsOf === guestsOf
    const stored = tables.map((table) => ({ table, number, guestsOf }))
    this.stored = [...this.stored.filter((each) => !isReplaced(each)), ...stored]
  }

  /** Whether one of the tables may have newer rows than the answer. Two colleagues have none in common. */
  hasNewer(tables: readonly AnyTable[], number: number, guestsOf?: string): boolean {
    const mayShare = (other?: string) => !other || !guestsOf || other === guestsOf
    return this.stored.some((each) => each.number > number && tables.includes(each.table) && mayShare(each.guestsOf))
  }

  /** Whose rows a table may have, beside the user's own. */
  colleaguesIn(table: AnyTable): string[] {
    return this.stored.flatMap((each) => (each.table === table && each.guestsOf) || [])
  }

  noteRemoval(table: AnyTable, where: Condition): void {
    this.removals.push({ table, where, upTo: this.questions })
  }

  /** What an answer may have of a table though the user has taken it away. */
  removedSince(table: AnyTable, number: number): Condition[] {
    return this.removals.filter((each) => each.table === table && each.upTo >= number).map(({ where }) => where)
  }
}

export type { Conversation }

let current = new Conversation(Promise.resolve())
export const currentConversation = () => current

/** Has answers that are still on their way come to nothing. The rows come with the user's next synchronisation. */
export function dropLateAnswers(): void {
  current = new Conversation(current.ready)
}

/** Chance that repeats itself: the same name gives the same values each time. */
export interface Random {
  /** From 0 up to, not including, 1. */
  next(): number
  /** A whole number, both ends included. */
  int(from: number, to: number): number
  pick<Item>(items: readonly Item[]): Item
  /** True for this share of all cases. */
  chance(share: number): boolean
}

/**
 * Each record takes a name of its own, and another for what becomes of it: a value more in one leaves all others as they
 * are.
 */
export function random(name: string): Random {
  let state = 0
  for (const letter of name) state = (Math.imul(state, 31) + letter.charCodeAt(0)) | 0

  function next() {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), state | 1)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
  const int = (from: number, to: number) => from + Math.floor(next() * (to - from + 1))
  return {
    next,
    int,
    chance: (share) => next() < share,
    pick: (items) => {
      if (items.length === 0) throw new Error('There is nothing to pick from')
      return items[int(0, items.length - 1)] as never
    },
  }
}

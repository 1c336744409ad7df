/** All counts together. One that nobody has made adds nothing. */
export const sum = (counts: readonly (number | null)[]): number =>
  counts.reduce<number>((total, count) => total + (count ?? 0), 0)

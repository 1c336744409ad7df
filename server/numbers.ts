/** The next of a series such as "BK100001". */
export function nextNumber(taken: (string | null)[], prefix: string): string {
  const numbers = taken.flatMap((text) => (text?.startsWith(prefix) ? Number(text.slice(prefix.length)) : []))
  return `${prefix}${Math.max(100_000, ...numbers.filter(Number.isSafeInteger)) + 1}`
}

/** The next of a series such as "BK100001" that the rows have in a field. */
export function nextNumber<Key extends string>(rows: Record<Key, string | null>[], key: Key, prefix = ''): string {
  const numbers = rows.flatMap(({ [key]: text }) => (text?.startsWith(prefix) ? Number(text.slice(prefix.length)) : []))
  return `${prefix}${Math.max(100_000, ...numbers.filter(Number.isSafeInteger)) + 1}`
}

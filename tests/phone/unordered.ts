/** As an iPhone hands over what has members: its own objects do not keep their order. */
export function unordered(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(unordered)
  if (typeof value !== 'object' || value === null) return value
  const members = Object.entries(value).sort(([a], [b]) => (a < b ? 1 : -1))
  return Object.fromEntries(members.map(([name, member]) => [name, unordered(member)]))
}

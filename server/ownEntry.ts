/** An entry of an object's own: names such as "constructor" come from outside. */
export function ownEntry<Value>(entries: Record<string, Value>, name: string): Value | undefined {
  return Object.hasOwn(entries, name) ? entries[name] : undefined
}

/** Some items of the list to which the path leads; without a path, the value itself with its long lists empty. */
export interface JSONPiece {
  readonly path: readonly string[]
  readonly text: string
}

export interface JSONRoot {
  readonly value?: unknown
}

/** So many items of a list make a piece. */
const ITEMS = 1000

/** Cuts a JSON value into pieces that are each read in no time. Its long lists are then empty. */
export function* cutJSON(value: unknown): Generator<JSONPiece, undefined> {
  const root: JSONRoot = { value }
  const lists = [...takeLongLists(root, [])]
  yield { path: [], text: JSON.stringify(root) }
  for (const { path, items } of lists) {
    while (items.length) yield { path, text: JSON.stringify(items.splice(0, ITEMS)) }
  }
}

function* takeLongLists(node: unknown, path: string[]): Generator<{ path: string[]; items: unknown[] }> {
  if (Array.isArray(node) && node.length > ITEMS) yield { path, items: node.splice(0) }
  else if (typeof node === 'object' && node !== null) {
    for (const [name, member] of Object.entries(node)) yield* takeLongLists(member, [...path, name])
  }
}

/** Adds the next piece to what those before gave. The value is whole after the last one. */
export function joinJSON(root: JSONRoot, { path, text }: JSONPiece): JSONRoot {
  const part = JSON.parse(text)
  if (!path.length) return part
  const list = path.reduce<unknown>((node, name) => (node as Record<string, unknown>)[name], root)
  ;(list as unknown[]).push(...part)
  return root
}
